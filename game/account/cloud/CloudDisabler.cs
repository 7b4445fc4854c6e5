/*
 * Holds the session's off switch, which CloudSaveService checks before each upload it starts and
 * whose action brings up the popup.
 */
using Scripts.NerithVantor.Actions;

namespace Nerith;

/// <summary>Switches cloud saves off until the game starts anew. Only the first reason is announced.</summary>
public class CloudDisabler(CloudContext context) : CloudBehaviour(context)
{
    public bool SavesDisabledForSession { get; private set; }

    public override void Initialize() => SavesDisabledForSession = false;

    public override void Cleanup()
    {
        base.Cleanup();
        SavesDisabledForSession = false;
    }

    public void DisableSavesForSession(DisableCloudSaveReason reason)
    {
        if (SavesDisabledForSession) return;
        // Set before the dispatch, so listeners already see saves as off, and a listener that
        // calls back in returns at once instead of announcing again.
        SavesDisabledForSession = true;
        NerithLog.LogError($"Cloud saves are off for this session: {reason}.", LogLevel.Warning);
        var action = Context.ActionService.Get<CloudSavesDisabledAction>();
        action.Initialize(reason);
        Context.ActionService.Dispatch(action);
    }
}
