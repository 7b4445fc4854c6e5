using System.Numerics;
using Engine.Drawing;
using StorySequence;
using static Nerith.StoryStaging;
using Bubble = StorySequence.ActorSpeechBubbleTextStyle;

namespace Nerith;

/// <summary>Turns the rows of one story into frames: who stands where and faces whom, their clips, the camera and the bubble.</summary>
sealed class FrameComposer(StoryStaging staging, StorySequenceType type, Action<string> report)
{
    const int ListenerOrder = 10, SpeakerOrder = 20;
    const float CameraDepth = -50;
    /// <summary>A line that moves no mouth.</summary>
    const string Silence = "…";

    readonly List<StorySequenceBlocking> blocking = [];
    string lastSpeaker = "", speakerBefore = "";
    /// <summary>Where the speaker's face is; null for one who is not seen.</summary>
    Vector2? face;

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
        face = null;
        var framing = type == StorySequenceType.Cutscene ? PlaceScene(row) : PlaceLeanIn(row);
        frame.SetBlocking([.. blocking]);
        var seen = AimCamera(frame, row);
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
        foreach (var (name, x) in row.Figures.Zip(framing.x))
        {
            var step = name == row.Speaker && !row.IsOff ? staging.stepForward : 0;
            PlaceFigure(row, name, framing, new(x, framing.y + step), x == Middle.X ? LooksLeft(row, name) : x > Middle.X);
        }
        foreach (var prop in props) PlaceProp(prop, count, speaks: prop.speaks.Length > 0 && prop.speaks == row.Speaker);

        if (face is { } lit) Add(staging.glow, lit, ListenerOrder - 2);
        else if (row.Speaker.Length > 0 && !row.IsOff) report($"{row.Speaker} is not on the stage; write \"off\" for a voice without a figure");
        foreach (var (who, word) in row.Looks.Where(look => !row.Figures.Contains(look.Who))) report($"nobody on the stage can look \"{who} {word}\"");
        return framing;
    }

    /// <summary>The middle one of three turns to the speaker or, when speaking, to the one before.</summary>
    bool LooksLeft(StoryRow row, string name)
    {
        var other = Array.IndexOf(row.Figures, name == lastSpeaker ? speakerBefore : lastSpeaker);
        return other >= 0 && other < Array.IndexOf(row.Figures, name);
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
        if (Add(looksLeft ? role.mirrored : role.actor, feet, speaks ? SpeakerOrder : ListenerOrder) is not { Actor: { } actor } placed) return;
        placed.Scale = framing.size * role.size;
        placed.Rotation = framing.tilt + (name == row.Leaning ? staging.leanDegrees : 0);
        placed.DrawShadow = framing.tilt == 0;
        placed.SkeletalSkinName = row.Skin;
        placed.AnimationNames = ClipsOf(row, name, actor, speaks);
        placed.AnimationEndBehavior = AnimationEndBehavior.Loop;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(placed.Rotation));
        if (speaks) face = feet - new Vector2(sin, cos) * role.head * placed.Scale;
    }

    /// <summary>The whole figure, then body, face and mouth.</summary>
    string[] ClipsOf(StoryRow row, string name, IActorData actor, bool speaks)
    {
        var clips = Enumerable.Range(0, 4).Select(SkeletalActor.GetIdleAnimationForTrack).ToArray();
        if (speaks && actor.HasAnimation("Body/talk")) clips[1] = "Body/talk";
        if (speaks && row.Text != Silence) clips[3] = "Lipsync/talk";
        foreach (var (_, word) in row.Looks.Where(look => look.Who == name))
            if (actor.HasAnimation($"Face/{word}")) clips[2] = $"Face/{word}";
            else if (actor.HasAnimation($"Body/{word}")) clips[1] = $"Body/{word}";
            else if (actor.HasAnimation(word)) (clips[0], clips[1]) = (word, SkeletalActor.GetIdleAnimationForTrack(1));
            else report($"{name} has no clip for \"{word}\"");
        return clips;
    }

    PropPlace PlaceOf(Prop prop) => staging.places.GetValueOrDefault(prop.place) ?? throw new InvalidDataException($"no place \"{prop.place}\"");

    void PlaceProp(Prop prop, int figures, bool speaks)
    {
        var place = PlaceOf(prop);
        var point = new Vector2(place.x[Math.Min(figures, place.x.Length - 1)], place.y);
        Add(prop.actor, point, place.order);
        if (speaks) face = point with { Y = point.Y - 300 };
    }

    StorySequenceBlocking? Add(ActorDataAsset? actor, Vector2 point, int order)
    {
        if (actor == null) return null;
        blocking.Add(new() { ActorDataAsset = actor, Pos = InWorld(point), SortOrder = order });
        return blocking[^1];
    }

    /// <returns>Where the speaker's face is seen.</returns>
    Vector2? AimCamera(StorySequenceFrame frame, StoryRow row)
    {
        if (row.Camera is "push" or "pull" && row.BeatSeconds == 0) report("only a beat moves the camera");
        if (row.Camera == "close" && face is null) report("nobody speaks whom the camera could close in on");
        if (row.Camera == "close" && face is { } head)
        {
            var centre = head + (Middle - staging.closeHead) / staging.close;
            // Sets end at the foot of the screen.
            centre.Y = Math.Min(centre.Y, Screen.Height - Middle.Y / staging.close);
            frame.CameraAngleData = Angle(row.Camera, centre, staging.close);
            return Middle + (head - centre) * staging.close;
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
        // The middle of a bubble's template is the top of what is seen of it.
        args[Bubble.MANUAL_Y_FLOAT_ARG_INDEX] = Middle.Y - framing.bubbleTop;
        if (speaker is not { X: var x }) return;
        args[Bubble.TAIL_BITMASK_FLOAT_ARG_INDEX] = 1;
        args[Bubble.TAIL_OFFSET_FLOAT_ARG_INDEX] = Math.Clamp(x - Middle.X, -staging.tailReach, staging.tailReach);
    }
}
