/*
 * Shows plain text in a box of the datum's dimensions. Style and words come from WriteOn, which
 * leaves the font size to this class.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public class PlotPointTextActor : PlotPointBaseActor
{
    [Data] RectTransform _rectTransform;
    [Data] Label _text;
    PlotPointTextActorData _data;

    public override IPlotPointActorData data => _data;

    protected override void Show(PlotPointBaseActorData data)
    {
        _data = (PlotPointTextActorData)data;
        SetName(_data.text);
        _data.WriteOn(_text);
        _text.Size = _data.fontSize;
        _rectTransform.SizeDelta = _data.dimensions;
    }

    /// <summary>
    /// The same font is required because WriteOn doesn't replace the label's font when the datum
    /// has none.
    /// </summary>
    public override bool ShouldReuse(IPlotPointActorData? data) => data is PlotPointTextActorData next && next.font == _data.font;
    public override Vector2 GetDimensions() => _data.dimensions;
}
