using Engine.Core;

namespace Engine.Drawing;

/// <summary>Keeps whatever rests below it as pictures, and draws only the rest anew: for rooms and sets of many pieces.</summary>
public sealed class StillGroup : SortingGroup
{
    /// <summary>A member is kept when it has stayed the same for so many pictures: its sprites have their final pixels by then, and what flickers would only cost more.</summary>
    const int Patience = 60;

    /// <summary>The state of a member. Of several that are kept together, the first one holds their picture.</summary>
    sealed class Part(IDrawn member)
    {
        internal readonly IDrawn Member = member;
        internal int State, Same;
        // Of the kept picture: its content, the place of its pixels on those of the screen, and its area.
        internal int Content, Phase;
        internal Rect Area;
        internal KeptPicture? Kept;
    }

    readonly List<Part> parts = [];
    (int From, int To) run;
    Action<Painter>? draw;

    public override void Draw(Painter painter)
    {
        if (painter.IsRecording)
        {
            base.Draw(painter);
            return;
        }
        if (painter.IsSnapshot)
        {
            DrawAsBefore(painter);
            return;
        }
        var from = 0;
        for (var i = 0; i < Members.Count; i++)
        {
            if (Rests(i, painter)) continue;
            DrawKept(painter, from, i);
            from = i + 1;
            if (Members[i].IsShownBy(painter.Camera)) painter.Draw(Members[i]);
        }
        DrawKept(painter, from, Members.Count);
    }

    bool Rests(int i, Painter painter)
    {
        if (i == parts.Count) parts.Add(new(Members[i]));
        else if (!ReferenceEquals(parts[i].Member, Members[i])) parts[i] = new(Members[i]);
        var part = parts[i];
        if (StateOf(part.Member, painter.Camera) is not { } state)
        {
            part.Same = 0;
            return false;
        }
        // Another scale asks for other pixels.
        state = HashCode.Combine(state, painter.View.M11, painter.View.M22, part.Member.IsShownBy(painter.Camera));
        part.Same = part.State == state ? part.Same + 1 : 0;
        part.State = state;
        return part.Same >= Patience;
    }

    void DrawKept(Painter painter, int from, int to)
    {
        if (from == to) return;
        run = (from, to);
        var first = parts[from];
        var content = ContentOf(from, to);
        // A gliding camera takes the picture along; where it comes to rest, the pixels may lie elsewhere.
        var phase = painter.Rests ? HashCode.Combine(Share(painter.View.M31), Share(painter.View.M32)) : first.Phase;
        if ((first.Content, first.Phase) != (content, phase))
        {
            first.Content = content;
            first.Phase = phase;
            first.Area = painter.OnPixels(Bounds(painter.Camera, from, to));
        }
        draw ??= DrawRun;
        if (!painter.Still(first.Area, ref first.Kept, HashCode.Combine(content, phase), draw)) draw(painter);

        static int Share(float pixels) => (int)MathF.Round((pixels - MathF.Floor(pixels)) * 16);
    }

    /// <summary>A snapshot is taken in a frame that has much else to do, and what is kept of the last picture will do for it.</summary>
    void DrawAsBefore(Painter painter)
    {
        for (var i = 0; i < Members.Count; i++)
        {
            var to = i;
            while (to < Math.Min(parts.Count, Members.Count) && parts[to].Same >= Patience && ReferenceEquals(parts[to].Member, Members[to]) && Members[to].IsShownBy(painter.Camera)) to++;
            if (to > i && parts[i].Content == ContentOf(i, to) && painter.Again(parts[i].Area, parts[i].Kept)) i = to - 1;
            else if (Members[i].IsShownBy(painter.Camera)) painter.Draw(Members[i]);
        }
    }

    int ContentOf(int from, int to)
    {
        var all = new HashCode();
        for (var i = from; i < to; i++) all.Add(parts[i].State);
        return all.ToHashCode();
    }

    void DrawRun(Painter painter)
    {
        for (var i = run.From; i < run.To; i++)
            if (Members[i].IsShownBy(painter.Camera)) painter.Draw(Members[i]);
    }
}
