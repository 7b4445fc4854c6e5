namespace Nerith;

/// <summary>Has the backend asked after each load, or as soon as it is ready then. Without a connection that load's turn is missed.</summary>
sealed class AfterEachLoad
{
    readonly Action ask;
    readonly ActionListeners listeners;

    public AfterEachLoad(IResolver resolver, Action ask)
    {
        this.ask = ask;
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    public void Stop()
    {
        listeners.Stop();
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        if (NerithQvNetManager.QvNetInitialised) Ask();
        else NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
    }

    void OnQvNetInitialised(bool success)
    {
        if (!success) return;
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        Ask();
    }

    void Ask()
    {
        if (Utils.NetworkConnection.HasQvNetConnection && QvNet.QvNetAPI.User is not null) ask();
    }
}
