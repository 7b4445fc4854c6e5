using Engine;
using Engine.Core;
using Vantor.Tools;

namespace Playing;

/// <summary>The real records in the real framework, without a screen. Time passes only in <see cref="Wait"/>; nothing is kept at the end.</summary>
public sealed class Ship : IDisposable
{
    const string MainContent = "mg_content", LevelComplete = "LEVEL_COMPLETE";
    static readonly DateTime FirstDay = new(2026, 1, 1, 17, 0, 0, DateTimeKind.Utc);

    readonly string dataFolder = Directory.CreateTempSubdirectory("player-").FullName;
    readonly Host host;
    readonly Captain startup;

    /// <param name="contentFolder">The game's "content", or a copy of it.</param>
    /// <param name="seed">The same seed draws the same cards.</param>
    public Ship(string contentFolder, int seed)
    {
        host = new Host(new HostOptions
        {
            ContentFolder = contentFolder, DataFolder = dataFolder,
            Assemblies = [typeof(Startup).Assembly], RecordAssemblies = [typeof(Nerith.NerithEntitiesDatabase).Assembly],
        });
        var node = new SceneObject("ship");
        node.Add<EngineEventListener>();
        startup = node.Add<Captain>();
        startup.Chances = new SeededRandom(seed);
        startup.Board(new Hold(node.Add<Crew>()));
    }

    /// <summary>Seconds since the first start.</summary>
    public static double Now => Clock.RealNow;

    public IStandardContent Content => Get<IStandardContent>(Get<IUserSavedData>().contentInstanceId);
    public IStage Stage => Content.currentStage!;

    public T Get<T>() where T : class => startup.Container.Resolve<T>();
    public T Get<T>(string id) where T : class => startup.Container.Resolve<T>(id)!;
    public T[] All<T>() where T : class, IEntity => Get<IEntityResolver>().ResolveAll<T>();
    /// <summary>The one currency of the present content with that tag.</summary>
    public ICurrency Currency(string tag) => All<ICurrency>().First(c => c.currencyData.tagIds.Contains(tag));

    /// <summary>More than ten seconds at once are a time away.</summary>
    public void Wait(double seconds) => host.Frame(seconds);

    /// <summary>Into an outing and back.</summary>
    public void GoTo(string contentInstanceId) => startup.SwitchContent(contentInstanceId);

    /// <summary>What the store will do: takes the price and grants the reward.</summary>
    public CurrencyAmount[] Buy(string rewardId, string currency, double price)
    {
        var bus = Get<IActionService>();
        var action = bus.Get<BuyRewardStateAction>();
        action.Initialize(rewardId, currency, price);
        CurrencyAmount[] bought = [];
        void Note(BuyRewardStateAction done) => bought = done.payoutResults ?? [];
        bus.Subscribe<BuyRewardStateAction>(Note);
        bus.Dispatch(action);
        bus.Unsubscribe<BuyRewardStateAction>(Note);
        return bought;
    }

    /// <summary>Ends the chapter with a score of the tapping game, and begins the next.</summary>
    public void CastOff(double score)
    {
        var index = Content.currentStageIndex;
        Content.BeginAscension();
        Content.EndAscension(score);
        Preferences.SetInt(LevelComplete, index + 1);
        startup.SwitchStage();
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

    sealed class SeededRandom(int seed) : RandomService
    {
        readonly Random seeds = new(seed);

        public override int GetRandomSeed() => seeds.Next();
    }

    sealed class Crew : StandardMonoInstaller
    {
        public override void BindServices(IContainer container)
        {
            container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
            base.BindServices(container);
            container.Unbind<IRandomService>();
            container.Bind<IRandomService>().ToInstance(Get<Captain>()!.Chances).AsSingleton().Conclude();
            container.Unbind<ISerializer>();
            container.Bind<ISerializer>().ToInstance(new DummySerializer()).AsSingleton().Conclude();
        }

        public override void BindActions(IContainer container)
        {
            container.Bind<AdvanceStageXXOnAscension>().AsSingleton().Conclude();
            container.Bind<ContentPostInitializedAction>().AsSingleton().Conclude();
            container.Bind<BuyRewardStateAction>().AsSingleton().Conclude();
            base.BindActions(container);
        }
    }

    sealed class Captain : Startup
    {
        readonly SimpleEntitiesDatabase[] databases = Assets.LoadAll<SimpleEntitiesDatabase>("records");
        IContext hold;

        public RandomService Chances;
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

/// <summary>Takes a price and grants a reward.</summary>
public sealed class BuyRewardStateAction : GrantRewardStateAction
{
    string rewardId = "", currencyId = "";
    double price;

    public void Initialize(string reward, string currency, double amount) => (rewardId, currencyId, price) = (reward, currency, amount);

    public override void Apply()
    {
        var context = new AnalyticsContext();
        _currencyService.RemoveCurrencyAmount(currencyId, price, context);
        GrantRewards([rewardId], _randomService.GetRandomSeed(), context);
    }
}
