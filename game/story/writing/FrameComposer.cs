using System.Numerics;
using Engine.Drawing;
using StorySequence;
using static Nerith.StoryStaging;
using Bubble = StorySequence.ActorSpeechBubbleTextStyle;

namespace Nerith;

/// <summary>Turns the rows of one story into frames: who stands where and faces whom, their clips, the camera and the bubble.</summary>
sealed class FrameComposer(StoryStaging staging, StorySequenceType type, Action<string> report)
{
    const int LightOrder = 5, ListenerOrder = 10, SpeakerOrder = 20, FrontOrder = 25;
    const float CameraDepth = -50;
    /// <summary>A line that moves no mouth.</summary>
    const string Silence = "…";

    readonly List<StorySequenceBlocking> blocking = [];
    string lastSpeaker = "", speakerBefore = "";
    /// <summary>The place of the speaker's face; null while no speaker is seen.</summary>
    Vector2? face;
    /// <summary>The heights on the screen that the tallest on the stage and the speaker reach. A thing that speaks lies below all heads.</summary>
    float highest, hair;
    /// <summary>The room between the screen's edge and whoever stands next to it.</summary>
    float freeAside;
    string[] figuresBefore = [];
    /// <summary>The figure that holds the small thing on the stage.</summary>
    string holder = "";
    /// <summary>The id of the holder's actor, if the frame shows it.</summary>
    string holding = "";
    readonly HashSet<string> makingRoom = [];
    /// <summary>The holder's breadth, from its back to the end of the thing in its hand.</summary>
    Vector2 heldFrom;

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
        holding = "";
        face = null;
        highest = Screen.Height;
        hair = Screen.Height;
        freeAside = Middle.X;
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
        var held = Array.Find(props, prop => PlaceOf(prop).IsHeld);
        holder = held is null ? "" : HolderIn(row);
        var grip = held is null ? null : PlaceOf(held);

        var looksLeft = row.Figures.Select((name, i) => (2 * i == count - 1 ? LooksLeft(row, name) : 2 * i > count - 1) != (name == row.Turning)).ToArray();
        var (size, x) = Arrange(row, framing, looksLeft, grip);
        FindWhoMakesRoom(row, looksLeft);
        foreach (var (i, name) in row.Figures.Index())
        {
            var step = new Vector2(name == row.Leaning ? staging.leanStep : 0, name == row.Speaker && !row.IsOff ? staging.stepForward : 0);
            // Arms that fly up need the room at the edge.
            if (row.Looks.Contains((name, "cheer"))) step.X += staging.edge * Math.Sign(Middle.X - x[i]);
            // A hand that reaches out to the neighbour needs it on the other side.
            else if (2 * i != count - 1 && Points(row, name)) step.X -= staging.edge / 2 * Math.Sign(Middle.X - x[i]);
            // Half a face at the edge would only distract.
            if (!IsAlone(row) || name == row.Speaker) PlaceFigure(row, name, framing, size, new Vector2(x[i], framing.y) + step, looksLeft[i], grip);
        }
        foreach (var prop in props) PlaceProp(row, prop);

