/*
 * Slides the player's view to an end position over a given time. Execute notes where the view
 * stands, the timed base calls ShowProgress at each step, and Skip jumps to the end at once. Reset
 * puts the view back to the noted start.
 */
using System.Numerics;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Moves scenery and actors together. Under a player that has no stage it only takes its time.</summary>
[Unused]
public class PanPlotPointAction(PanPlotPointActionData data, BasePlotPointController? controller, IEngineEventListener? relay)
    : TimedPlotPointAction(relay, data.seconds)
{
    Vector2 _startPosition;

    public override string name => data.seconds == 0
        ? $"Cut to ({data.endPosition.X},{data.endPosition.Y})" : $"Pan to ({data.endPosition.X},{data.endPosition.Y}) in {data.seconds} Seconds";

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        // Noted once, since the view moves while the action runs. From (0,0) to (100,40) in 2
        // seconds, the view is at (25,10) after half a second.
        _startPosition = controller?.panPosition ?? default;
        base.Execute(onComplete);
    }

    protected override void ShowProgress() => controller?.SetPanPosition(Vector2.Lerp(_startPosition, data.endPosition, _progress));

    public override void Skip()
    {
        // Noted here as well, so Reset can also undo a pan that was skipped without being
        // executed.
        _startPosition = controller?.panPosition ?? default;
        controller?.SetPanPosition(data.endPosition);
        base.Skip();
    }

    public override void Reset()
    {
        controller?.SetPanPosition(_startPosition);
        base.Reset();
    }
}

[Unused]
public class PanPlotPointActionData : BasePlotPointActionData
{
    [Data] float _seconds;
    [Data] Vector2 _endPosition;

    public PanPlotPointActionData() { }
    public PanPlotPointActionData(PanPlotPointActionData source) : base(source.id) { }
    public PanPlotPointActionData(string id) : base(id) { }

    public virtual float seconds => _seconds;
    public virtual Vector2 endPosition => _endPosition;

    /// <summary>
    /// The cast gives null for other kinds of controller, which is why the action uses ?. on it
    /// throughout.
    /// </summary>
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener relay) =>
        new PanPlotPointAction(this, controller as BasePlotPointController, relay);
}

[Unused]
public class PanPlotPointActionDataAsset : BasePlotPointActionDataAsset<PanPlotPointActionData>;
