using System.Numerics;
using Engine.Drawing;
using StorySequence;
using static Nerith.StoryStaging;
using Bubble = StorySequence.ActorSpeechBubbleTextStyle;

namespace Nerith;

/// <summary>Turns the rows of one story into frames: who stands where and faces whom, their clips, the camera and the bubble.</summary>
sealed class FrameComposer(StoryStaging staging, StorySequenceType type, Action<string> report)
{
    const int ListenerOrder = 10, SpeakerOrder = 20, FrontOrder = 25;
    const float CameraDepth = -50;
    /// <summary>How far beside the speaker a small thing is still whole in a close frame.</summary>
    const float CloseReach = 265;
    /// <summary>A line that moves no mouth.</summary>
    const string Silence = "…";

    readonly List<StorySequenceBlocking> blocking = [];
    string lastSpeaker = "", speakerBefore = "";
    /// <summary>Where the speaker's face is; null for one who is not seen.</summary>
    Vector2? face;
    /// <summary>How far up the screen anything on the stage reaches.</summary>
    float highest;
    string[] figuresBefore = [];
    /// <summary>Who last took up the small thing that is on the stage, and where it then lies among three.</summary>
    string holder = "";
    bool isHeldOnTheLeft;

    public StorySequenceFrame Compose(StoryRow row)
    {
        if (row.Set == null) report("this frame has no set");
        if (row.Speaker.Length > 0 && row.Speaker != lastSpeaker) (speakerBefore, lastSpeaker) = (lastSpeaker, row.Speaker);
        var frame = new StorySequenceFrame
        {
            Set = row.Set, SequenceMusic = row.Music, Speaker = row.Speaker, Text = row.Text,
            FTUHand = row.HandTarget != default, FTUHandTarget = row.HandTarget, FTUHandOrientation = row.HandWay, FTUHandForceInteraction = row.IsForced,
            BlurAmount = row.BeatSeconds == 0 && row.Set?.backgroundSpriteRenderer != null ? staging.blur : 0,
        };
        blocking.Clear();
        (face, highest) = (null, Screen.Height);
        var framing = type == StorySequenceType.Cutscene ? PlaceScene(row) : PlaceLeanIn(row);
        frame.SetBlocking([.. blocking]);
        var seen = AimCamera(frame, row, framing);
        figuresBefore = row.Figures;
        if (row.Text.Length > 0) AddBubble(frame, row, framing, seen);
        return frame;
    }

    Framing PlaceScene(StoryRow row)
    {
        var props = Array.ConvertAll(row.Props, name => staging.props[name]);
        var count = row.Figures.Length;
        if (count > staging.framings.Length) report($"there is room for {staging.framings.Length} figures");
        var framing = count == 1 && props.Any(prop => PlaceOf(prop).takesRoom) ? staging.besideProp
            : staging.framings[Math.Clamp(count, 1, staging.framings.Length) - 1];
        if (!props.Any(prop => PlaceOf(prop).isHeld) || !row.Figures.Contains(holder)) (holder, isHeldOnTheLeft) = ("", false);
        if (props.Any(prop => PlaceOf(prop).isHeld)) holder = row.Looks.Find(look => look.Word == "hold").Who ?? holder;
        foreach (var (name, x) in row.Figures.Zip(framing.x))
        {
            var step = new Vector2(name == row.Leaning ? staging.leanStep : 0, name == row.Speaker && !row.IsOff ? staging.stepForward : 0);
            var looksLeft = (x == Middle.X ? LooksLeft(row, name) : x > Middle.X) != (name == row.Turning);
            if (name == holder) isHeldOnTheLeft = x == Middle.X ? looksLeft : !looksLeft;
            // Half a face at the edge would only distract.
            if (!IsAlone(row) || name == row.Speaker) PlaceFigure(row, name, framing, new Vector2(x, framing.y) + step, looksLeft);
        }
        foreach (var prop in props) PlaceProp(row, prop, framing);

        if (face is { } lit) Add(staging.glow, lit, ListenerOrder - 2);
        else if (row.Speaker.Length > 0 && !row.IsOff) report($"{row.Speaker} is not on the stage; write \"off\" for a voice without a figure");
        foreach (var (who, word) in row.Looks.Where(look => !row.Figures.Contains(look.Who))) report($"nobody on the stage can look \"{who} {word}\"");
        return framing;
    }

