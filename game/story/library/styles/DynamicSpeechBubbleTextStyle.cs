/*
 * Sizes a bubble to its line and sets it against a point in an actor's box on the screen. Activate
 * takes the preferred width from the data and then follows the path of the base class, in which
 * ParseArgs and AttachToParent are replaced. ParseArgs fills the fields that placing reads.
 * AttachToParent finds the point and uses the frame's own rectangle, or else lets PlaceByText
 * measure the words.
 */
using System.Numerics;
using Engine.Core;

namespace StorySequence;

/// <summary>The point of a bubble that touches its actor.</summary>
[Unused]
public enum DynamicSpeechBubbleAnchorPoint { BOTTOM_LEFT, LEFT, TOP_LEFT, TOP, TOP_RIGHT, RIGHT, BOTTOM_RIGHT, BOTTOM, CENTER }

/// <summary>A bubble as large as its line, set against the box of an actor.</summary>
[Unused]
public class DynamicSpeechBubbleTextStyle : SpeechBubbleTextStyle
{
    /// <summary>
    /// Numbers 1 and 2 are offsets in the base class, which still parses them as such. That has no
    /// effect here, because the replaced AttachToParent does not use the offset.
    /// </summary>
    public const int BUBBLE_ANCHOR_FLOAT_ARG_INDEX = 1, ACTOR_ANCHOR_X_FLOAT_ARG_INDEX = 2, ACTOR_ANCHOR_Y_FLOAT_ARG_INDEX = 3;
    public const int MANUAL_X_FLOAT_ARG_INDEX = 4, MANUAL_Y_FLOAT_ARG_INDEX = 5;
    public const int MANUAL_WIDTH_FLOAT_ARG_INDEX = 6, MANUAL_HEIGHT_FLOAT_ARG_INDEX = 7, ACTOR_INSTANCE_FLOAT_ARG_INDEX = 8;

    static readonly Vector2 ONE_HALF = new(0.5f);
    /// <summary>By anchor point, in shares of the bubble from its lower left.</summary>
    static readonly Vector2[] anchorShares =
        [new(0, 0), new(0, 0.5f), new(0, 1), new(0.5f, 1), new(1, 1), new(1, 0.5f), new(1, 0), new(0.5f, 0), ONE_HALF];

    int _actorIndex, _preferredWidth;
    DynamicSpeechBubbleAnchorPoint _bubbleAnchor;
    Vector2 _actorAnchor, _cachedPadding;
    Rect _manualOverride;

    public override void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args)
    {
        if (data is DynamicSpeechBubbleTextStyleData sized) _preferredWidth = sized.PreferredWidth;
        base.Activate(panel, data, locale, speaker, text, args);
    }

    protected override void ParseArgs(float[] floats, string[] strings)
    {
        base.ParseArgs(floats, strings);
        if (floats.Length > ACTOR_INSTANCE_FLOAT_ARG_INDEX) _actorIndex = (int)floats[ACTOR_INSTANCE_FLOAT_ARG_INDEX];
        _bubbleAnchor = (DynamicSpeechBubbleAnchorPoint)At(floats, BUBBLE_ANCHOR_FLOAT_ARG_INDEX);
        var share = new Vector2(At(floats, ACTOR_ANCHOR_X_FLOAT_ARG_INDEX), At(floats, ACTOR_ANCHOR_Y_FLOAT_ARG_INDEX));
        // Shares from 0 to 1 become distances from the middle of the box: (0.5, 1) turns into (0,
        // 0.5). In a box 200 high that is 100 from the centre along Y.
        _actorAnchor = Vector2.Clamp(share, Vector2.Zero, Vector2.One) - ONE_HALF;
        _manualOverride = new(At(floats, MANUAL_X_FLOAT_ARG_INDEX), At(floats, MANUAL_Y_FLOAT_ARG_INDEX),
            At(floats, MANUAL_WIDTH_FLOAT_ARG_INDEX), At(floats, MANUAL_HEIGHT_FLOAT_ARG_INDEX));
    }

    protected override void AttachToParent(IStorySequencePanel? panel)
    {
        // Camera, player and actor are all needed, and the lack of any one is logged as a missing
        // actor.
        if (panel?.StorySequencePlayer is not { Camera: { } camera } player || player.FindActorByID(_parentName, _actorIndex) is not { } actor)
        {
            HideForLackOf(_parentName);
            return;
        }
        Object.SetActive(true);
        // With the pivot in the lower left, the position of the rectangle is the corner that Place
        // receives.
        RectTransform.AnchorMin = RectTransform.AnchorMax = RectTransform.Pivot = Vector2.Zero;
        Object.SetParent(panel.Transform.Object);
        var box = TextStyleUtilities.ScaleBoundsToUI(camera, actor.Bounds);
        var point = box.Centre + box.Size * _actorAnchor;
        var manual = _manualOverride;
        // One number other than 0 is enough for all four to be used, with X and Y counted from the
        // actor's point. The casts drop fractions, so 0.9 counts as 0. The NaN test after it adds
        // both coordinates, as the sum is NaN when either one is.
        if ((int)manual.X != 0 || (int)manual.Y != 0 || (int)manual.Width != 0 || (int)manual.Height != 0)
            Place(point + manual.Min, manual.Size);
        else if (float.IsNaN(box.Centre.X + box.Centre.Y))
            Logs.Error("Cannot calculate Dynamic Speech Bubble position.  Bounds calculation results in one or more NaNs.  "
                + "Check Camera Zoom and Actor Scale.");
        else
            PlaceByText(point);
    }

    void PlaceByText(Vector2 point)
    {
        var text = _dialog.Measure(_dialog.Text, _preferredWidth);
        // The margin between bubble and label is measured once and then kept, as the bubble's size
        // changes with each line. A margin of almost zero is measured again each time.
        if (_cachedPadding.LengthSquared() < 1e-6f) _cachedPadding = RectTransform.Size - _dialog.RectTransform.Size;
        // The measured width is capped at the preferred one, and a short line gets a narrower
        // bubble.
        var size = text with { X = Math.Min(text.X, _preferredWidth) } + _cachedPadding;
        // The point is in world units, so the shift needs the scaled size, while Place sets the
        // unscaled one.
        var seen = size * new Vector2(Transform.WorldScale.X, Transform.WorldScale.Y);
        // At scale 1, a bubble of 200 by 100 with anchor BOTTOM has its corner 100 to the left of
        // the point. An anchor outside the table gives (0, 0), the same as BOTTOM_LEFT.
        Place(point - seen * anchorShares.ElementAtOrDefault((int)_bubbleAnchor), size);
    }

    void Place(Vector2 corner, Vector2 size)
    {
        Transform.Position = new(corner, 0);
        RectTransform.SetSize(size.X, size.Y);
    }
}

[Unused]
public class DynamicSpeechBubbleTextStyleData : TemplateTextStyleData<DynamicSpeechBubbleTextStyle>
{
    [Data] int _preferredWidth = 600;

    public int PreferredWidth => _preferredWidth;
}

[Unused]
public class DynamicSpeechBubbleTextStyleDataAsset : TemplateTextStyleDataAsset<DynamicSpeechBubbleTextStyleData, DynamicSpeechBubbleTextStyle>
{
    public override string InspectorHelpText => "A speech bubble as large as its line, set against an actor.";
}
