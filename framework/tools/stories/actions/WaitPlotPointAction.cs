using Engine.Core;

namespace Vantor.Implementation;

public class WaitPlotPointAction(WaitPlotPointActionData data, IEngineEventListener? relay) : TimedPlotPointAction(relay, data.seconds)
{
    public override string name => $"Wait {data.seconds} Seconds";
}

public class WaitPlotPointActionData : BasePlotPointActionData
{
    [Data] float _seconds;

    public WaitPlotPointActionData() { }
    public WaitPlotPointActionData(WaitPlotPointActionData source) : base(source.id) { }
    public WaitPlotPointActionData(string id) : base(id) { }

    public virtual float seconds => _seconds;
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener relay) => new WaitPlotPointAction(this, relay);
}

public class WaitPlotPointActionDataAsset : BasePlotPointActionDataAsset<WaitPlotPointActionData>;
