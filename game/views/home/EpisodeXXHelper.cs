namespace Nerith;

/// <summary>Knows how many episodes the main game has, so that the last one can go without a number.</summary>
public class EpisodeXXHelper : Singleton<EpisodeXXHelper>, IInjectable
{
    ActionListeners? listeners;
    int numberOfEpisodes;

    /// <summary>0 until the main game has loaded.</summary>
    public int NumberOfEpisodes => numberOfEpisodes;

    public bool IsEpisodeXX(int episode) => episode == numberOfEpisodes;

    public void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentInitializedAction>(OnContentInitialized);
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        if (action.content.contentData.id == NerithIdManager.MainGameContentId) numberOfEpisodes = action.content.contentData.stageIds.Length;
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }
}
