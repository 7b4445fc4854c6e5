using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Opens the fitting room over the game. Whoever dispatches it calls <see cref="Apply"/> first.</summary>
public class LoadNewCostumeSceneAction : BaseAction
{
    string _currentCostumeId = "", _newCostumeId = "";

    public void Initialize(string currentCostumeId, string newCostumeId)
    {
        _currentCostumeId = currentCostumeId;
        _newCostumeId = newCostumeId;
    }

    /// <summary>Ends when the player has left the room. It has ids of its own, as the action is shared and may be reset meanwhile.</summary>
    public Routine? Apply() => global::CoroutineHelper.Instance?.StartRoutine(Visit(_currentCostumeId, _newCostumeId));

    static IEnumerator Visit(string currentCostumeId, string newCostumeId)
    {
        yield return Scenes.LoadAsync(CostumeTeleporterTransition.SceneName, add: true);
        CostumeTeleporterTransition.Initialize(currentCostumeId, newCostumeId);
        var room = Scenes.Find<CostumeTeleporterTransition>();
        while (room.IsAlive()) yield return null;
    }

    public override void ResetAction() => Initialize("", "");
}