    /// <summary>A close frame shows others only if it says how they look.</summary>
    static bool IsAlone(StoryRow row) => row.Camera == "close" && row.Looks.TrueForAll(look => look.Who == row.Speaker);

    /// <summary>The middle one of three turns to the speaker or, when speaking, to who has just come or else to the one before.</summary>
    bool LooksLeft(StoryRow row, string name)
    {
        var comer = figuresBefore.Contains(name) ? row.Figures.Except(figuresBefore).FirstOrDefault() : null;
        var other = name == lastSpeaker ? comer ?? speakerBefore : lastSpeaker;
        if (Array.Find(row.Props, prop => other.Length > 0 && staging.props[prop].speaks == other) is { } speaking)
            return PlaceOf(staging.props[speaking]).X(row.Figures.Length) < Middle.X;
        return row.Figures.TakeWhile(figure => figure != name).Contains(other);
    }

    Framing PlaceLeanIn(StoryRow row)
    {
        var framing = row.IsOnTheLeft ? staging.leanFromTheLeft : staging.lean;
        if (type == StorySequenceType.ExplainerPopup || !staging.cast.ContainsKey(row.Speaker)) return framing;
        Add(framing.shade, Middle, 0)?.Rotation = row.IsOnTheLeft ? 180 : 0;
        PlaceFigure(row, row.Speaker, framing, new(framing.x[0], framing.y), looksLeft: !row.IsOnTheLeft);
        return framing;
    }

