/*
 * Keeps a dropdown of sequence ids in step with the plot point data: PlotPointsLoadedAction fills
 * it, PlotPointsClearedAction empties it, and a click plays the chosen sequence through
 * IPlotPointController.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Plays any story of the stage.</summary>
[Unused]
public class CanvasDebugPlotPointTool : CanvasDebugTool
{
    const string None = "N/A";

    IPlotPointDataProvider _plotPointDataProvider;
    IPlotPointController _plotPointController;
    [Data] Dropdown _dropdown;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _plotPointDataProvider = resolver.Resolve<IPlotPointDataProvider>();
        _plotPointController = resolver.Resolve<IPlotPointController>();
        _listeners.On<PlotPointsClearedAction>(OnPlotPointsCleared).On<PlotPointsLoadedAction>(OnPlotPointDatabaseLoaded);
        // Nothing can be chosen until a PlotPointsLoadedAction arrives, so the tool begins with
        // its button off.
        Offer([]);
    }

    protected virtual void OnPlotPointsCleared(PlotPointsClearedAction action) => Offer([]);

    protected virtual void OnPlotPointDatabaseLoaded(PlotPointsLoadedAction action) =>
        Offer([.. _plotPointDataProvider.GetAllData<IPlotPointSequenceData>().Select(sequence => sequence.id)]);

    void Offer(string[] ids)
    {
        // With no ids the placeholder keeps one option in the list, and the button goes off so
        // that a click can't take None for an id.
        _dropdown.SetOptions(ids.Length > 0 ? ids : [None]);
        _button.CanInteract = ids.Length > 0;
    }

    protected override void HandleButtonClick()
    {
        var id = _dropdown.options[_dropdown.Value].text;
        // An empty id, or one for which the provider gives null, plays nothing and logs nothing.
        if (id == "" || _plotPointDataProvider.GetData<IPlotPointSequenceData>(id) is not { } sequence) return;
        _plotPointController.Play(sequence);
        VantorLog.Log($"Debug: Playing Plot Point Sequence {sequence.id}");
    }
}
