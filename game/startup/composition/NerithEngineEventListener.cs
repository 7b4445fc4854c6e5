using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Passes no frame on while something loads, so the game's clock stands still. Pauses and the end always get through.</summary>
public class NerithEngineEventListener : EngineEventListener
{
    [Data] NerithStartup nerithStartup;

    bool isLoading;
    ActionListeners? listeners;

    bool PassesFrames => _actionService is not null && !isLoading && nerithStartup.IsPlaying;

    /// <summary>A reset brings another bus.</summary>
    public override void Inject(IResolver resolver)
    {
        Unsubscribe();
        base.Inject(resolver);
        listeners = new ActionListeners(_actionService!)
            .On<PreClearContentAction>(OnPreClearContent)
            .On<AdvanceStageStateAction>(OnAdvanceStage)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, nerithStartup);
        isLoading = true;
    }

    /// <summary>The game is being taken down without a load: nothing may reach it any more.</summary>
    public void Unsubscribe()
    {
        listeners?.Stop();
        _actionService = null;
    }

    protected override void HandleDestroy() => Unsubscribe();

    void OnPreClearContent(PreClearContentAction action) => isLoading = true;
    void OnAdvanceStage(AdvanceStageStateAction action) => isLoading = true;
    void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => isLoading = false;

    protected override void HandleFrame()
    {
        if (PassesFrames) base.HandleFrame();
    }

    protected override void HandleFixedStep()
    {
        if (PassesFrames) base.HandleFixedStep();
    }

    protected override void HandleLateFrame()
    {
        if (PassesFrames) base.HandleLateFrame();
    }

    protected override void HandlePause(bool paused) => CheckApplicationPause(paused);

    protected virtual void CheckApplicationPause(bool paused)
    {
        RaisePause(paused);
        if (PassesFrames) DispatchPause(paused);
    }
}
