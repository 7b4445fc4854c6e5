namespace Nerith;

/// <summary>Knows how many episodes the main game has, so that the last one can go without a number.</summary>
public class EpisodeXXHelper : Singleton<EpisodeXXHelper>, IInjectable
{
    IActionService? _actionService;
    int numberOfEpisodes;

    /// <summary>0 until the main game has loaded.</summary>
    public int NumberOfEpisodes => numberOfEpisodes;

    public bool IsEpisodeXX(int episode) => episode == numberOfEpisodes;

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _actionService.Subscribe<ContentInitializedAction>(OnContentInitialized);
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        if (action.content.contentData.id == NerithIdManager.MainGameContentId) numberOfEpisodes = action.content.contentData.stageIds.Length;
    }

    protected override void Deinitialise()
    {
        _actionService?.Unsubscribe<ContentInitializedAction>(OnContentInitialized);
        base.Deinitialise();
    }
}
