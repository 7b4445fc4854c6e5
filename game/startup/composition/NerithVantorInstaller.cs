using KRV.MemoryWatcher;
using Nerith.CloudSaves.UserAuthentication;
using Nerith.Collectors;
using Nerith.ConfigurationFeatureFlags;
using Nerith.LeaderboardCacheService;
using Nerith.Offers;
using Nerith.Vantor.Implementation;
using Scripts.NerithVantor.Actions;
using Vantor.Implementation;
using Vantor.Tools;

namespace Nerith;

/// <summary>Puts the game together: its services, actions and load phases, on top of the framework's.</summary>
/// <remarks>The tables are written at each installation, so the teardown meets the same features, whatever the backend says meanwhile.</remarks>
public class NerithVantorInstaller : CoreBaseInstaller
{
    BindingTable services, actions, loadPhases;

    /// <summary>Lists the services in the order in which they are initialised and cleaned up.</summary>
    static void ListServices(BindingTable table)
    {
        // Stories
        table.Service<IStorySequenceService, IPlotPointService, StorySequenceService>();
        table.Shared<IPlotPointDataProvider, PlotPointDataProvider>(provider => provider.Cleanup());

        // Purchases
        table.Service<IPurchasingService, PurchasingService>();

        // Notifications
        table.Service<INotificationService, AndroidNotificationService>();

        // The social network
        table.Service<IFacebookService, FacebookService>();

        // The schedule of live events
        table.Service<IEventSchedulerQvNetService, EventSchedulerService>();

        // Offers, then targeted offers
        table.Service<IOfferService, OfferService>();
        table.Service<ITargetedOffersService, TargetedOfferService>();

        // Leaderboards
        table.Service<ILeaderboardQvNetService, ILeaderboardService, LeaderboardService>();

        // Rooms
        table.Service<IGeneratorService, GeneratorService>();

        // The machine
        table.Transient<IProduceShortDurationState, ProduceShortDurationState>();
        table.Service<IMemoryWatcherService, AndroidMemoryWatcherService>();

        // Cloud saves, then signing in
        if (IsOn<CloudSavesFeatureConfiguration>())
        {
            table.Service<ICloudSaveService, CloudSaveService>();
            table.Service<IUserLoginService, UserLoginService>();
        }

        // The kite
        if (IsOn<FloatingAdFeatureConfiguration>()) table.Service<IFloatingAdService, FloatingAdService>();

        // The welcome gift
        if (IsOn<WelcomeGiftFeatureConfiguration>()) table.Service<IWelcomeGiftService, WelcomeGiftService>();

        // The leaderboards' cache
        if (IsOn<LeaderboardCacheServiceConfiguration>())
            table.Service<ILeaderboardCacheService, LeaderboardCacheService.LeaderboardCacheService>();

        // Rating the game
        if (IsOn<RateUsFeatureConfiguration>()) table.Service<IRateUsService, AndroidRateUsService>();

        // Pets, then costumes
        table.Service<ICollectorService, CollectorService>();
        table.Service<ICostumeService, CostumeService>();

        // Last, when all others have asked for their patches
        table.Service<IPatchingService, PatchingService>();
    }

