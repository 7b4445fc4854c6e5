using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Opens the fitting room over the game. Whoever dispatches it calls <see cref="Apply"/> first.</summary>
public class LoadNewCostumeSceneAction : BaseAction
{
    string _currentCostumeId = "", _newCostumeId = "";

    public void Initialize(string currentCostumeId, string newCostumeId) => (_currentCostumeId, _newCostumeId) = (currentCostumeId, newCostumeId);

    // The action is shared, and may have been reset by the time the scene is there: the routine has ids of its own.
    public void Apply() => global::CoroutineHelper.Instance?.StartRoutine(Load(_currentCostumeId, _newCostumeId));

    static IEnumerator Load(string currentCostumeId, string newCostumeId)
    {
        yield return Scenes.LoadAsync(CostumeTeleporterTransition.SceneName, add: true);
        CostumeTeleporterTransition.Initialize(currentCostumeId, newCostumeId);
    }

    public override void ResetAction() => Initialize("", "");
}
