using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Economy;

/// <summary>The economy without a screen, on a clock that only the test moves. A second one on the same folder is the next start of the program.</summary>
sealed class Workshop : IDisposable
{
    public const string Soft = "soft", Hard = "hard", Card = "card", Room = "room", Boost = "boost", Haste = "haste";

    public readonly string Folder;
    public readonly List<string> Reported = [];
    readonly Container container = new();
    readonly bool ownsFolder;
    readonly long started;
    bool closed;

    public Workshop(IEnumerable<IStaticData>? data = null, string? folder = null, long now = 1_000_000)
    {
        started = now;
        ownsFolder = folder == null;
        Folder = folder ?? Path.Combine(Path.GetTempPath(), "workshop-" + Guid.NewGuid());

        var installer = new VnInstaller();
        installer.BindServices(container);
        installer.BindActions(container);
        Bind<IEngineEventListener>(new Frames());
        Bind<IAnalyticsService>(new Reports(Reported));
        Bind<ISerializer>(new SimpleJsonSerializer(Folder));
        Bind<ITimerService>(Clock);
        // The game binds it, with the service that tells stories.
        Bind(new SequenceCollectionLoadedAction());
        Bind(new ContentPostInitializedAction());
        Clock.InitializeServerTime(TimerUtil.ToDateTime(now), 0);
        Clock.SetGameTimestamp(now);
        installer.InitializeServices(container);
        Get<IDataLoaderService>().LoadData([.. data ?? Records()]);
    }

    void Bind<T>(T instance) where T : class
    {
        container.Unbind<T>();
        container.Bind<T>().ToInstance(instance).AsSingleton().Conclude();
    }

    public TestClock Clock { get; } = new();

    public long Now
    {
        get => Clock.gameTimestamp;
        set
        {
            Clock.RealTime = (value - started) / 1000.0;
            Clock.SetGameTimestamp(value);
        }
    }

    public T Get<T>() where T : class => container.Resolve<T>();
    public T Get<T>(string id) where T : class => container.Resolve<T>(id)!;
    public ICurrency Currency(string id) => Get<ICurrency>(id);
    public T Load<T, TData>(string id) where T : class, IEntity where TData : class, IEntityData => Get<IEntityLoaderService>().LoadEntity<T, TData>(id)!;
    public GeneratorEntity Generator(string id = Room) => (GeneratorEntity)Load<IGeneratorEntity, IGeneratorEntityData>(id + "_entity");
    public ITimedBoost TimedBoost(string id) => Load<ITimedBoost, ITimedBoostData>(id);

    /// <summary>Loads a content as the start of the program does, which replays the time since it was last played.</summary>
    public void Play(string contentId, params string[] boostIds)
    {
        var bus = Get<IActionService>();
        var set = bus.Get<SetContentStateAction>();
        set.Initialize(contentId);
        bus.Dispatch(set);
        var content = Load<IContent, IContentData>(contentId);
        foreach (var id in boostIds) TimedBoost(id);
        var initialized = bus.Get<VantorInitializedAction>();
        initialized.content = content;
        bus.Dispatch(initialized);
    }

    /// <summary>Lists, as text, all actions of a type that are told from now on.</summary>
    public List<string> Hear<T>(Func<T, string> tell) where T : class, IAction
    {
        var heard = new List<string>();
        Get<IActionService>().Subscribe<T>(action => heard.Add(tell(action)));
        return heard;
    }

    public static IEnumerable<IStaticData> Records(IStaticData[]? room = null) =>
    [
        new TagData("shrd_tag_associate"), new RarityData("common", 2),
        new CurrencyData(Soft, "common", false, 0), new CurrencyData(Hard, null, false, 5),
        new ModifierGroupData("payout", ModifierGroupOperation.MULTIPLY), new ModifierGroupData("speed", ModifierGroupOperation.MULTIPLY),
        new ModifierGroupData("discount", ModifierGroupOperation.MULTIPLY),
        new GeneratorPayoutModifierFormulaData("f_payout", "base * payout"), new GeneratorSpeedModifierFormulaData("f_speed", "base / speed"),
        new GeneratorUnitCostModifierFormulaData("f_cost", "base * discount"),
        new UpgradeableCurrencyData(Card, "common", false,
            [new(new UpgradeRequirement(Soft, 100), new UpgradeRequirement(Card, 5)), new(new UpgradeRequirement(Soft, 1000)), new()],
            [new ModifierData(false, Room, "payout", 1.5, 2, 3)], 0, "shrd_tag_associate"),
        new TimedBoostData(Boost, [new ModifierData(true, "", "payout", 2)], false, 60, 180),
        new TimedBoostData(Haste, [new ModifierData(true, "", "speed", 2)], false, 60, 180),
        .. room ?? Generator(Room),
    ];

    /// <summary>Targets at 10 and 25 units; each doubles the payout.</summary>
    public static IStaticData[] Generator(string id, double payout = 5, float seconds = 10, double unitCost = 10, double ramping = 1.15, string reward = "") =>
    [
        new GeneratorData(id),
        new GeneratorBalanceData(id + "_balance", 50, Soft, [], 200, Soft, [], payout, Soft, unitCost, Soft, ramping, seconds,
            new ModifierData(false, id, "payout", 1, 2, 4)),
        new GeneratorUnitTargetData(id + "_10", 10, reward), new GeneratorUnitTargetData(id + "_25", 25, reward),
        new GeneratorUnitTargetSequenceData(id + "_targets", id + "_10", id + "_25"),
        new GeneratorEntityData(id + "_entity", false, id, id + "_balance", id + "_targets"),
    ];

    /// <summary>Ends the program in good order.</summary>
    public void Close()
    {
        if (closed) return;
        closed = true;
        Get<SerializationService>().Cleanup();
    }

    public void Dispose()
    {
        Close();
        if (ownsFolder) Directory.Delete(Folder, true);
    }

    public sealed class TestClock : TimerService
    {
        public double RealTime;
        protected override double realTime => RealTime;
    }

    sealed class Frames : IEngineEventListener
    {
        public event OnApplicationPauseHandler? OnApplicationPaused { add { } remove { } }
        public event OnUpdateHandler? OnUpdate { add { } remove { } }
    }

    sealed class Reports(List<string> reported) : IAnalyticsService
    {
        public void Inject(IResolver resolver) { }
        public void Initialize(Action<IService>? onInitialized = null) { }
        public void Cleanup() { }
        public void SendActionEvent(string name, string source, List<string>? providerFilter = null) => reported.Add(name);
        public void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter = null) =>
            reported.Add($"{eventName} {string.Join(' ', eventData.Select(pair => $"{pair.Key}={pair.Value}"))}");
        public string FormatInventoryCurrencyAmountByTag(ICurrencyService currencyService, string tag) => "";
        public string FormatInventoryUpgradeableCurrencyLevelByTag(ICurrencyService currencyService, string tag) => "";
    }
}
