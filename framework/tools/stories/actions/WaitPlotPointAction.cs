/*
 * Lets a story pause for a set time. The action adds only a name to the timed base, which does the
 * counting and completes it.
 */
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public class WaitPlotPointAction(WaitPlotPointActionData data, IEngineEventListener? relay) : TimedPlotPointAction(relay, data.seconds)
{
    public override string name => $"Wait {data.seconds} Seconds";
}

[Unused]
public class WaitPlotPointActionData : BasePlotPointActionData
{
    [Data] float _seconds;

    public WaitPlotPointActionData() { }
    public WaitPlotPointActionData(WaitPlotPointActionData source) : base(source.id) { }
    public WaitPlotPointActionData(string id) : base(id) { }

    public virtual float seconds => _seconds;
    /// <summary>
    /// The controller goes unused because waiting changes nothing in the player; only the updates
    /// are needed.
    /// </summary>
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener relay) => new WaitPlotPointAction(this, relay);
}

[Unused]
public class WaitPlotPointActionDataAsset : BasePlotPointActionDataAsset<WaitPlotPointActionData>;
