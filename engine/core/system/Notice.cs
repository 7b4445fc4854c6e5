namespace Engine.Core;

/// <summary>A few words for a player who is looking elsewhere.</summary>
/// <param name="IconFile">The whole path of a picture, or empty.</param>
public readonly record struct Notice(string Title, string Text, string IconFile = "");
