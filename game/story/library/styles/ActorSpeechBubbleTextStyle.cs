/*
 * Shows a translated line in a bubble at an actor or at a place of the screen, with the tails that
 * the frame picks. Activate turns the arguments into fields, sets the terms, hangs the bubble on
 * the panel, fits its size, places the tails and at last moves the pivot to their tips. The order
 * matters: fitting needs the words, and the pivot needs the final size and tails. One bubble
 * serves many frames, so each step has to undo what the frame before left behind.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>A bubble at an actor, or at a place of the screen. Speaker and line are terms. It grows from the tips of its tails.</summary>
public class ActorSpeechBubbleTextStyle : BubbleTextStyleBase
{
    public const int ACTOR_NAME_STRING_ARG_INDEX = 0;
    /// <summary>
    /// Frames hold their numbers by these positions, so a changed index gives existing arguments
    /// another meaning.
    /// </summary>
    public const int TAIL_BITMASK_FLOAT_ARG_INDEX = 0, TAIL_SPRITE_FLOAT_ARG_INDEX = 1, TAIL_OFFSET_FLOAT_ARG_INDEX = 2;
    public const int POSITION_X_FLOAT_ARG_INDEX = 3, POSITION_Y_FLOAT_ARG_INDEX = 4, MANUAL_X_FLOAT_ARG_INDEX = 5, MANUAL_Y_FLOAT_ARG_INDEX = 6;
    public const int ACTOR_INDEX_FLOAT_ARG_INDEX = 7;
    /// <summary>In spite of its name, this is an index of the numbers.</summary>
    public const int BUBBLE_ANCHOR_STRING_ARG_INDEX = 8;

    public enum TailAxis { X, Y }

    /// <summary>ScreenPos puts the bubble at a place of the screen. All others put it at the actor's focal point.</summary>
    public enum BubbleAnchor { Above, Below, Left, Right, ScreenPos }

    public class Tail
    {
        public Image renderer;
        /// <summary>The axis along which a frame may move the tail.</summary>
        public TailAxis axis;
    }

    [Data] Tail[] _tails = [];
    [Data] Sprite[] _tailSprites = [];
    [Data] SceneObject? _speakerLabel;
    [Data] LocalisedText? _speakerNameLoc, _textLoc;
    [Data] Image? bubbleImage, namePlateImage;
    /// <summary>Stands in for the usual plate where that gets a colour, as its own would muddy it.</summary>
    [Data] Sprite? colourlessPlate;

    /// <summary>
    /// The places of the tails before any frame moved them, in the order of _tails.
    /// </summary>
    Vector3[] _originalTailLocalPositions = [];
    Vector3 _offset;
    Sprite? _selectedSprite, usualPlate;
    int _tailBitmask, _targetActorIndex;
    float _tailOffset;
    BubbleAnchor _anchor;
    string _targetActor = "";

    public Tail[] Tails => _tails;
    public Sprite[] TailSprites => _tailSprites;
    /// <summary>
    /// The pivot is changed on the decorator's rectangle where there is a decorator, otherwise on
    /// the bubble's own.
    /// </summary>
    public RectTransform PivotRectTransform => _decorator?.RectTransform ?? RectTransform;

    public override void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args)
    {
        // Taken before SetTails first moves a tail. If they were read anew for each frame, the
        // offsets would add up.
        if (_originalTailLocalPositions.Length != _tails.Length)
            _originalTailLocalPositions = Array.ConvertAll(_tails, tail => tail.renderer.Transform.LocalPosition);
        ParseArgs(args.TextFloatArgs, args.TextStringArgs);
        SetTextTerms(speaker, text);
        AttachToParent(panel);
        // Runs after the words are set and before tails and pivot, which depend on the new size.
        Get<SpeechBubbleFitter>()?.Fit();
        SetTails();
        SetPivotToTailExtents();
        // AttachToParent leaves the bubble inactive when its actor is missing, and then nothing
        // may appear.
        if (Object.Active) _decorator?.OnActivate(this);
    }

    protected virtual void ParseArgs(float[] floats, string[] strings)
    {
        _offset = new(At(floats, MANUAL_X_FLOAT_ARG_INDEX), At(floats, MANUAL_Y_FLOAT_ARG_INDEX), 0);
        // Each bit switches one tail: 6 is binary 110 and shows tails 1 and 2, but not tail 0.
        _tailBitmask = (int)At(floats, TAIL_BITMASK_FLOAT_ARG_INDEX);
        // An index outside the list gives null, and the tails then keep the sprite they have.
        _selectedSprite = _tailSprites.ElementAtOrDefault((int)At(floats, TAIL_SPRITE_FLOAT_ARG_INDEX));
        _tailOffset = At(floats, TAIL_OFFSET_FLOAT_ARG_INDEX);
        // A missing number counts as 0, which is Above, so such a bubble needs an actor.
        _anchor = (BubbleAnchor)At(floats, BUBBLE_ANCHOR_STRING_ARG_INDEX);
        _targetActor = At(strings, ACTOR_NAME_STRING_ARG_INDEX);
        _targetActorIndex = (int)At(floats, ACTOR_INDEX_FLOAT_ARG_INDEX);
    }

    /// <summary>
    /// Shows the words as they are, with translation switched off, whereas SetTextTerms looks them
    /// up.
    /// </summary>
    public virtual void SetText(string speaker, string text)
    {
        _speakerLabel?.SetActive(speaker.Length > 0);
        Write(_speakerNameLoc, speaker);
        Write(_textLoc, text);
    }

    public virtual void SetTextTerms(string speakerTerm, string textTerm)
    {
        _speakerLabel?.SetActive(speakerTerm.Length > 0);
        SetTerm(_speakerNameLoc, speakerTerm);
        SetTerm(_textLoc, textTerm);
    }

    static void SetTerm(LocalisedText? text, string term)
    {
        if (text == null) return;
        // A term without a translation is shown by name, so that the gap is seen on the screen. An
        // empty one just clears the label.
        if (Terms.Translate(term) is null)
        {
            Write(text, term.Length > 0 ? $"MISSING TERM {term}" : "");
            return;
        }
        // An earlier frame may have switched this off through Write.
        text.On = true;
        text.Term = term;
        // The text may still sleep, and the bubble is measured now.
        text.Localise();
    }

    static void Write(LocalisedText? text, string words)
    {
        // Switched off first, so that the component does not put its own term back over the words.
        text?.On = false;
        text?.Get<Label>()?.Text = words;
    }

    protected virtual void AttachToParent(IStorySequencePanel panel)
    {
        var player = panel.StorySequencePlayer;
        var actor = player?.FindActorByID(_targetActor, _targetActorIndex);
        // Only ScreenPos can do without an actor. The others hide the bubble and log an error.
        if (actor is null && _anchor != BubbleAnchor.ScreenPos)
        {
            HideForLackOf(_targetActor);
            return;
        }
        HangOn(panel);
        // For ScreenPos the offset is a local position in the panel. Otherwise it is added to the
        // focal point in the world, before the projection, so its size on the screen depends on
        // the camera. Z is set to 0 to keep the bubble in the plane of the screen.
        if (_anchor == BubbleAnchor.ScreenPos) Transform.LocalPosition = _offset;
        else if (player!.Camera is { } camera) Transform.Position = camera.WorldToScreen(actor!.FocalPoint + _offset) with { Z = 0 };
    }

    protected void HangOn(IStorySequencePanel panel)
    {
        Transform.LocalScale = Vector3.One;
        // The last frame may have left the pivot at its tail tips. It returns to the middle before
        // the bubble is placed.
        SetPivot(0.5f, 0.5f);
        Object.SetParent(panel.Transform.Object, keepWorld: false);
        Object.SetActive(true);
    }

    void SetTails()
    {
        foreach (var (i, tail) in _tails.Index())
        {
            var image = tail.renderer;
            image.On = HasBit(_tailBitmask, i);
            if (!image.On) continue;
            image.Sprite = _selectedSprite ?? image.Sprite;
            image.SetNativeSize();
            // Counts from the original place: a tail at (10, 0) with axis Y and an offset of 5
            // goes to (10, 5), however often this runs.
            image.Transform.LocalPosition = _originalTailLocalPositions[i] + (tail.axis == TailAxis.X ? Vector3.UnitX : Vector3.UnitY) * _tailOffset;
        }
    }

    void SetPivotToTailExtents()
    {
        var rect = PivotRectTransform;
        // The tip of a tail is its corner farthest from the position of the bubble's rectangle.
        // MaxBy keeps the first of equals, so after Reverse the later corner wins a tie.
        var tips = _tails.Where(tail => tail.renderer.On)
            .Select(tail => tail.renderer.RectTransform.Corners.Reverse().MaxBy(corner => Vector3.Distance(corner, rect.Position))).ToList();
        var (corners, size) = (rect.Corners, Vector3.Abs(rect.Corners[2] - rect.Corners[0]));
        // Without tails the pivot stays in the middle, and a side of zero would mean a division by
        // zero.
        if (tips.Count == 0 || size.X == 0 || size.Y == 0) return;
        // The mean of the tips becomes a share of the bubble. With the left edge at 100, a width
        // of 200 and a mean X of 150, the pivot's X is 0.25. Tips outside the bubble give shares
        // below 0 or above 1.
        SetPivot((tips.Average(tip => tip.X) - corners[0].X) / size.X, (tips.Average(tip => tip.Y) - corners[0].Y) / size.Y);
    }

    /// <summary>Changes the pivot, while nothing moves on the screen.</summary>
    protected void SetPivot(float x, float y)
    {
        // Worked out before the pivot is overwritten, as the shift below needs the difference.
        // With a width of 200, a move from 0.5 to 0.25 shifts the position by -50.
        var change = new Vector2(x, y) - PivotRectTransform.Pivot;
        PivotRectTransform.Pivot = new(x, y);
        Transform.LocalPosition += new Vector3(RectTransform.Size * change, 0);
    }

    protected void HideTails()
    {
        foreach (var tail in _tails) tail.renderer.On = false;
    }

    public void SetBubbleColour(Colour colour)
    {
        // Without a bubble image the tails keep their colour too, so the two do not come apart.
        if (bubbleImage == null) return;
        bubbleImage.Colour = colour;
        foreach (var tail in _tails) tail.renderer.Colour = colour;
    }

    public void SetNamePlateColour(Colour colour)
    {
        if (namePlateImage == null) return;
        // Remembered before the first exchange of sprites, so that white can bring the usual plate
        // back.
        usualPlate ??= namePlateImage.Sprite;
        namePlateImage.Sprite = colour != Colour.White && colourlessPlate is { } plate ? plate : usualPlate;
        namePlateImage.Colour = colour;
    }
}

public class ActorSpeechBubbleTextStyleData : TemplateTextStyleData<ActorSpeechBubbleTextStyle>;

public class ActorSpeechBubbleTextStyleDataAsset : TemplateTextStyleDataAsset<ActorSpeechBubbleTextStyleData, ActorSpeechBubbleTextStyle>
{
    public override string InspectorHelpText => "A speech bubble at an actor or at a place of the screen, with a choice of tails.";
}
