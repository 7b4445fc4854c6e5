using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Fills the world with the generators of a stage.</summary>
public class WorldStageView : NerithEntityView<IStage>
{
    [Data] WorldGeneratorPanel _generatorPanel;

    protected virtual float numViewTypes => 1;

    protected override IEnumerator InitializeView(Action<float>? onProgress) => PopulateGeneratorViews(progress => onProgress?.Invoke(progress / numViewTypes));

    IEnumerator PopulateGeneratorViews(Action<float> onProgress)
    {
        yield return _generatorPanel.CreateEntityViews(Entity.generatorEntities, onProgress);
        // The rooms can be measured only now.
        CameraManager.Instance?.Panner?.UpdateCameraBounds();
    }

    protected override void CleanupView() => _generatorPanel.CleanupEntityViews();
    protected override void CleanupEntities() { }
}