    void PlaceFigure(StoryRow row, string name, Framing framing, Vector2 feet, bool looksLeft)
    {
        var role = staging.cast[name];
        var speaks = name == row.Speaker && !row.IsOff;
        var order = role.standsInFront ? FrontOrder : speaks ? SpeakerOrder : ListenerOrder;
        if (Add(looksLeft ? role.mirrored : role.actor, feet, order) is not { Actor: { } actor } placed) return;
        placed.Scale = framing.size * role.size;
        placed.Rotation = framing.tilt + (name == row.Leaning ? staging.leanDegrees : 0);
        placed.DrawShadow = framing.tilt == 0;
        placed.SkeletalSkinName = row.Skin;
        placed.AnimationNames = ClipsOf(row, name, actor, speaks);
        placed.AnimationEndBehavior = AnimationEndBehavior.Loop;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(placed.Rotation));
        highest = Math.Min(highest, feet.Y - role.top * placed.Scale);
        if (speaks) face = feet - new Vector2(sin, cos) * role.head * placed.Scale;
    }

    /// <summary>The whole figure, then body, face and mouth, and a hand that has put its tool away.</summary>
    string[] ClipsOf(StoryRow row, string name, IActorData actor, bool speaks)
    {
        var clips = Enumerable.Range(0, 4).Select(SkeletalActor.GetIdleAnimationForTrack).ToArray();
        if (speaks && actor.HasAnimation("Body/talk")) clips[1] = "Body/talk";
        var isSerious = row.Looks.Contains((row.Speaker, "worried")) || row.Looks.Contains((row.Speaker, "grave"));
        if (isSerious && actor.HasAnimation("Face/grave")) clips[2] = "Face/grave";
        foreach (var (_, word) in row.Looks.Where(look => look.Who == name))
            if (actor.HasAnimation($"Face/{word}")) clips[2] = $"Face/{word}";
            else if (actor.HasAnimation($"Body/{word}")) clips[1] = $"Body/{word}";
            else if (actor.HasAnimation(word)) (clips[0], clips[1]) = (word, SkeletalActor.GetIdleAnimationForTrack(1));
            else report($"{name} has no clip for \"{word}\"");
        var mouth = isSerious ? "Lipsync/talk-grave" : clips[2] == "Face/happy" ? "Lipsync/talk-happy" : "";
        if (speaks && row.Text != Silence) clips[3] = actor.HasAnimation(mouth) ? mouth : "Lipsync/talk";
        var hasHandsFull = holder.Length > 0 && (name == holder || row.Looks.Contains((name, "hold")));
        return hasHandsFull && actor.HasAnimation("Hand/empty") ? [.. clips, "Hand/empty"] : clips;
    }

    PropPlace PlaceOf(Prop prop) => staging.places.GetValueOrDefault(prop.place) ?? throw new InvalidDataException($"no place \"{prop.place}\"");

    void PlaceProp(StoryRow row, Prop prop, Framing framing)
    {
        var place = PlaceOf(prop);
        var point = new Vector2(place.X(row.Figures.Length), place.y + (place.isHeld ? framing.heldLower : 0));
        if (place.isHeld && isHeldOnTheLeft && row.Figures.Length > 2) point.X = Screen.Width - point.X;
        var speaks = prop.speaks.Length > 0 && prop.speaks == row.Speaker;
        var isAtHand = place.isHeld && (holder == "" || holder == row.Speaker) && Math.Abs(point.X - face.GetValueOrDefault().X) < CloseReach;
        // Nor does a close frame show a corner of what lies about.
        if (IsAlone(row) && (place.takesRoom || place.height > 0) && !speaks && !isAtHand) return;
        Add(prop.actor, point, place.order)?.Scale = place.isHeld ? framing.heldSize : 1;
        if (place.height > 0) highest = Math.Min(highest, point.Y - place.height);
        if (speaks) face = point with { Y = point.Y - 300 };
    }

    StorySequenceBlocking? Add(ActorDataAsset? actor, Vector2 point, int order)
    {
        if (actor == null) return null;
        blocking.Add(new() { ActorDataAsset = actor, Pos = InWorld(point), SortOrder = order });
        return blocking[^1];
    }

    /// <returns>Where the speaker's face is seen.</returns>
    Vector2? AimCamera(StorySequenceFrame frame, StoryRow row, Framing framing)
    {
        if (row.Camera is "push" or "pull" && row.BeatSeconds == 0) report("only a beat moves the camera");
        if (row.Camera == "close" && face is null) report("nobody speaks whom the camera could close in on");
        if (row.Camera == "close" && face is { } head)
        {
            var nearness = !IsAlone(row) ? staging.push
                // A tall hat must still fit below the bubble.
                : Math.Min(staging.close, (staging.closeHead.Y - framing.bubbleFoot - staging.headroom) / (head.Y - highest));
            var centre = IsAlone(row) ? head + (Middle - staging.closeHead) / nearness : Middle with { Y = head.Y };
            // Sets end at the foot of the screen.
            centre.Y = Math.Min(centre.Y, Screen.Height - Middle.Y / nearness);
            frame.CameraAngleData = Angle(row.Camera, centre, nearness);
            highest = Middle.Y + (highest - centre.Y) * nearness;
            return Middle + (head - centre) * nearness;
        }
        frame.CameraAngleData = Angle("start", Middle, row.Camera == "pull" ? staging.pull : 1);
        // A beat ends with its move, so it has one even where the camera stays.
        if (row.BeatSeconds > 0)
            frame.CameraAnimationData = new StorySequenceCameraAnimation
            {
                TargetCameraAngleData = Angle("end", Middle, row.Camera == "push" ? staging.push : 1), DurationInSeconds = row.BeatSeconds,
            };
        return face;
    }

    static CameraAngleData Angle(string name, Vector2 centre, float nearness) =>
        new() { CameraAngleName = name, PositionOffset = InWorld(centre, CameraDepth), Zoom = CameraSize / nearness };

    void AddBubble(StorySequenceFrame frame, StoryRow row, Framing framing, Vector2? speaker)
    {
        frame.TextStyleDataAssetReference = type == StorySequenceType.ExplainerPopup ? staging.explainer
            : row.Speaker.Length == 0 ? staging.card
            : row.IsQuiet ? staging.quietBubble
            : staging.cast.GetValueOrDefault(row.Speaker)?.voice ?? staging.bubble;
        var args = frame.TextFloatArgs = new float[Bubble.BUBBLE_ANCHOR_STRING_ARG_INDEX + 1];
        args[Bubble.BUBBLE_ANCHOR_STRING_ARG_INDEX] = (float)Bubble.BubbleAnchor.ScreenPos;
        // The middle of a bubble's template is the foot of its body. Outside it stays up, as there is much to see above the heads.
        var comesDown = speaker is not null && (frame.BlurAmount > 0 || row.Camera == "close");
        args[Bubble.MANUAL_Y_FLOAT_ARG_INDEX] = Middle.Y - Math.Max(framing.bubbleFoot, comesDown ? highest - staging.headroom : 0);
        if (speaker is not { X: var x }) return;
        args[Bubble.TAIL_BITMASK_FLOAT_ARG_INDEX] = 1;
        args[Bubble.TAIL_OFFSET_FLOAT_ARG_INDEX] = Math.Clamp(x - Middle.X, -staging.tailReach, staging.tailReach);
    }
}
