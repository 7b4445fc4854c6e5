using Engine.Core;

namespace Nerith;

/// <summary>Announces a room that is opened for the first time.</summary>
public class NewSimulationPanel : NerithEntityPanel<IGeneratorEntity, NewSimulationView>
{
    [Data] NewSimulationView _newSimulationView;

    /// <summary>The card waits for stories and other cards, and more rooms may be opened meanwhile.</summary>
    readonly Queue<(IGeneratorEntity Generator, GeneratorUIDataAsset Look)> waiting = [];

    public void Show(IGeneratorEntity generator, GeneratorUIDataAsset dataAsset)
    {
        Utils.Prefs.SetGeneratorAcquisitionViewed(generator.generatorData.id);
        QvPlayerPrefs.SetBool(Utils.Constants.NEW_GENERATOR_OBTAINED, true);
        waiting.Enqueue((generator, dataAsset));
        if (!isBeingPresented && !PanelManager.Instance!.GetQueuedPanels().Contains(this)) Show();
    }

    protected override void OnShow()
    {
        // The panel is also shown again when another one has lain on it, and then keeps its room.
        if (_newSimulationView.EntityOrNull is null && waiting.TryDequeue(out var next)) _newSimulationView.Configure(next.Generator, next.Look);
        _newSimulationView.Reveal();
    }

    protected override void OnHide()
    {
        _newSimulationView.Cleanup();
        if (waiting.Count > 0) Show();
    }
}
