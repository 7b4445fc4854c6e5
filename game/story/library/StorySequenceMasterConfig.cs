/*
 * Holds the camera, player and panel templates for stories, together with the codes of the
 * supported locales.
 */
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>The templates with which stories are played.</summary>
public class StorySequenceMasterConfig : DataAsset
{
    public static readonly StorySequenceLocale DEFAULT_LOCALE = new("en");

    [Data] Camera? _storySequenceCamera;
    [Data] IStorySequencePlayer? _storySequencePlayer;
    [Data] IStorySequencePanel? _storySequencePanel;
    [Data] string[] _supportedLocales = ["en"];

    StorySequenceLocale[]? _supportedLocaleObjects;

    public Camera? StorySequenceCamera => _storySequenceCamera;
    public IStorySequencePlayer? StorySequencePlayer => _storySequencePlayer;
    public IStorySequencePanel? StorySequencePanel => _storySequencePanel;
    public string[] SupportedLocaleCodes => _supportedLocales;
    /// <summary>
    /// Built from the codes at the first read and then kept, so a later change to the codes does
    /// not show here. Callers all get the same array.
    /// </summary>
    public StorySequenceLocale[] SupportedLocales => _supportedLocaleObjects ??= [.. _supportedLocales.Select(code => new StorySequenceLocale(code))];
    /// <summary>
    /// Covers the three templates only; the locales play no part in it.
    /// </summary>
    public bool IsValid => _storySequenceCamera != null && _storySequencePlayer.IsAlive() && _storySequencePanel.IsAlive();
}
