/*
 * Shows speaker and line in a bubble under a named parent of the panel. Activate only calls Show,
 * which parses the arguments, writes the words, switches the tails, attaches the bubble and then
 * starts the decorator. Subclasses change single steps by overriding ParseArgs, SetText or
 * AttachToParent, and can rely on the arguments being parsed first.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace StorySequence;

/// <summary>A bubble at a named place of the panel. It shows speaker and line as they are given.</summary>
[Unused]
public class SpeechBubbleTextStyle : BubbleTextStyleBase
{
    public const int PARENT_NAME_STRING_ARG_INDEX = 0;
    public const int TAIL_FLOAT_ARG_INDEX = 0, X_OFFSET_FLOAT_ARG_INDEX = 1, Y_OFFSET_FLOAT_ARG_INDEX = 2;

    public class Tail
    {
        public bool isLeftSide;
        public SceneObject? sceneObject;
    }

    [Data] SceneObject? _speakerLabelLeft, _speakerLabelRight;
    [Data] Label? _speakerNameLeft, _speakerNameRight;
    [Data] protected Label _dialog;
    [Data] Tail[] _tails = [];

    /// <summary>
    /// The name of a place in the panel here, but DynamicSpeechBubbleTextStyle looks up an actor by
    /// it.
    /// </summary>
    protected string _parentName = "";
    int _tailLocation;
    Vector3 _offset;

    public override void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args) => Show(panel, speaker, text, args);

    /// <summary>
    /// The panel may be null, in which case AttachToParent hides the bubble.
    /// </summary>
    protected void Show(IStorySequencePanel? panel, string speaker, string text, ITextStyleArgsData args)
    {
        ParseArgs(args.TextFloatArgs, args.TextStringArgs);
        // One visible tail on the left is enough. With a left tail at index 1, a mask of 2 or 3
        // moves the name to the right, and a mask of 1 does not.
        SetText(speaker, text, _tails.Where((tail, i) => tail.isLeftSide && HasBit(_tailLocation, i)).Any());
        foreach (var (i, tail) in _tails.Index()) tail.sceneObject?.SetActive(HasBit(_tailLocation, i));
        AttachToParent(panel);
        // Comes last because AttachToParent decides whether the bubble is active at all.
        if (Object.Active) _decorator?.OnActivate(this);
    }

    protected virtual void ParseArgs(float[] floats, string[] strings)
    {
        _parentName = At(strings, PARENT_NAME_STRING_ARG_INDEX);
        _tailLocation = (int)At(floats, TAIL_FLOAT_ARG_INDEX);
        // The offset counts only when both numbers are there. Arguments that end after X give no
        // offset.
        _offset = floats.Length > Y_OFFSET_FLOAT_ARG_INDEX ? new(floats[X_OFFSET_FLOAT_ARG_INDEX], floats[Y_OFFSET_FLOAT_ARG_INDEX], 0) : default;
    }

    /// <summary>The name stands on the side where no tail is in its way.</summary>
    protected virtual void SetText(string speaker, string text, bool hasLeftSideTail)
    {
        // At most one of the two labels shows, and neither does when the speaker is empty.
        _speakerLabelLeft?.SetActive(speaker.Length > 0 && !hasLeftSideTail);
        _speakerLabelRight?.SetActive(speaker.Length > 0 && hasLeftSideTail);
        (hasLeftSideTail ? _speakerNameRight : _speakerNameLeft)?.Text = speaker;
        _dialog.Text = text;
    }

    protected virtual void AttachToParent(IStorySequencePanel? panel)
    {
        var parent = panel?.FindSpeechBubbleParent(_parentName);
        // Also switches the bubble back on after an earlier frame that found no parent.
        Object.SetActive(parent != null);
        if (parent == null)
        {
            Logs.Error($"Could not find speech bubble parent named {_parentName}.");
            return;
        }
        Object.SetParent(parent.Object, keepWorld: false);
        // Set after the change of parent, since the offset counts from the new one.
        Transform.LocalPosition = _offset;
    }
}

[Unused]
public class SpeechBubbleTextStyleData : TemplateTextStyleData<SpeechBubbleTextStyle>;

[Unused]
public class SpeechBubbleTextStyleDataAsset : TemplateTextStyleDataAsset<SpeechBubbleTextStyleData, SpeechBubbleTextStyle>
{
    public override string InspectorHelpText => "A speech bubble at a named place of the panel.";
}
