namespace Nerith;

/// <summary>The kinds of flying reward icons. The number is the index of the kind's pool and counter.</summary>
public enum DooberType { Game, Hard, Soft, Generator, Character }
