using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Stacks copies of its object's sprite on top of it, for what runs up the whole ship.</summary>
public class RepeatUpwards : Component
{
    /// <summary>The number of sprites, with the authored one.</summary>
    [Data] int count = 1;
    /// <summary>World units from one to the next.</summary>
    [Data] float step;

    protected override void HandleWake()
    {
        var first = Get<SpriteRenderer>()!;
        for (var i = 1; i < count; i++)
        {
            var copy = new SceneObject($"{Name} {i}", Object).Add<SpriteRenderer>();
            copy.Sprite = first.Sprite;
            copy.Colour = first.Colour;
            copy.SortingOrder = first.SortingOrder;
            copy.Transform.LocalPosition = new(0, i * step, 0);
        }
    }
}
