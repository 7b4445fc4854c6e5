using Engine;
using Engine.Core;
using Tests.Kernel;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;
using Xunit.Sdk;
using Xunit.v3;

// Only one host can live at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]

namespace Tests;

/// <summary>
/// The small ship, played without a screen: the real services and start-up on a disk and a time that the test holds.
/// </summary>
sealed class TestGame : IDisposable
{
    const string LevelComplete = "LEVEL_COMPLETE";
    static readonly DateTime Epoch = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    readonly string folder = Directory.CreateTempSubdirectory("ship-").FullName;
    readonly Host host;
    readonly ISerializer? givenStore;
    SceneObject node;
    GameStartup startup;

    /// <param name="store">Takes the place of a store on the disk.</param>
    /// <param name="dataFolder">Keeps the engine's settings beyond the end of this game.</param>
    public TestGame(SimulatedDisk? disk = null, ISerializer? store = null, string? dataFolder = null)
    {
        host = new Host(new HostOptions { ContentFolder = folder, DataFolder = dataFolder ?? folder, Assemblies = [] });
        givenStore = store;
        Start(disk ?? new SimulatedDisk());
    }

    public SimulatedDisk Disk { get; private set; }
    /// <summary>Further records of the main game, from the next start on.</summary>
    public IStaticData[] MoreContent { get; set; } = [];
    public IContainer Container => startup.Context.container;
    public IContent Content => Get<IContent>(Get<IUserSavedData>().contentInstanceId);
    public IStage Stage => Content.currentStage!;
    public IEventSettings Event => Get<IEventSettings>(SmallShip.EventSettings);
    public long Now => Get<ITimerService>().gameTimestamp;

    public T Get<T>() where T : class => Container.Resolve<T>();
    public T Get<T>(string id) where T : class => Container.Resolve<T>(id)!;
    /// <summary>Adds records and gives the entity of the first of them.</summary>
    public T Load<T>(params IStaticData[] data) where T : class, IEntity
    {
        Get<IDataLoaderService>().LoadData(data);
        return Get<IEntityLoaderService>().LoadEntity<T, IEntityData>(data[0].id)!;
    }

    public double Balance(string currency) => Get<ICurrencyService>().GetCurrencyAmount(currency);
    public void Gain(string currency, double amount) => Get<ICurrencyService>().AddCurrencyAmount(currency, amount, null);
    public void SwitchContent(string id) => startup.SwitchContent(id);
    public void Reset(bool resetUser) => startup.ResetGame(resetUser);

    /// <summary>All that the player owns and has reached, as one text.</summary>
    public string Progress => $"{Content.instanceId} {Content.currentStageId} goals {string.Join(' ', Stage.stageSavedData.activeGoalIndices)} " +
        $"rooms {string.Join(' ', Stage.generatorEntities.Select(room => room.generatorEntitySavedData.generatorUnit))} " +
        $"marks {Balance(SmallShip.Marks)} hard {Balance(SmallShip.Hard)}";

    /// <summary>The progress in the last pass that reached the disk.</summary>
    public string LastSaved { get; private set; } = "";

    /// <summary>The disk as a power cut would leave it now.</summary>
    public SimulatedDisk KilledDisk()
    {
        Get<ISerializer>().WaitForWrites();
        return Disk.AfterPowerCut(SimulatedDisk.Unflushed.Dropped);
    }

    /// <summary>The marks that all claims so far must have paid.</summary>
    public double MarksEarned
    {
        get
        {
            var episodes = SmallShip.Content(SmallShip.Main, startup.Episodes).OfType<StageData>().Where(stage => stage.id != StandardContent.StageXXId);
            var saved = Content.instanceId == SmallShip.Main ? Stage.stageSavedData.GetNumberOfCompletedGoals() : 0;
            var completed = Disk.GetPreference(LevelComplete) ?? 0;
            return saved + episodes.Take(completed).Sum(stage => stage.numberOfGoalsRequired * SmallShip.GoalMarks + SmallShip.AscensionMarks)
                + (Event.eventSettingsSavedData.areRewardsClaimed ? Event.GetMilestoneRewardIds(true).Length * SmallShip.MilestoneMarks : 0);
        }
    }

    /// <summary>Lets time pass at the screen.</summary>
    public void Wait(double seconds)
    {
        for (; seconds > 0; seconds -= 5)
        {
            host.Frame(Math.Min(seconds, 5));
            // Else a save that takes a moment would seem to take minutes.
            Workers.WaitForAll(TimeSpan.FromSeconds(10));
        }
    }

    /// <summary>Lets the computer sleep with the game open.</summary>
    public void Sleep(double seconds) => host.Frame(seconds);

