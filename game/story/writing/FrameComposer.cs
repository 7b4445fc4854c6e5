using System.Numerics;
using Engine.Core;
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
    /// <summary>The height of every figure's neck, at size 1.</summary>
    const float Neck = 258;
    /// <summary>How high a cheer lifts a figure off the floor, at size 1.</summary>
    const float Leap = 45;
    /// <summary>A line that moves no mouth.</summary>
    const string Silence = "…";

    // What the frames before have left.
    string lastSpeaker = "", speakerBefore = "";
    string[] figuresBefore = [];
    /// <summary>The figure that holds the small thing on the stage.</summary>
    string holder = "";

    /// <summary>Everybody and everything that a frame shows, and where that lies on the screen.</summary>
    sealed record Stage
    {
        public readonly List<StorySequenceBlocking> Blocking = [];
        /// <summary>The place of the speaker's face; null while no speaker is seen.</summary>
        public Vector2? Face;
        /// <summary>The heights that the tallest on the stage and the speaker reach.</summary>
        public float Highest = Screen.Height, Hair = Screen.Height;
        /// <summary>The size of everybody on the stage.</summary>
        public float Size = 1;
        /// <summary>The room between the screen's edge and whoever stands next to it.</summary>
        public float FreeAside = Middle.X;
        /// <summary>The middle of the gap between the first two figures.</summary>
        public float Between;
        /// <summary>The feet of the first figure, where it sits.</summary>
        public Vector2 Seat;
        /// <summary>How something is held, the id of the actor that does, and its breadth from its back to the end of the thing in its hand.</summary>
        public PropPlace? Grip;
        public string Holder = "";
        public Vector2 Held;
        /// <summary>The height of the holder's chin: what it holds lies below.</summary>
        public float Chin = Screen.Height;
        /// <summary>Those whose arms hang close to the body.</summary>
        public readonly HashSet<string> MakingRoom = [];
    }

    public StorySequenceFrame Compose(StoryRow row)
    {
        if (row.Set == null) report("this frame has no set");
        if (row.Speaker.Length > 0 && row.Speaker != lastSpeaker) (speakerBefore, lastSpeaker) = (lastSpeaker, row.Speaker);
        var frame = new StorySequenceFrame
        {
            Set = row.Set, SequenceMusic = row.Music, Speaker = row.Speaker, Text = row.Text,
            FTUHand = row.HandTarget != default, FTUHandTarget = row.HandTarget, FTUHandOrientation = row.HandWay, FTUHandForceInteraction = row.IsForced,
            BlurAmount = row.BeatSeconds == 0 && row.Figures.Length > 0 && row.Set?.backgroundSpriteRenderer != null ? staging.blur : 0,
        };
        var stage = new Stage();
        var framing = type == StorySequenceType.Cutscene ? PlaceScene(stage, row) : PlaceLeanIn(stage, row);
        AddEffects(stage, row);
        frame.SetBlocking([.. stage.Blocking]);
        var seen = AimCamera(frame, row, framing, stage);
        figuresBefore = row.Figures;
        if (row.Text.Length > 0) AddBubble(frame, row, framing, seen);
        if (row.Voice is { } voice) (frame.SpeechBubbleColour, frame.NamePlateBubbleColour) = (Colour.Lerp(Colour.White, voice, staging.voiceInBubble), voice);
        return frame;
    }

    void AddEffects(Stage stage, StoryRow row)
    {
        foreach (var placed in stage.Blocking.Where(placed => staging.flickering.Contains(placed.ActorDataAsset))) placed.FlickerFaintly();
        foreach (var (who, effect) in row.Effects)
        {
            ActorDataAsset?[] looks = staging.cast.TryGetValue(who, out var role) ? [role.actor, role.mirrored] : [staging.props.GetValueOrDefault(who)?.actor];
            if (stage.Blocking.Find(placed => looks.Contains(placed.ActorDataAsset)) is not { } found) report($"nobody on the stage is called \"{who}\"");
            else if (!found.TryApply(effect)) report($"{who} can't do this: \"{effect}\"");
        }
    }

    Framing PlaceScene(Stage stage, StoryRow row)
    {
        var props = Array.ConvertAll(row.Props, name => staging.props[name]);
        var count = row.Figures.Length;
        if (count > staging.framings.Length) report($"there is room for {staging.framings.Length} figures");
        var framing = count == 1 && props.Any(prop => PlaceOf(prop).takesRoom) ? staging.besideProp
            : staging.framings[Math.Clamp(count, 1, staging.framings.Length) - 1];
        var held = Array.Find(props, prop => PlaceOf(prop).IsHeld);
        holder = held is null ? "" : HolderIn(row);
        stage.Grip = held is null ? null : PlaceOf(held);

        var looksLeft = row.Figures.Select((name, i) => (2 * i == count - 1 ? LooksLeft(row, name) : 2 * i > count - 1) != (name == row.Turning)).ToArray();
        var x = Arrange(stage, row, framing, looksLeft);
        FindWhoMakesRoom(stage, row, looksLeft);
        var isSeated = props.Any(prop => PlaceOf(prop).isSeat);
        if (isSeated) stage.Seat = new(x[0], framing.y + staging.stepForward);
        foreach (var (i, name) in row.Figures.Index())
        {
            // Whoever sits takes no step when it is their turn.
            var isInFront = name == row.Speaker && !row.IsOff || isSeated && i == 0;
            var step = new Vector2(name == row.Leaning ? staging.leanStep : 0, isInFront ? staging.stepForward : 0);
            // Arms that fly up need the room at the edge.
            if (row.Looks.Contains((name, "cheer"))) step.X += staging.edge * Math.Sign(Middle.X - x[i]);
            // A hand that reaches out to the neighbour needs it on the other side.
            else if (2 * i != count - 1 && Points(row, name)) step.X -= staging.edge / 2 * Math.Sign(Middle.X - x[i]);
            // Half a face at the edge would only distract.
            if (!IsAlone(row) || name == row.Speaker) PlaceFigure(stage, row, name, framing, stage.Size, new Vector2(x[i], framing.y) + step, looksLeft[i]);
        }
        foreach (var prop in props) PlaceProp(stage, row, prop);

        if (stage.Face is { } lit) Add(stage, staging.glow, lit, ListenerOrder - 2);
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

    /// <summary>An arm hangs close to its body beside a hand that reaches out, beside an animal or a thing that speaks, and where two stand so closely that their hands would meet.</summary>
    void FindWhoMakesRoom(Stage stage, StoryRow row, bool[] looksLeft)
    {
        if (row.Figures.Any(name => staging.cast[name].standsInFront) || row.Props.Any(SpeaksBesideOthers)) stage.MakingRoom.UnionWith(row.Figures);
        if (row.Figures.Length == 2 && stage.FreeAside < staging.edge + staging.handRoom) stage.MakingRoom.UnionWith(row.Figures.Where(name => name != row.Speaker));
        foreach (var (i, name) in row.Figures.Index())
            if ((name == holder || name == row.Leaning || Points(row, name)) && row.Figures.ElementAtOrDefault(i + (looksLeft[i] ? -1 : 1)) is { } neighbour)
                stage.MakingRoom.Add(neighbour);
    }

    bool SpeaksBesideOthers(string prop) => staging.props[prop].speaks.Length > 0 && PlaceOf(staging.props[prop]).takesRoom;

    static bool IsOutside(StoryRow row) => row.Set?.backgroundSpriteRenderer == null;

    /// <summary>Makes the figures as large as the framing allows, with room between all of them.</summary>
    float[] Arrange(Stage stage, StoryRow row, Framing framing, bool[] looksLeft)
    {
        var size = stage.Size = IsOutside(row) ? framing.sizeOutside : framing.size;
        var count = row.Figures.Length;
        // How far each reaches to the left and to the right: itself, and with what is in its hand.
        var bodies = new Vector2[count];
        var reaches = new Vector2[count];
        foreach (var (i, name) in row.Figures.Index())
        {
            var role = staging.cast[name];
            var hat = role.wider.GetValueOrDefault(row.Skin ?? "");
            var body = looksLeft[i] ? new Vector2(role.front, role.behind) : new Vector2(role.behind, role.front);
            var hand = name == holder ? stage.Grip!.reach : 0;
            var thing = looksLeft[i] ? new Vector2(hand, 0) : new Vector2(0, hand);
            // The middle one turns with each line, and must not move for it. An animal stands in front of its neighbours' legs.
            if (2 * i == count - 1 && count > 1) (body, thing) = (new(role.standsInFront ? 0.7f * role.behind : Math.Max(role.behind, role.front)), new(hand / 2));
            bodies[i] = (body + new Vector2(hat)) * role.size;
            reaches[i] = bodies[i] + thing * role.size;
        }
        if (framing == staging.besideProp) return [staging.edge + reaches[0].X * size];
        // The tail of a thing that speaks on the floor hangs down between the first two.
        var tail = count > 1 && row.Props.Any(SpeaksBesideOthers) ? staging.tailRoom : 0;
        var needed = reaches.Sum(reach => reach.X + reach.Y);
        var room = Screen.Width - 2 * staging.edge - staging.gap * (count - 1) - tail;
        size = stage.Size = Math.Min(size, room / needed);
        // Most of the spare room lies between the figures, where their hands are.
        var spare = (room - needed * size) / (2 * count);
        stage.FreeAside = staging.edge + spare;
        var x = new float[count];
        var left = staging.edge + spare;
        for (var i = 0; i < count; i++)
        {
            x[i] = left + reaches[i].X * size;
            left = x[i] + reaches[i].Y * size + staging.gap + 2 * spare + (i == 0 ? tail : 0);
        }
        if (count > 1) stage.Between = (x[0] + bodies[0].Y * size + x[1] - bodies[1].X * size) / 2;
        return x;
    }

    /// <summary>A close frame shows others only if it says how they look.</summary>
    static bool IsAlone(StoryRow row) => row.Camera == "close" && row.Looks.TrueForAll(look => look.Who == row.Speaker);

    /// <summary>The middle one of three turns to the speaker. A speaker in the middle turns to who has just come, or else to the one who spoke before.</summary>
    bool LooksLeft(StoryRow row, string name)
    {
        var comer = figuresBefore.Contains(name) ? row.Figures.Except(figuresBefore).FirstOrDefault() : null;
        var other = name == lastSpeaker ? comer ?? speakerBefore : lastSpeaker;
        if (Array.Find(row.Props, prop => other.Length > 0 && staging.props[prop].speaks == other) is { } speaking)
            return row.Figures.Length > 1 || PlaceOf(staging.props[speaking]).X(1) < Middle.X;
        return row.Figures.TakeWhile(figure => figure != name).Contains(other);
    }

    Framing PlaceLeanIn(Stage stage, StoryRow row)
    {
        var framing = row.IsOnTheLeft ? staging.leanFromTheLeft : staging.lean;
        if (type == StorySequenceType.ExplainerPopup || !staging.cast.ContainsKey(row.Speaker)) return framing;
        Add(stage, framing.shade, Middle, 0)?.Rotation = row.IsOnTheLeft ? 180 : 0;
        PlaceFigure(stage, row, row.Speaker, framing, framing.size, new(framing.x[0], framing.y), looksLeft: !row.IsOnTheLeft);
        return framing;
    }

    void PlaceFigure(Stage stage, StoryRow row, string name, Framing framing, float size, Vector2 feet, bool looksLeft)
    {
        var role = staging.cast[name];
        var speaks = name == row.Speaker && !row.IsOff;
        var order = role.standsInFront ? FrontOrder : speaks ? SpeakerOrder : ListenerOrder;
        if (Add(stage, looksLeft ? role.mirrored : role.actor, feet, order) is not { Actor: { } actor } placed) return;
        placed.Scale = size * role.size;
        placed.Rotation = framing.tilt + (name == row.Leaning ? staging.leanDegrees : 0);
        placed.DrawShadow = framing.tilt == 0;
        placed.SkeletalSkinName = row.Skin;
        placed.AnimationNames = ClipsOf(stage, row, name, actor, speaks);
        placed.AnimationEndBehavior = AnimationEndBehavior.Loop;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(placed.Rotation));
        var top = feet.Y - (role.top + (row.Looks.Contains((name, "cheer")) ? Leap : 0)) * placed.Scale;
        stage.Highest = Math.Min(stage.Highest, top);
        if (speaks) stage.Hair = top;
        if (name == holder)
        {
            stage.Holder = actor.ID;
            stage.Chin = feet.Y - Neck * placed.Scale;
            var (behind, front) = (role.behind * placed.Scale, (role.front + staging.arm) * placed.Scale);
            stage.Held = looksLeft ? new(feet.X - front, feet.X + behind) : new(feet.X - behind, feet.X + front);
        }
        if (speaks) stage.Face = feet - new Vector2(sin, cos) * role.head * placed.Scale;
    }

    /// <summary>The whole figure, then body, face and mouth, and hands that have put their tool away.</summary>
    string[] ClipsOf(Stage stage, StoryRow row, string name, IActorData actor, bool speaks)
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
        var hands = name == holder ? stage.Grip!.clip : isFree ? "" : stage.MakingRoom.Contains(name) && doesHang ? "Hand/aside" : "Hand/empty";
        return actor.HasAnimation(hands) ? [.. clips, hands] : clips;
    }

    PropPlace PlaceOf(Prop prop) => staging.places.GetValueOrDefault(prop.place) ?? throw new InvalidDataException($"no place \"{prop.place}\"");

    void PlaceProp(Stage stage, StoryRow row, Prop prop)
    {
        var place = PlaceOf(prop);
        if (place.IsHeld)
        {
            if (stage.Holder.Length == 0) return;
            Add(stage, staging.heldLight, Middle, LightOrder)?.Holder = stage.Holder;
            Add(stage, prop.actor, Middle, place.order)?.Holder = stage.Holder;
            return;
        }
        if (place.isSeat)
        {
            var size = stage.Size / staging.framings[0].size;
            Add(stage, prop.actor, stage.Seat + new Vector2(place.X(0), place.y) * size, place.order)?.Scale = size;
            return;
        }
        var point = new Vector2(place.takesRoom && row.Figures.Length > 1 ? stage.Between : place.X(row.Figures.Length), place.y);
        var speaks = prop.speaks.Length > 0 && prop.speaks == row.Speaker;
        // A close frame shows no corner of what lies about.
        if (IsAlone(row) && (place.takesRoom || place.height > 0) && !speaks) return;
        Add(stage, prop.actor, point, place.order);
        if (place.height > 0)
        {
            stage.Highest = Math.Min(stage.Highest, point.Y - place.height);
            // No bubble's tail hangs across a high prop.
            if (stage.Face is { } below && Math.Abs(below.X - point.X) < place.width / 2) stage.Hair = stage.Highest;
        }
        if (speaks) (stage.Face, stage.Hair) = (point with { Y = point.Y - 0.8f * prop.tall }, Math.Min(point.Y - prop.tall, stage.Chin));
    }

    static StorySequenceBlocking? Add(Stage stage, ActorDataAsset? actor, Vector2 point, int order)
    {
        if (actor == null) return null;
        stage.Blocking.Add(new() { ActorDataAsset = actor, Pos = InWorld(point), SortOrder = order });
        return stage.Blocking[^1];
    }

    /// <returns>The stage as the camera sees it.</returns>
    Stage AimCamera(StorySequenceFrame frame, StoryRow row, Framing framing, Stage stage)
    {
        if (row.Camera is "push" or "pull" && row.BeatSeconds == 0) report("only a beat moves the camera");
        if (row.Camera == "close" && stage.Face is null) report("nobody speaks whom the camera could close in on");
        // In company the camera comes only so near that everybody is seen whole.
        var push = Math.Max(1, Math.Min(staging.push, Middle.X / (Middle.X - stage.FreeAside + staging.edge * 0.7f)));
        if (row.Camera == "close" && stage.Face is { } head)
        {
            var nearness = !IsAlone(row) ? push
                // A tall hat must still fit below the bubble.
                : Math.Min(Math.Max(staging.close, staging.closeSize / stage.Size), (staging.closeHead.Y - framing.bubbleFoot - staging.tails[0]) / (head.Y - stage.Highest));
            var aside = 0f;
            if (stage.Holder.Length > 0 && IsAlone(row))
            {
                // The thing in the speaker's hand is seen whole.
                nearness = Math.Min(nearness, (Screen.Width - 2 * staging.edge) / (stage.Held.Y - stage.Held.X));
                aside = (stage.Held.X + stage.Held.Y) / 2 - head.X;
            }
            var centre = IsAlone(row) ? head + (Middle - staging.closeHead) / nearness + new Vector2(aside, 0) : Middle with { Y = head.Y };
            // Sets end at the foot of the screen.
            centre.Y = Math.Min(centre.Y, Screen.Height - Middle.Y / nearness);
            frame.CameraAngleData = Angle(row.Camera, centre, nearness);
            Vector2 Seen(Vector2 point) => Middle + (point - centre) * nearness;
            return stage with { Face = Seen(head), Highest = Seen(new(0, stage.Highest)).Y, Hair = Seen(new(0, stage.Hair)).Y };
        }
        frame.CameraAngleData = Angle("start", Middle, row.Camera == "pull" ? staging.pull : 1);
        // A beat ends with its move, so it has one even where the camera stays.
        if (row.BeatSeconds > 0)
            frame.CameraAnimationData = new StorySequenceCameraAnimation
            {
                TargetCameraAngleData = Angle("end", Middle, row.Camera == "push" ? push : 1), DurationInSeconds = row.BeatSeconds,
            };
        return stage;
    }

    static CameraAngleData Angle(string name, Vector2 centre, float nearness) =>
        new() { CameraAngleName = name, PositionOffset = InWorld(centre, CameraDepth), Zoom = CameraSize / nearness };

    TextStyleDataAssetBase? StyleOf(StoryRow row)
    {
        if (type == StorySequenceType.ExplainerPopup) return staging.explainer;
        if (row.Speaker.Length == 0) return staging.card;
        return row.IsQuiet ? staging.quietBubble : staging.cast.GetValueOrDefault(row.Speaker)?.voice ?? staging.bubble;
    }

    void AddBubble(StorySequenceFrame frame, StoryRow row, Framing framing, Stage seen)
    {
        frame.TextStyleDataAssetReference = StyleOf(row);
        var args = frame.TextFloatArgs = new float[Bubble.BUBBLE_ANCHOR_STRING_ARG_INDEX + 1];
        args[Bubble.BUBBLE_ANCHOR_STRING_ARG_INDEX] = (float)Bubble.BubbleAnchor.ScreenPos;
        if (row.Speaker.Length > 0 && type == StorySequenceType.Cutscene && frame.Blocking.Length == 0)
        {
            frame.TextStyleDataAssetReference = row.IsQuiet ? staging.quietViewBubble : staging.viewBubble;
            (args[Bubble.MANUAL_X_FLOAT_ARG_INDEX], args[Bubble.MANUAL_Y_FLOAT_ARG_INDEX]) = (staging.viewFoot.X - Middle.X, Middle.Y - staging.viewFoot.Y);
            return;
        }
        // The middle of a bubble's template is the foot of its body. Over the running game it keeps its place.
        var foot = framing.bubbleFoot;
        if (type == StorySequenceType.Cutscene)
            foot = Math.Max(foot, Math.Min(seen.Highest - staging.headroom, seen.Face is null ? Screen.Height : seen.Hair - staging.tails[0]));
        args[Bubble.MANUAL_Y_FLOAT_ARG_INDEX] = Middle.Y - foot;
        if (seen.Face is not { X: var x }) return;
        args[Bubble.TAIL_BITMASK_FLOAT_ARG_INDEX] = 1;
        args[Bubble.TAIL_SPRITE_FLOAT_ARG_INDEX] = Math.Max(0, Array.FindLastIndex(staging.tails, tail => foot + tail <= seen.Hair));
        args[Bubble.TAIL_OFFSET_FLOAT_ARG_INDEX] = Math.Clamp(x - Middle.X, -staging.tailReach, staging.tailReach);
    }
}
