/*
 * Moves the player one frame on and is done within Execute, so it passes no relay to its base and
 * never receives updates.
 */
namespace Vantor.Implementation;

/// <summary>On the last frame it ends the sequence.</summary>
[Unused]
public class NextFramePlotPointAction(IPlotPointController controller) : BasePlotPointAction(null)
{
    public override string name => "Go To Next Frame";

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        base.Execute(onComplete);
        // Comes before Complete, so whoever gets the callback finds the player already told to
        // move: from index 2 the controller is sent to 3.
        controller.SetFrameIndex(controller.currentFrameIndex + 1);
        Complete();
    }
}

[Unused]
public class NextFramePlotPointActionData : BasePlotPointActionData
{
    public NextFramePlotPointActionData() { }
    public NextFramePlotPointActionData(NextFramePlotPointActionData source) : base(source.id) { }
    public NextFramePlotPointActionData(string id) : base(id) { }

    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener relay) => new NextFramePlotPointAction(controller);
}

[Unused]
public class NextFramePlotPointActionDataAsset : BasePlotPointActionDataAsset<NextFramePlotPointActionData>;