        if (face is { } lit) Add(staging.glow, lit, ListenerOrder - 2);
        else if (row.Speaker.Length > 0 && !row.IsOff) report($"{row.Speaker} is not on the stage; write \"off\" for a voice without a figure");
        foreach (var (who, word) in row.Looks.Where(look => !row.Figures.Contains(look.Who))) report($"nobody on the stage can look \"{who} {word}\"");
        return framing;
    }

    /// <summary>The figure that is told to hold the thing, else the one that held it before, else the speaker.</summary>
    string HolderIn(StoryRow row)
    {
        if (row.Looks.Find(look => look.Word == "hold").Who is { } told) return told;
        if (row.Figures.Contains(holder)) return holder;
        return row.Figures.Contains(row.Speaker) ? row.Speaker : row.Figures.FirstOrDefault("")!;
    }

    static bool Points(StoryRow row, string name) => row.Looks.Contains((name, "point")) || row.Looks.Contains((name, "work"));

    /// <summary>An arm hangs close to its body beside a hand that reaches out, beside an animal, and where two stand so closely that their hands would meet.</summary>
    void FindWhoMakesRoom(StoryRow row, bool[] looksLeft)
    {
        makingRoom.Clear();
        if (row.Figures.Any(name => staging.cast[name].standsInFront)) makingRoom.UnionWith(row.Figures);
        if (row.Figures.Length == 2 && freeAside < staging.edge + staging.handRoom) makingRoom.UnionWith(row.Figures.Where(name => name != row.Speaker));
        foreach (var (i, name) in row.Figures.Index())
            if ((name == holder || name == row.Leaning || Points(row, name)) && row.Figures.ElementAtOrDefault(i + (looksLeft[i] ? -1 : 1)) is { } neighbour)
                makingRoom.Add(neighbour);
    }

    static bool IsOutside(StoryRow row) => row.Set?.backgroundSpriteRenderer == null;

    /// <summary>Makes the figures as large as the framing allows, with room between all of them.</summary>
    (float Size, float[] X) Arrange(StoryRow row, Framing framing, bool[] looksLeft, PropPlace? grip)
    {
        var size = IsOutside(row) ? framing.sizeOutside : framing.size;
        if (framing.x.Length > 0) return (size, framing.x);
        var count = row.Figures.Length;
        var reaches = row.Figures.Select((name, i) =>
        {
            var role = staging.cast[name];
            var hat = role.wider.GetValueOrDefault(row.Skin ?? "");
            var reach = name == holder ? grip!.reach : 0;
            var (behind, front) = (role.behind + hat, role.front + hat + reach);
            // The middle one turns with each line, and must not move for it. An animal stands in front of its neighbours' legs.
            if (2 * i == count - 1 && count > 1) behind = front = role.standsInFront ? 0.7f * role.behind : Math.Max(role.behind, role.front) + hat + reach / 2;
            return looksLeft[i] ? new Vector2(front, behind) * role.size : new Vector2(behind, front) * role.size;
        }).ToArray();
        var needed = reaches.Sum(reach => reach.X + reach.Y);
        var room = Screen.Width - 2 * staging.edge - staging.gap * (count - 1);
        size = Math.Min(size, room / needed);
        // Most of the spare room lies between the figures, where their hands are.
        var spare = (room - needed * size) / (2 * count);
        freeAside = staging.edge + spare;
        var x = new float[count];
        var left = staging.edge + spare;
        for (var i = 0; i < count; i++)
        {
            x[i] = left + reaches[i].X * size;
            left = x[i] + reaches[i].Y * size + staging.gap + 2 * spare;
        }
        return (size, x);
    }

    /// <summary>A close frame shows others only if it says how they look.</summary>
    static bool IsAlone(StoryRow row) => row.Camera == "close" && row.Looks.TrueForAll(look => look.Who == row.Speaker);

    /// <summary>The middle one of three turns to the speaker. A speaker in the middle turns to who has just come, or else to the one who spoke before.</summary>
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
        PlaceFigure(row, row.Speaker, framing, framing.size, new(framing.x[0], framing.y), looksLeft: !row.IsOnTheLeft, grip: null);
        return framing;
    }

    void PlaceFigure(StoryRow row, string name, Framing framing, float size, Vector2 feet, bool looksLeft, PropPlace? grip)
    {
        var role = staging.cast[name];
        var speaks = name == row.Speaker && !row.IsOff;
        var order = role.standsInFront ? FrontOrder : speaks ? SpeakerOrder : ListenerOrder;
        if (Add(looksLeft ? role.mirrored : role.actor, feet, order) is not { Actor: { } actor } placed) return;
        placed.Scale = size * role.size;
        placed.Rotation = framing.tilt + (name == row.Leaning ? staging.leanDegrees : 0);
        placed.DrawShadow = framing.tilt == 0;
        placed.SkeletalSkinName = row.Skin;
        placed.AnimationNames = ClipsOf(row, name, actor, speaks, grip);
        placed.AnimationEndBehavior = AnimationEndBehavior.Loop;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(placed.Rotation));
        var top = feet.Y - role.top * placed.Scale;
        highest = Math.Min(highest, top);
        if (speaks) hair = top;
        if (name == holder)
        {
            holding = actor.ID;
            var (behind, front) = (role.behind * placed.Scale, (role.front + staging.arm) * placed.Scale);
            heldFrom = looksLeft ? new(feet.X - front, feet.X + behind) : new(feet.X - behind, feet.X + front);
        }
        if (speaks) face = feet - new Vector2(sin, cos) * role.head * placed.Scale;
    }

    /// <summary>The whole figure, then body, face and mouth, and hands that have put their tool away.</summary>
    string[] ClipsOf(StoryRow row, string name, IActorData actor, bool speaks, PropPlace? grip)
    {
        var clips = Enumerable.Range(0, 4).Select(SkeletalActor.GetIdleAnimationForTrack).ToArray();
        if (speaks && actor.HasAnimation("Body/talk")) clips[1] = "Body/talk";
        var isSerious = row.Looks.Contains((row.Speaker, "worried")) || row.Looks.Contains((row.Speaker, "grave"));
        if (isSerious && actor.HasAnimation("Face/grave")) clips[2] = "Face/grave";
        foreach (var (_, word) in row.Looks.Where(look => look.Who == name && (name != holder || look.Word != "hold")))
            if (actor.HasAnimation($"Face/{word}")) clips[2] = $"Face/{word}";
            else if (actor.HasAnimation($"Body/{word}")) clips[1] = $"Body/{word}";
            else if (actor.HasAnimation(word))
            {
                clips[0] = word;
                clips[1] = SkeletalActor.GetIdleAnimationForTrack(1);
            }
            else report($"{name} has no clip for \"{word}\"");
        var mouth = isSerious ? "Lipsync/talk-grave" : clips[2] == "Face/happy" ? "Lipsync/talk-happy" : "";
        if (speaks && row.Text != Silence) clips[3] = actor.HasAnimation(mouth) ? mouth : "Lipsync/talk";
        // In company a tool gets in the way of others. A figure that is seen closely or out of doors has one only for its work.
        var company = row.Figures.Length + row.Props.Count(prop => staging.props[prop].speaks.Length > 0);
        var isFree = company < 2 && (row.Camera != "close" && !IsOutside(row) || row.Looks.Contains((name, "work")));
        var doesHang = clips[0] == SkeletalActor.GetIdleAnimationForTrack(0) && clips[1] is "Body/default" or "Body/talk" or "Body/hip";
        var hands = name == holder ? grip!.clip : isFree ? "" : makingRoom.Contains(name) && doesHang ? "Hand/aside" : "Hand/empty";
        return actor.HasAnimation(hands) ? [.. clips, hands] : clips;
    }

    PropPlace PlaceOf(Prop prop) => staging.places.GetValueOrDefault(prop.place) ?? throw new InvalidDataException($"no place \"{prop.place}\"");

    void PlaceProp(StoryRow row, Prop prop)
    {
        var place = PlaceOf(prop);
        if (place.IsHeld)
        {
            if (holding.Length == 0) return;
            Add(staging.heldLight, Middle, LightOrder)?.Holder = holding;
            Add(prop.actor, Middle, place.order)?.Holder = holding;
            return;
        }
        var point = new Vector2(place.X(row.Figures.Length), place.y);
        var speaks = prop.speaks.Length > 0 && prop.speaks == row.Speaker;
        // A close frame shows no corner of what lies about.
        if (IsAlone(row) && (place.takesRoom || place.height > 0) && !speaks) return;
        Add(prop.actor, point, place.order);
        if (place.height > 0)
        {
            highest = Math.Min(highest, point.Y - place.height);
            // No bubble's tail hangs across a high prop.
            if (face is { } below && Math.Abs(below.X - point.X) < place.width / 2) hair = highest;
        }
        if (speaks)
        {
            face = point with { Y = point.Y - 300 };
            hair = highest;
        }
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
        // In company the camera comes only so near that everybody is seen whole.
        var push = Math.Max(1, Math.Min(staging.push, Middle.X / (Middle.X - freeAside + staging.edge * 0.7f)));
        if (row.Camera == "close" && face is { } head)
        {
            var nearness = !IsAlone(row) ? push
                // A tall hat must still fit below the bubble.
                : Math.Min(staging.close, (staging.closeHead.Y - framing.bubbleFoot - staging.tails[0]) / (head.Y - highest));
            var aside = 0f;
            if (holding.Length > 0 && IsAlone(row))
            {
                // The thing in the speaker's hand is seen whole.
                nearness = Math.Min(nearness, (Screen.Width - 2 * staging.edge) / (heldFrom.Y - heldFrom.X));
                aside = (heldFrom.X + heldFrom.Y) / 2 - head.X;
            }
            var centre = IsAlone(row) ? head + (Middle - staging.closeHead) / nearness + new Vector2(aside, 0) : Middle with { Y = head.Y };
            // Sets end at the foot of the screen.
            centre.Y = Math.Min(centre.Y, Screen.Height - Middle.Y / nearness);
            frame.CameraAngleData = Angle(row.Camera, centre, nearness);
            highest = Middle.Y + (highest - centre.Y) * nearness;
            hair = Middle.Y + (hair - centre.Y) * nearness;
            return Middle + (head - centre) * nearness;
        }
        frame.CameraAngleData = Angle("start", Middle, row.Camera == "pull" ? staging.pull : 1);
        // A beat ends with its move, so it has one even where the camera stays.
        if (row.BeatSeconds > 0)
            frame.CameraAnimationData = new StorySequenceCameraAnimation
            {
                TargetCameraAngleData = Angle("end", Middle, row.Camera == "push" ? push : 1), DurationInSeconds = row.BeatSeconds,
            };
        return face;
    }

    static CameraAngleData Angle(string name, Vector2 centre, float nearness) =>
        new() { CameraAngleName = name, PositionOffset = InWorld(centre, CameraDepth), Zoom = CameraSize / nearness };

    TextStyleDataAssetBase? StyleOf(StoryRow row)
    {
        if (type == StorySequenceType.ExplainerPopup) return staging.explainer;
        if (row.Speaker.Length == 0) return staging.card;
        return row.IsQuiet ? staging.quietBubble : staging.cast.GetValueOrDefault(row.Speaker)?.voice ?? staging.bubble;
    }

    void AddBubble(StorySequenceFrame frame, StoryRow row, Framing framing, Vector2? speaker)
    {
        frame.TextStyleDataAssetReference = StyleOf(row);
        var args = frame.TextFloatArgs = new float[Bubble.BUBBLE_ANCHOR_STRING_ARG_INDEX + 1];
        args[Bubble.BUBBLE_ANCHOR_STRING_ARG_INDEX] = (float)Bubble.BubbleAnchor.ScreenPos;
        if (row.Speaker.Length > 0 && type == StorySequenceType.Cutscene && frame.Blocking.Length == 0)
        {
            frame.TextStyleDataAssetReference = staging.viewBubble;
            (args[Bubble.MANUAL_X_FLOAT_ARG_INDEX], args[Bubble.MANUAL_Y_FLOAT_ARG_INDEX]) = (staging.viewFoot.X - Middle.X, Middle.Y - staging.viewFoot.Y);
            return;
        }
        // The middle of a bubble's template is the foot of its body. Over the running game it keeps its place.
        var foot = framing.bubbleFoot;
        if (type == StorySequenceType.Cutscene)
            foot = Math.Max(foot, Math.Min(highest - staging.headroom, speaker is null ? Screen.Height : hair - staging.tails[0]));
        args[Bubble.MANUAL_Y_FLOAT_ARG_INDEX] = Middle.Y - foot;
        if (speaker is not { X: var x }) return;
        args[Bubble.TAIL_BITMASK_FLOAT_ARG_INDEX] = 1;
        args[Bubble.TAIL_SPRITE_FLOAT_ARG_INDEX] = Math.Max(0, Array.FindLastIndex(staging.tails, tail => foot + tail <= hair));
        args[Bubble.TAIL_OFFSET_FLOAT_ARG_INDEX] = Math.Clamp(x - Middle.X, -staging.tailReach, staging.tailReach);
    }
}