    /// <summary>Lets time pass with the program closed.</summary>
    public void WaitAway(double seconds)
    {
        Save();
        Kill();
        host.Frame(seconds);
        Start(Disk);
    }

    public void Save()
    {
        var store = Get<ISerializer>();
        store.SerializeDirty();
        store.WaitForWrites();
    }

    /// <summary>The program ends without a word, and is started again on what the disk holds.</summary>
    /// <param name="episodes">More than before are an update.</param>
    public void KillAndRestart(SimulatedDisk? disk = null, int episodes = 3)
    {
        Kill();
        Start(disk ?? KilledDisk(), episodes);
    }

    /// <summary>A new player on an empty disk.</summary>
    public void Restart() => KillAndRestart(new SimulatedDisk());

    void Kill()
    {
        Get<ISerializer>().WaitForWrites();
        EngineObject.DestroyNow(node);
    }

    void Start(SimulatedDisk disk, int episodes = 3)
    {
        Disk = disk;
        node = new SceneObject("game");
        node.Add<EngineEventListener>();
        startup = node.Add<GameStartup>();
        startup.Context = new GameContext(node.Add<GameInstaller>());
        startup.Game = this;
        startup.Episodes = episodes;
        startup.StartGame();
        Get<IActionService>().Subscribe<AscensionCompleteStateAction>(OnAscended);
        Get<IActionService>().Subscribe<PostSerializationAction>(_ => LastSaved = Progress);
    }

    /// <summary>Acts as the game does after an ascension: it counts the episode and goes on to the next.</summary>
    void OnAscended(AscensionCompleteStateAction action)
    {
        if (action.content is StandardContent { currentStageId: not StandardContent.StageXXId } content)
            SetLevelComplete(content.currentStageIndex + 1);
        startup.SwitchStage();
        // The pass came before the new stage was loaded; it saved that stage as it begins.
        LastSaved = Progress;
    }

    void SetLevelComplete(int episodes)
    {
        Preferences.SetInt(LevelComplete, episodes);
        Disk.SetPreference(LevelComplete, episodes);
    }

    public void Dispose()
    {
        Get<ISerializer>().WaitForWrites();
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    sealed class GameContext(IInstaller gameInstaller) : Context
    {
        public override IContainer container { get; } = new Container();
        public override IInstaller installer => gameInstaller;
    }

    sealed class GameInstaller : StandardMonoInstaller
    {
        public override void BindServices(IContainer container)
        {
            container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
            base.BindServices(container);
            container.Unbind<IRandomService>();
            container.Bind<IRandomService>().To<SteadyRandom>().AsSingleton().Conclude();
            var game = Get<GameStartup>()!.Game;
            container.Unbind<ISerializer>();
            container.Bind<ISerializer>().ToInstance(game.givenStore ?? new SimpleJsonSerializer("saves", game.Disk)).AsSingleton().Conclude();
            if (game.Disk.GetPreference(LevelComplete) is { } episodes)
                Preferences.SetInt(LevelComplete, episodes);
            else
                Preferences.Delete(LevelComplete);
        }

        public override void BindActions(IContainer container)
        {
            container.Bind<AdvanceStageXXOnAscension>().AsSingleton().Conclude();
            container.Bind<ContentPostInitializedAction>().AsSingleton().Conclude();
            base.BindActions(container);
        }

        public override void UnbindServices(IContainer container)
        {
            container.Unbind<IAnalyticsService>();
            base.UnbindServices(container);
        }

        public override void UnbindActions(IContainer container)
        {
            container.Unbind<AdvanceStageXXOnAscension>();
            container.Unbind<ContentPostInitializedAction>();
            base.UnbindActions(container);
        }
    }

    /// <summary>Every run draws the same.</summary>
    sealed class SteadyRandom : RandomService
    {
        readonly Random seeds = new(1);

        public override int GetRandomSeed() => seeds.Next();
    }

    sealed class GameStartup : Startup
    {
        public TestGame Game;
        public IContext Context;
        public int Episodes;

        public override string mainGameContentId => SmallShip.Main;
        public override List<string> contentIds => [SmallShip.Main, SmallShip.Event];
        protected override IContext context => Context;

        protected override void SetInitializationLoadPhases()
        {
            var clock = Context.container.Resolve<ITimerService>();
            clock.InitializeServerTime(Epoch.AddSeconds(Clock.RealNow), Clock.RealNow);
            clock.ForceUpdateServerTime();
            base.SetInitializationLoadPhases();
        }

        protected override IStaticData[] GetGlobalData() => SmallShip.Global();
        protected override IStaticData[] GetContentData(string contentId) =>
            [.. SmallShip.Content(contentId, Episodes), .. contentId == SmallShip.Main ? Game.MoreContent : []];
    }
}
