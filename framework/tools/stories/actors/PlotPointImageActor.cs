/*
 * Shows a sprite at its own size, or an empty image of 100 by 100 when there is none. ShouldReuse
 * lets a pooled actor change to another datum only if that needs no switch between two different
 * sprites.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public class PlotPointImageActor : PlotPointBaseActor
{
    static readonly Vector2 SizeWithoutSprite = new(100);

    [Data] Image _image;
    PlotPointImageActorData _data;

    public override IPlotPointActorData data => _data;

    protected override void Show(PlotPointBaseActorData data)
    {
        _data = (PlotPointImageActorData)data;
        SetName(_data.sprite?.Name);
        _image.Sprite = _data.sprite;
        _image.RectTransform.SizeDelta = _data.sprite?.Size ?? SizeWithoutSprite;
    }

    /// <summary>Each sprite has a texture of its own.</summary>
    public override bool ShouldReuse(IPlotPointActorData? data) =>
        data is PlotPointImageActorData next && (next.sprite == null || _data.sprite == null || next.sprite == _data.sprite);

    /// <summary>
    /// A flipped image has a negative X scale, but its size must stay positive: 200 by 100 at scale
    /// (-0.5, 0.5) gives 100 by 50.
    /// </summary>
    public override Vector2 GetDimensions() => _image.RectTransform.Size * Vector2.Abs(Transform.LocalScale.AsVector2());
}
