using System.Reflection;
using Engine;
using Engine.Core;
using Nerith;
using Nerith.Collectors;
using Nerith.Offers;
using Nerith.Vantor.Implementation;
using Vantor.Tools;

namespace Playing;

/// <summary>The real records in the real framework, without a screen. Time passes only in <see cref="Wait"/>; nothing is kept at the end.</summary>
public sealed class Ship : IDisposable
{
    public const string GlintsTag = "shrd_tag_currency_game", NutsTag = "shrd_tag_currency_soft", Cook = "mg_worker_01";
    const string MainContent = "mg_content", LevelComplete = "LEVEL_COMPLETE";
    static readonly DateTime FirstDay = new(2026, 1, 1, 17, 0, 0, DateTimeKind.Utc);

    readonly string dataFolder = Directory.CreateTempSubdirectory("player-").FullName;
    readonly Dictionary<string, ICurrency> currencies = [];
    readonly Host host;
    readonly Captain startup;

    /// <param name="contentFolder">The game's "content", or a copy of it.</param>
    /// <param name="seed">The same seed draws the same cards.</param>
    public Ship(string contentFolder, int seed)
    {
        ContentFolder = contentFolder;
        host = new Host(new HostOptions
        {
            PreparesArt = false,
            ContentFolder = contentFolder, DataFolder = dataFolder,
            Assemblies = [typeof(Startup).Assembly, typeof(Ship).Assembly], RecordAssemblies = [typeof(NerithEntitiesDatabase).Assembly, typeof(Platform.LiveEventPlan).Assembly],
        });
        var node = new SceneObject("ship");
        node.Add<EngineEventListener>();
        startup = node.Add<Captain>();
        startup.Chances = new SeededRandom(seed);
        startup.Board(new Hold(node.Add<Crew>()));
    }

    /// <summary>Seconds since the first start.</summary>
    public static double Now => Clock.RealNow;

    public string ContentFolder { get; }
    public IStandardContent Content => Get<IStandardContent>(Get<IUserSavedData>().contentInstanceId);
    public IStage Stage => Content.currentStage!;
    /// <summary>The chapter and its open jobs, to tell where a player is stuck.</summary>
    public string Whereabouts => $"{Stage.staticDataId}, at {string.Join(", ", Stage.activeGoals.OfType<IGoal>().Select(job => job.staticDataId))}";
    public bool IsOut => Content is IEventContent;
    /// <summary>On an outing, these two are the currencies that stand in for Glints and Nuts.</summary>
    public ICurrency Glints => Currency(GlintsTag);
    public ICurrency Nuts => Currency(NutsTag);

    public T Get<T>() where T : class => startup.Container.Resolve<T>();
    public T Get<T>(string id) where T : class => startup.Container.Resolve<T>(id)!;
    public T[] All<T>() where T : class, IEntity => Get<IEntityResolver>().ResolveAll<T>();
    /// <summary>The one currency of the present content with that tag.</summary>
    public ICurrency Currency(string tag) =>
        currencies.GetValueOrDefault(tag) ?? (currencies[tag] = All<ICurrency>().First(currency => currency.currencyData.tagIds.Contains(tag)));

    /// <summary>Lets time pass. More than ten seconds at once count as a time away.</summary>
    public void Wait(double seconds) => host.Frame(seconds);

    /// <summary>Goes to another content: an outing, or back to the ship.</summary>
    public void GoTo(string contentInstanceId)
    {
        startup.SwitchContent(contentInstanceId);
        currencies.Clear();
    }

    public void Gain(ICurrency currency, double amount) => Get<ICurrencyService>().AddCurrencyAmount(currency.instanceId, amount, new AnalyticsContext());

    /// <summary>The answer that the backend would give for a feature.</summary>
    public T Settings<T>(string key) where T : class => RecordJson.Read<T>(File.ReadAllText(Path.Combine(ContentFolder, "backend", "configurations", key + ".json")))!;

    /// <summary>Ends the chapter with a score of the tapping game, and begins the next.</summary>
    public void CastOff(double score)
    {
        var index = Content.currentStageIndex;
        Content.BeginAscension();
        Content.EndAscension(score);
        Preferences.SetInt(LevelComplete, index + 1);
        startup.SwitchStage();
        currencies.Clear();
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(dataFolder, recursive: true);
    }

    sealed class Hold(IInstaller crew) : Context
    {
        public override IContainer container { get; } = new Container();
        public override IInstaller installer => crew;
    }