    static void ListActions(BindingTable table)
    {
        // The start
        table.Add<ApplicationVersionChangedOnContentInitializedAction>();
        table.Add<ApplicationVersionChangedOnAsyncLoadCompleteAction>();

        // The flow of the game
        table.Add<ChangeStageBeginStateAction>();
        table.Add<ChangeStageCompleteAction>();
        table.Add<ClaimSpecifiedGoalRewardStateAction>();
        table.Add<EpisodeTitlePanelDisplayedAction>();
        table.Add<FtuGoalCompleteAction>();
        table.Add<GoalTypePanelOpenedAction>();
        table.Add<NewGoalAttainedAction>();
        table.Add<GenericNotificationEndedStateAction>();

        // Panels
        table.Add<PanelAction>();
        table.Add<PanelManagerAction>();
        table.Add<GenericDialoguePanelAction>();

        // Stories
        table.Add<SetPlotPointPlaybackAvailabilityAction>();
        table.Add<SequenceCollectionLoadedAction>();
        table.Add<StorySequenceStartedAction>();
        table.Add<StorySequenceLoadedAction>();
        table.Add<StorySequenceQueuedAction>();
        table.Add<StorySequenceEndedAction>();
        table.Add<StorySequenceCompletedAction>();
        table.Add<StorySequenceFramePlayedAction>();
        table.Add<StorySequencesLoadedAction>();
        table.Add<StorySequencesClearedAction>();

        // The world
        table.Add<UpgradeableCurrencyVFXUpdatedAction>();
        table.Add<AutomationPanelOpenedStateAction>();
        table.Add<CollectorUICollectAction>();

        // Pets and costumes
        table.Add<SetCostumeChangedAction>();
        table.Add<LoadNewCostumeSceneAction>();

        // Header, jobs and the chapter's end
        table.Add<MiniGameCompleteAction>();

        // The store
        table.Add<IapItemPurchasedAction>();

        // Offers
        table.Add<OfferTriggeredAction>();
        table.Add<OfferPanelRequestAction>();
        table.Add<AvailableOffersUpdatedAction>();
        table.Add<GameCurrencyOfferPurchaseStateAction>();
        table.Add<ClaimOfferRewardsStateAction>();

        // Live events
        table.Add<ScheduledEventSetAction>();
        table.Add<EventsLoadedAction>();
        table.Add<EventRewardsClaimedAction>();
        table.Add<MilestoneClaimableVFXCompleteAction>();

        // Cloud saves
        if (IsOn<CloudSavesFeatureConfiguration>())
        {
            table.Add<CloudSavesDisabledAction>();
            table.Add<ShowCloudSaveDisablePopupAction>();
        }

        // Debug tools
        table.Add<DebugGrantRewardStateAction>();
    }

    /// <summary>The phases run in the lists of <see cref="NerithStartupBase"/>, whatever their order here.</summary>
    static void ListLoadPhases(BindingTable table)
    {
        table.Add<InitialiseAssetBundleManagerLoadPhase>();
        table.Add<InitialiseAssetBundleCatalogsLoadPhase>();
        table.Add<InitialiseAssetBundleEventLoadPhase>();
        if (IsOn<CloudSavesFeatureConfiguration>()) table.Add<CloudSavesLoadPhase>();
        table.Add<SerializerServiceLoadPhase>();
        table.Add<NerithLoadPlotPointDataLoadPhase>();
        table.Add<NerithInjectComponentsLoadPhase>();
        table.Add<NerithInitializeLoadingPanelLoadPhase>();
        table.Add<InitializeNerithContentViewLoadPhase>();
        table.Add<NerithAppTrackingLoadPhase>();
        table.Add<CleanupNerithContentViewLoadPhase>();
    }

    /// <summary>A feature that is off is not bound at all: its users ask the container first.</summary>
    protected static bool IsOn<T>() where T : FeatureConfiguration => FeatureConfiguration.IsFeatureActive<T>();

    public override void Install(IContainer container)
    {
        ListServices(services = new());
        ListActions(actions = new());
        ListLoadPhases(loadPhases = new());
        base.Install(container);
        InjectUI(container);
    }

    /// <summary>Called when everything is bound and initialised, and nothing is loaded yet.</summary>
    protected virtual void InjectUI(IContainer container) { }

    public override void BindServices(IContainer container)
    {
        base.BindServices(container);
        // The save is checked with cloud saves off, too: they may have been on when the swap stopped.
        if (container.Resolve<ISerializer>() is IFileSerializer files) CloudSyncState.CheckSaveAtStart(files);
        // With cloud saves off nobody watches for progress, so each start counts as some.
        if (!IsOn<CloudSavesFeatureConfiguration>()) CloudSyncState.NoteProgress();
        services.Bind(container);
    }

    public override void BindActions(IContainer container)
    {
        base.BindActions(container);
        actions.Bind(container);
    }

    public override void BindLoadPhases(IContainer container)
    {
        base.BindLoadPhases(container);
        loadPhases.Bind(container);
    }

    public override void InitializeServices(IContainer container)
    {
        base.InitializeServices(container);
        services.Initialize(container);
    }

    public override void CleanupServices(IContainer container)
    {
        services.Cleanup(container);
        base.CleanupServices(container);
    }

    public override void UnbindLoadPhases(IContainer container)
    {
        base.UnbindLoadPhases(container);
        loadPhases.Unbind(container);
    }

    public override void UnbindServices(IContainer container)
    {
        services.Unbind(container);
        base.UnbindServices(container);
    }

    public override void UnbindActions(IContainer container)
    {
        actions.Unbind(container);
        base.UnbindActions(container);
    }
}
