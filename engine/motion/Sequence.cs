namespace Engine.Motion;

/// <summary>Tweens, pauses and calls on one time line. It takes all options of a tween; its own ease bends the whole.</summary>
public sealed class Sequence() : Tween(null, Motion.Ease.Linear)
{
    readonly record struct Item(double At, Tween? Tween, Action? Call);

    readonly List<Item> items = [];
    double end, lastStart;
    // Before: nothing on it has been reached.
    double head = Before;
    int round;

    /// <summary>Starts at the present end.</summary>
    public Sequence Append(Tween tween) => Add(tween, end);

    /// <summary>Starts when the tween added before it starts to move.</summary>
    public Sequence Join(Tween tween) => Add(tween, lastStart);

    public Sequence Insert(double at, Tween tween) => Add(tween, at);

    public Sequence Wait(double seconds)
    {
        end += Math.Max(0, seconds);
        return this;
    }

    public Sequence Call(Action action)
    {
        Put(new Item(end, null, action));
        return this;
    }

    public Sequence InsertCall(double at, Action action)
    {
        Put(new Item(at, null, action));
        end = Math.Max(end, at);
        return this;
    }

    Sequence Add(Tween tween, double at)
    {
        tween.JoinSequence();
        lastStart = at + tween.DelaySeconds;
        Put(new Item(lastStart, tween, null));
        end = Math.Max(end, lastStart + tween.Length);
        return this;
    }

    /// <summary>Inserts an item after all that start no later, so that of two tweens of one value the later one wins.</summary>
    void Put(Item item)
    {
        var at = items.Count;
        while (at > 0 && items[at - 1].At > item.At) at--;
        items.Insert(at, item);
    }

    private protected override double LoopSeconds => end;

    private protected override void Show(int loop, float share, bool callbacks)
    {
        if (loop != round)
        {
            var onwards = loop > round;
            // The way back of a yoyo runs from the end to the start.
            var reversed = IsYoyo && round % 2 == 1;
            Move(onwards != reversed ? end : 0, callbacks);
            if (!IsYoyo) Move(onwards ? Before : end, callbacks: false);
            round = loop;
        }
        Move(IsBefore ? Before : share * end, callbacks);
    }

    private protected override bool IsAlive
    {
        get
        {
            if (!base.IsAlive) return false;
            var some = false;
            foreach (var item in items)
                if (item.Tween is { } tween)
                {
                    if (tween.HasSubject) return true;
                    some = true;
                }
            return !some;
        }
    }

    private protected override bool ChangesInterface => base.ChangesInterface || items.Exists(static i => i.Tween?.IsOnRealTime == true);

    void Move(double to, bool callbacks)
    {
        var from = head;
        head = to;
        // A call on the time line may end the sequence.
        if (to >= from)
            for (var i = 0; i < items.Count && items[i].At <= to && IsActive; i++)
                Pass(items[i], items[i].At > from);
        else
            for (var i = items.Count - 1; i >= 0 && IsActive; i--)
                Pass(items[i], items[i].At < from && items[i].At >= to);

        void Pass(Item item, bool crossed)
        {
            if (item.Tween is { } tween) tween.Seek(to - item.At, callbacks);
            else if (crossed && callbacks) Run(item.Call);
        }
    }
}
