namespace Nerith;

/// <summary>Asks the player to try again for as long as the world can't open for lack of the server's time.</summary>
public class NoServerTimePanelHandler : NerithBehaviour
{
    protected override void Initialise()
    {
        LoadingScreenManager.ShowNoServerTimePanel += ShowPanel;
        base.Initialise();
    }

    protected override void Deinitialise()
    {
        LoadingScreenManager.ShowNoServerTimePanel -= ShowPanel;
        base.Deinitialise();
    }

    static void ShowPanel(Action onServerTimeInitialized) =>
        LoadingScreenManager.Instance!.ShowPopupDuringLoading(GenericPopupTermContainer.GetServerUnavailableTerms(),
            () => TryReShowServerTimePanel(onServerTimeInitialized));

    static void TryReShowServerTimePanel(Action onServerTimeInitialized) =>
        LoadingScreenManager.Instance!.AwaitConnection(() => QvNetServerTime.Instance!.ServerTimeInitialized,
            onServerTimeInitialized, () => ShowPanel(onServerTimeInitialized));
}
