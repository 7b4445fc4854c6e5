/*
 * Shows a text in a bubble whose body and tail turn to the speaker's side. The actor's own
 * position is the tail's tip, so position and dimensions are taken from the body instead.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A speech bubble, placed by the tip of its tail. The body's pivot lies on its lower edge.</summary>
[Unused]
public class PlotPointSpeechBubbleActor : PlotPointBaseActor
{
    [Data] Image _tail, _body;
    [Data] Label _text;
    PlotPointSpeechBubbleActorData _data;

    public override IPlotPointActorData data => _data;

    protected override void Show(PlotPointBaseActorData data)
    {
        _data = (PlotPointSpeechBubbleActorData)data;
        SetName(_data.text);
        _data.WriteOn(_text);
        var tail = _tail.RectTransform;
        var body = _body.RectTransform;
        var side = _data.flip ? -1 : 1;
        body.SizeDelta = _data.dimensions;
        // Taking the absolute value first makes the result independent of what a reused bubble
        // showed last: an offset of 30 becomes -30 when flipped and 30 again when not.
        tail.LocalScale = tail.LocalScale with { X = side * Math.Abs(tail.LocalScale.X) };
        body.LocalPosition = body.LocalPosition with { X = side * Math.Abs(body.LocalPosition.X) };
    }

    public override bool ShouldReuse(IPlotPointActorData? data) => data is PlotPointSpeechBubbleActorData next && next.font == _data.font;
    /// <summary>
    /// From the lower edge half the height leads to the middle: 150 high with its edge at 40 gives
    /// 115.
    /// </summary>
    public override Vector2 GetPosition() => _body.Transform.Position.AsVector2() + new Vector2(0, GetDimensions().Y / 2);
    public override Vector2 GetDimensions() => _body.RectTransform.Size;
}