    /// <summary>Answers no to everything.</summary>
    public class EmptyCalendar : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => targetMethod!.ReturnType == typeof(bool) ? false : null;
    }

    sealed class SeededRandom(int seed) : RandomService
    {
        readonly Random seeds = new(seed);

        public override int GetRandomSeed() => seeds.Next();
    }

    sealed class Pets : CollectorService
    {
        protected override bool HasPets => true;
    }

    sealed class Crew : StandardMonoInstaller
    {
        public override void BindServices(IContainer container)
        {
            container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
            base.BindServices(container);
            container.Bind<IGeneratorService>().To<GeneratorService>().AsSingleton().Conclude();
            container.Unbind<IRandomService>();
            container.Bind<IRandomService>().ToInstance(Get<Captain>()!.Chances).AsSingleton().Conclude();
            // An offer's payment asks it for the sake of a report.
            container.Bind<IEventSchedulerQvNetService>().ToInstance(DispatchProxy.Create<IEventSchedulerQvNetService, EmptyCalendar>()).AsSingleton().Conclude();
            container.Unbind<ISerializer>();
            container.Bind<ISerializer>().ToInstance(new DummySerializer()).AsSingleton().Conclude();
        }

        public override void InitializeServices(IContainer container)
        {
            base.InitializeServices(container);
            var pets = new Pets();
            pets.Inject(container);
            pets.Initialize();
            // In the game, the store's screen and services with panels load these. Items for money are left out.
            Keep<ICrateStorePurchase, ICrateStorePurchaseData>(container);
            Keep<ICurrencyStorePurchase, ICurrencyStorePurchaseData>(container);
            Keep<IUpgradeableStorePurchase, IUpgradeableStorePurchaseData>(container);
            Keep<IUpgradeableCurrencyPool, IUpgradeableCurrencyPoolData>(container);
            Keep<IOfferCondition, IOfferConditionData>(container);
            Keep<IOffer, IGameCurrencyOfferData>(container);
        }

        /// <summary>An entity for each such record, for as long as the record is loaded.</summary>
        static void Keep<TEntity, TData>(IContainer container) where TEntity : class, IEntity where TData : class, IEntityData
        {
            var (bus, loader, entities) = (container.Resolve<IActionService>(), container.Resolve<IEntityLoaderService>(), container.Resolve<IEntityResolver>());
            bus.Subscribe<StaticDataAddedAction>(added => loader.LoadEntities<TEntity, TData>(added.GetIds<TData>()));
            bus.Subscribe<StaticDataRemovedAction>(removed => loader.UnloadEntities(entities.ResolveAll<TEntity>(removed.GetIds<TData>()).OfType<TEntity>().ToArray()));
        }

        public override void BindActions(IContainer container)
        {
            container.Bind<AdvanceStageXXOnAscension>().AsSingleton().Conclude();
            container.Bind<ContentPostInitializedAction>().AsSingleton().Conclude();
            container.Bind<OfferTriggeredAction>().AsSingleton().Conclude();
            container.Bind<ClaimOfferRewardsStateAction>().AsSingleton().Conclude();
            container.Bind<GameCurrencyOfferPurchaseStateAction>().AsSingleton().Conclude();
            base.BindActions(container);
        }
    }

    sealed class Captain : Startup
    {
        readonly SimpleEntitiesDatabase[] databases = Assets.LoadAll<SimpleEntitiesDatabase>("records");
        IContext hold = null!;

        public RandomService Chances = new();
        public IContainer Container => hold.container;
        public override string mainGameContentId => MainContent;
        public override List<string> contentIds => [.. databases.Select(d => d.contentDataAsset?.id).OfType<string>()];
        protected override IContext context => hold;

        public void Board(IContext context)
        {
            hold = context;
            StartGame();
        }

        protected override void SetInitializationLoadPhases()
        {
            var clock = Container.Resolve<ITimerService>();
            clock.InitializeServerTime(FirstDay.AddSeconds(Clock.RealNow), Clock.RealNow);
            clock.ForceUpdateServerTime();
            base.SetInitializationLoadPhases();
        }

        protected override IStaticData[] GetGlobalData() => DataOf(null);
        protected override IStaticData[] GetContentData(string contentId) => DataOf(contentId);

        IStaticData[] DataOf(string? contentId) => [.. databases.Where(d => d.contentDataAsset?.id == contentId).SelectMany(d => d.staticData)];
    }
}
