/*
 * Registers the framework's services, support objects, actions and load phases in a container,
 * then resolves and initialises the services; uninstalling goes through the same tables to clean
 * up and unbind. The work is cut into public virtual steps, so a subclass can extend one of them,
 * as StandardInstaller does, and another installer can call them one by one, as VnMonoInstaller
 * does. Whoever calls the steps must keep their order: binding before initialising, cleaning up
 * before unbinding. A service, phase or action needs only its entry in a table, but a support
 * object needs both a binding in BindServices and an entry in Support.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Binds all of the framework, starts its services in order, and takes everything back.</summary>
public class VnInstaller : Installer, IVnInstaller
{
    /// <summary>Below the data folder; holds every save folder.</summary>
    public const string DEFAULT_GAMESAVE_FOLDER = "_gamesave";
    /// <summary>
    /// Handed to the constructor of the one UserSavedData that BindServices makes.
    /// </summary>
    public const string USER_SAVED_DATA = "user_saved_data";
    public const string SERIALIZED_DATA_CACHE = "serialized_data_cache";

    /// <summary>In the order in which they are initialised and cleaned up.</summary>
    static readonly (Type Contract, Type Class)[] Services =
    [
        (typeof(ActivityTrackingService), typeof(ActivityTrackingService)),
        (typeof(IActionService), typeof(ActionService)),
        (typeof(ICurrencyService), typeof(CurrencyService)),
        (typeof(IDataLoaderService), typeof(DataLoaderService)),
        (typeof(IEconomyService), typeof(EconomyService)),
        (typeof(IEntityLoaderService), typeof(EntityLoaderService)),
        (typeof(IEventService), typeof(EventService)),
        (typeof(IModifierService), typeof(ModifierService)),
        (typeof(IProjectionService), typeof(ProjectionService)),
        (typeof(IRandomService), typeof(RandomService)),
        (typeof(IRewardService), typeof(RewardService)),
        (typeof(ITagService), typeof(TagService)),
        (typeof(ITimerService), typeof(TimerService)),
        (typeof(ITrackService), typeof(TrackService)),
        (typeof(ITradeService), typeof(TradeService)),
        (typeof(SerializationService), typeof(SerializationService))
    ];

    /// <summary>Objects that the services need beside each other.</summary>
    static readonly Type[] Support =
    [
        typeof(IModifierCache), typeof(IPriorityLogger), typeof(ISerializer), typeof(IModifierFormulaParser), typeof(IUserSavedData),
        typeof(SerializedDataCache), typeof(IActionResolver), typeof(IEntityResolver), typeof(IDataResolver), typeof(IProjectionCalculator),
        typeof(IAutoCollectState), typeof(IProduceState), typeof(IWaitToBuyState), typeof(IWaitToCollectState)
    ];

    /// <summary>
    /// The order here is that of binding and unbinding only; nothing in this class runs a phase.
    /// Each is a singleton, so what a caller sets on a phase through its contract is still there
    /// when the phase is loaded through that contract.
    /// </summary>
    static readonly (Type Contract, Type Class)[] LoadPhases =
    [
        (typeof(IInitializeUserLoadPhase), typeof(InitializeUserLoadPhase)),
        (typeof(ILoadGlobalDataLoadPhase), typeof(LoadGlobalDataLoadPhase)),
        (typeof(IClearGlobalDataLoadPhase), typeof(ClearGlobalDataLoadPhase)),
        (typeof(ILoadContentLoadPhase), typeof(LoadContentLoadPhase)),
        (typeof(IClearContentLoadPhase), typeof(ClearContentLoadPhase)),
        (typeof(ILoadContentDataLoadPhase), typeof(LoadContentDataLoadPhase)),
        (typeof(IClearContentDataLoadPhase), typeof(ClearContentDataLoadPhase)),
        (typeof(IProcessEventsSavedDataLoadPhase), typeof(ProcessEventsSavedDataLoadPhase)),
        (typeof(IAdvanceStageLoadPhase), typeof(AdvanceStageLoadPhase)),
        (typeof(ISetContentIdLoadPhase), typeof(SetContentIdLoadPhase)),
        (typeof(IClearContentIdLoadPhase), typeof(ClearContentIdLoadPhase))
    ];

    /// <summary>
    /// Each class is bound under its own type, without a contract. Both BindActions and
    /// UnbindActions read this table, so an action added here is also taken back. The two actions
    /// of StandardInstaller are not in it and are handled there by name.
    /// </summary>
    static readonly Type[] Actions =
    [
        typeof(AdvanceStageStateAction), typeof(AscensionCompleteStateAction), typeof(AutomateGeneratorStateAction),
        typeof(BuyCollectorStateAction), typeof(BuyGeneratorStateAction), typeof(ClaimGoalStateAction),
        typeof(ClaimMilestoneTrackRewardsStateAction), typeof(ClaimTimedRewardStateAction), typeof(ClaimTimedTrackRewardsStateAction),
        typeof(ClaimTrackGoalStateAction), typeof(ClaimEventRewardsStateAction), typeof(ClearContentIdStateAction),
        typeof(ClearEventsSavedDataStateAction), typeof(CollectFromCollectorStateAction), typeof(CollectFromGeneratorStateAction),
        typeof(CompleteMilestoneTrackStateAction), typeof(ProgressTrackStateAction), typeof(CreateGoalStateAction),
        typeof(EventEndedStateAction), typeof(EventStartedStateAction), typeof(GeneratorUnitTargetHitStateAction),
        typeof(IncrementGeneratorUnitStateAction), typeof(LogLastActiveTimeStateAction), typeof(MakeExchangeStateAction),
        typeof(NewContentStateAction), typeof(NewStageStateAction), typeof(NewUserStateAction), typeof(ProgressGoalStateAction),
        typeof(ProgressMilestoneStateAction), typeof(ResetEntitySavedDataStateAction), typeof(SetAvailableCurrenciesStateAction),
        typeof(SetContentStateAction), typeof(SetEventEndTimeStateAction), typeof(SetGoalProgressStateAction),
        typeof(SetMilestoneProgressStateAction), typeof(SetMilestoneCompletionInfoStateAction), typeof(TimedRewardInitializeStateAction),
        typeof(ToggleBoostStateAction), typeof(ToggleMilestoneStateAction), typeof(ToggleTimedActivatableStateAction),
        typeof(ToggleTimedBoostStateAction), typeof(ToggleTrackStateAction), typeof(ToggleAvailableStateAction), typeof(UpgradeCurrencyStateAction),

        typeof(AscensionAvailableAction), typeof(AscensionStartAction), typeof(AsyncLoadProgressAction), typeof(AsyncLoadCompleteAction),
        typeof(ClearContentAction), typeof(CollectorInitializedAction), typeof(CollectorPayoutChangedAction),
        typeof(CollectorSpeedChangedAction), typeof(CollectorStateChangedAction), typeof(ContentInitializedAction),
        typeof(CurrencyAvailableAction), typeof(CurrencyChangedAction), typeof(CurrencyObtainedAction), typeof(EntityAddedAction),
        typeof(EntityInitializedAction), typeof(EntityRemovedAction), typeof(GeneratorInitializedAction),
        typeof(GeneratorPayoutChangedAction), typeof(GeneratorSpeedChangedAction), typeof(GeneratorStateChangedAction),
        typeof(GeneratorModifierIndexChangedAction), typeof(GoalActivatedAction), typeof(VantorInitializedAction),
        typeof(MilestoneClaimableAction), typeof(ModifierRegisteredAction), typeof(ModifierUnregisteredAction),
        typeof(ModifierIndexChangedAction), typeof(ModifierToggledAction), typeof(OfflineProgressStartAction),
        typeof(OfflineProgressEndAction), typeof(PostSerializationAction), typeof(PreClearContentAction), typeof(PreSerializationAction),
        typeof(RewardGrantedAction), typeof(StageGoalSlotCompletedAction), typeof(StageInitializedAction), typeof(StaticDataAddedAction),
        typeof(StaticDataRemovedAction), typeof(TimedActivatableEndedAction), typeof(TimedRewardAvailableAction),
        typeof(TimedRewardStartAction), typeof(TrackCompletedAction), typeof(TradeAcceptedAction), typeof(TradeDeclinedAction),
        typeof(EngineFixedUpdatedAction), typeof(EngineLateUpdatedAction), typeof(EnginePausedAction), typeof(EngineTerminatedAction),
        typeof(EngineUpdatedAction)
    ];

    /// <summary>
    /// Binds everything before the first service is initialised, because initialising resolves
    /// services, and these may ask the container for support objects, actions or each other.
    /// </summary>
    public override void Install(IContainer container)
    {
        // Comes first so that VantorLog already has its logger when the later steps run.
        BindLogger(container);
        BindServices(container);
        BindActions(container);
        BindLoadPhases(container);
        InitializeServices(container);
    }

    /// <summary>
    /// Cleaning up has to come first: it resolves every service once more, which works only while
    /// the bindings stand. The logger has no step of its own here, as its binding goes with the
    /// support objects in UnbindServices.
    /// </summary>
    public override void Uninstall(IContainer container)
    {
        CleanupServices(container);
        UnbindLoadPhases(container);
        UnbindServices(container);
        UnbindActions(container);
    }

    /// <summary>
    /// Gives one and the same logger to the static VantorLog and to the container, so both ways of
    /// logging end in one object. CleanupServices ends the first use and UnbindServices the second.
    /// </summary>
    public virtual void BindLogger(IContainer container)
    {
        var logger = new ExceptionLogger();
        VantorLog.RegisterLogger(logger);
        container.Bind<IPriorityLogger>().ToInstance(logger).AsSingleton().Conclude();
    }

    public virtual void BindLoadPhases(IContainer container) => Bind(container, LoadPhases);

    /// <summary>
    /// Every contract bound by hand here must also stand in Support, or UnbindServices leaves it in
    /// the container.
    /// </summary>
    public virtual void BindServices(IContainer container)
    {
        container.Bind<IUserSavedData>().ToInstance(new UserSavedData(USER_SAVED_DATA)).AsSingleton().Conclude();
        container.Bind<SerializedDataCache>().ToInstance(new SerializedDataCache(SERIALIZED_DATA_CACHE)).AsSingleton().Conclude();
        container.Bind<IModifierCache>().To<ModifierCache>().AsSingleton().Conclude();
        container.Bind<IActionResolver>().To<ActionResolver>().AsSingleton().Conclude();
        container.Bind<IEntityResolver>().To<EntityResolver>().AsSingleton().Conclude();
        container.Bind<IDataResolver>().To<DataResolver>().AsSingleton().Conclude();
        // Made by a method, on the plain data folder. VnMonoInstaller unbinds this one directly
        // after this step and binds a serializer on its own save folder in its place.
        container.Bind<ISerializer>().FromMethod<ISerializer>(() => new SimpleJsonSerializer(App.DataFolder)).AsSingleton().Conclude();
        container.Bind<IProjectionCalculator>().To<ProjectionCalculator>().AsSingleton().Conclude();
        // This and the four states below are transient: each resolve gives a new object, so those
        // who ask do not share what it holds.
        container.Bind<IModifierFormulaParser>().To<ModifierFormulaParser>().AsTransient().Conclude();
        container.Bind<IAutoCollectState>().To<AutoCollectState>().AsTransient().Conclude();
        container.Bind<IProduceState>().To<ProduceState>().AsTransient().Conclude();
        container.Bind<IWaitToBuyState>().To<WaitToBuyState>().AsTransient().Conclude();
        container.Bind<IWaitToCollectState>().To<WaitToCollectState>().AsTransient().Conclude();
        Bind(container, Services);
    }

    /// <summary>
    /// Takes types known only at run time, which the generic Bind cannot. The provider creates the
    /// class and AsSingleton keeps the result: the row (IEventService, EventService) makes each
    /// resolve of IEventService give the same EventService. Where contract and class are equal, as
    /// for SerializationService, the service is asked for by its class.
    /// </summary>
    static void Bind(IContainer container, (Type Contract, Type Class)[] singletons)
    {
        foreach (var (contract, type) in singletons)
            container.Bind(contract).FromProvider(new TransientProvider(contract, type)).AsSingleton().Conclude();
    }

    /// <summary>Binds one pooled instance of each type of action.</summary>
    public virtual void BindActions(IContainer container)
    {
        // No target is named, so the type stands for itself.
        foreach (var action in Actions) container.Bind(action).AsSingleton().Conclude();
    }

    /// <summary>
    /// Follows the table from top to bottom, so a service's Initialize can count on the services
    /// above it being initialised, but not on those below. Every class in the table has to
    /// implement IService, or the cast throws. An exception ends the loop and leaves the later
    /// services uninitialised.
    /// </summary>
    public virtual void InitializeServices(IContainer container)
    {
        foreach (var (service, _) in Services) ((IService)container.Resolve(service)!).Initialize();
    }

    /// <summary>
    /// Runs in the same order as InitializeServices, not in reverse: a service is cleaned up when
    /// those above it already are. SerializationService, the last row, therefore comes after all
    /// the others.
    /// </summary>
    public virtual void CleanupServices(IContainer container)
    {
        foreach (var (service, _) in Services) ((IService)container.Resolve(service)!).Cleanup();
        // Left until the end so that the services can still log while they clean up.
        VantorLog.Cleanup();
    }

    /// <summary>
    /// Only the contract is needed to unbind, since the class was never a key of its own.
    /// </summary>
    public virtual void UnbindLoadPhases(IContainer container) => Unbind(container, LoadPhases.Select(phase => phase.Contract));

    /// <summary>
    /// Support holds what BindServices binds by hand and also the logger from BindLogger, so this
    /// step takes back the work of two. It must not run before CleanupServices, which still
    /// resolves the services.
    /// </summary>
    public virtual void UnbindServices(IContainer container)
    {
        Unbind(container, Support);
        Unbind(container, Services.Select(service => service.Contract));
    }

    public virtual void UnbindActions(IContainer container) => Unbind(container, Actions);

    /// <summary>
    /// Goes by contract alone, so a binding that was replaced in the meantime, such as the
    /// serializer's, is removed like the first one.
    /// </summary>
    static void Unbind(IContainer container, IEnumerable<Type> types)
    {
        foreach (var type in types) container.Unbind(type);
    }
}

/// <summary>Adds what the main game's content needs.</summary>
public class StandardInstaller : VnInstaller
{
    /// <summary>
    /// The base goes first here and last in UnbindServices, so the addition is put on top and taken
    /// off first. It is bound with neither AsSingleton nor AsTransient, which leaves its lifetime
    /// to the container's default.
    /// </summary>
    public override void BindServices(IContainer container)
    {
        base.BindServices(container);
        container.Bind<IStandardContentFeatures>().To<StandardContentFeatures>().Conclude();
    }

    /// <summary>
    /// These two actions are missing from the Actions table, so each one added here needs its own
    /// line in UnbindActions as well.
    /// </summary>
    public override void BindActions(IContainer container)
    {
        base.BindActions(container);
        container.Bind<TimerTrunkUnlockedStateAction>().AsSingleton().Conclude();
        container.Bind<ToggleActiveTradeStateAction>().AsSingleton().Conclude();
    }

    /// <summary>
    /// Removes only what BindServices of this class added, then leaves the rest to the base.
    /// </summary>
    public override void UnbindServices(IContainer container)
    {
        container.Unbind<IStandardContentFeatures>();
        base.UnbindServices(container);
    }

    /// <summary>
    /// Mirrors BindActions: the two extra actions by name, then the whole table through the base.
    /// </summary>
    public override void UnbindActions(IContainer container)
    {
        container.Unbind<TimerTrunkUnlockedStateAction>();
        container.Unbind<ToggleActiveTradeStateAction>();
        base.UnbindActions(container);
    }
}
