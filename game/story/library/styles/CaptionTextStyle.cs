/*
 * Formats a line and hands it to the panel, which does the showing and hiding. The style has no
 * object of its own, hence the null RectTransform and the empty update. Panels that are not an
 * IReferenceStorySequencePanel are passed over without an error.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>Shows a line in the panel's caption. The frame gives a format in which {0} is the speaker and {1} the line.</summary>
[Unused]
public class CaptionTextStyle : ITextStyle
{
    public RectTransform? RectTransform => null;

    public void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args)
    {
        // The format "{0}: {1}" turns Ana and Hello into "Ana: Hello". Without an argument the
        // caption is empty, and a malformed format or an index above 1 throws a FormatException.
        if (panel is IReferenceStorySequencePanel captioned && data is CaptionTextStyleData)
            captioned.ShowCaption(string.Format(args.TextStringArgs.FirstOrDefault() ?? "", speaker, text));
    }

    public void Deactivate(IStorySequencePanel panel) => (panel as IReferenceStorySequencePanel)?.HideCaption();
    public void InternalUpdateTextStyleDecorater(float deltaSeconds) { }
}

[Unused]
public class CaptionTextStyleData : ITextStyleData
{
    public ITextStyle Instantiate() => new CaptionTextStyle();
}

[Unused]
public class CaptionTextStyleDataAsset : TextStyleDataAssetBase
{
    public override string InspectorHelpText => "A line at the foot of the screen.";
    public override ITextStyleData Data { get; } = new CaptionTextStyleData();
}
