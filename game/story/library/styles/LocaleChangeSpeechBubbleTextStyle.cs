/*
 * Chooses colour and type by whether the locale is the default one, sets them on the label and
 * then shows the bubble by the inherited Show. The look is set at every activation, since a bubble
 * used again would otherwise keep that of its last line.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>A plain bubble whose line looks different in every language but the default one.</summary>
[Unused]
public class LocaleChangeSpeechBubbleTextStyle : SpeechBubbleTextStyle
{
    /// <summary>
    /// The values are bits, so Bold and Italic together make 3 and HasFlag finds both.
    /// </summary>
    [Flags]
    public enum FontStyles { Normal = 0, Bold = 1, Italic = 2 }

    [Data] Colour _defaultSpeechColor = Colour.Black, _alternativeSpeechColor = Colour.Black;
    [Data] FontStyles _defaultFontStyle, _alternativeFontStyle;

    public override void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args)
    {
        // Equals is called on the default, so a null locale does not throw and gets the
        // alternative look.
        var (colour, style) = StorySequenceMasterConfig.DEFAULT_LOCALE.Equals(locale)
            ? (_defaultSpeechColor, _defaultFontStyle) : (_alternativeSpeechColor, _alternativeFontStyle);
        _dialog.Colour = colour;
        _dialog.Bold = style.HasFlag(FontStyles.Bold);
        _dialog.Italic = style.HasFlag(FontStyles.Italic);
        // Any other kind of panel becomes null here. AttachToParent then finds no parent, hides
        // the bubble and logs an error.
        Show(panel as IReferenceStorySequencePanel, speaker, text, args);
    }
}

[Unused]
public class LocaleChangeSpeechBubbleTextStyleData : TemplateTextStyleData<LocaleChangeSpeechBubbleTextStyle>;

[Unused]
public class LocaleChangeSpeechBubbleTextStyleDataAsset
    : TemplateTextStyleDataAsset<LocaleChangeSpeechBubbleTextStyleData, LocaleChangeSpeechBubbleTextStyle>
{
    public override string InspectorHelpText => "A speech bubble whose colour and type change with the locale.";
}
