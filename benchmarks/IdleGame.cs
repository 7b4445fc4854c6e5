/*
 * Sets up the game's services without a window, so that Replay can time the return from a long
 * absence. The constructor installs the services, sets the clock, loads the records and only then
 * buys and automates the rooms, as each step needs the one before. GoAway and ComeBack belong
 * together: the first notes the departure and moves the clock, the second works out what happened
 * meanwhile.
 */
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Benchmarks;

/// <summary>Twenty automated rooms on a clock that only the benchmark moves.</summary>
sealed class IdleGame : StandardInstaller, IDisposable
{
    const string Money = "money";
    public const int Rooms = 20;

    readonly string folder = TemporaryFolder.Create();
    readonly Container container = new();
    readonly HandClock clock = new();

    public IdleGame()
    {
        Install(container);
        clock.InitializeServerTime(new DateTime(2031, 1, 1), 0);
        clock.ForceUpdateServerTime();
        Get<IUserSavedData>().contentInstanceId = "content";
        Get<IDataLoaderService>().LoadData([.. Records()]);
        Get<ICurrencyService>().SetCurrencyAmount(Money, 1e12, null);
        Generators = Get<IEntityLoaderService>().LoadAllEntities<IGeneratorEntity, IGeneratorEntityData>();
        Boosts = Get<IEntityLoaderService>().LoadAllEntities<ITimedBoost, ITimedBoostData>();
        foreach (var generator in Generators)
        {
            generator.Buy();
            // Replay's check counts on these 30 units: at 5 each, a room earns at least 150 in 20
            // seconds.
            generator.IncrementGeneratorUnit(30);
            generator.Automate();
        }
    }

    public IGeneratorEntity[] Generators { get; }
    public ITimedBoost[] Boosts { get; }
    public double Earned => Get<ICurrencyService>().GetCurrencyAmount(Money);
    public T Get<T>() where T : class => container.Resolve<T>();

    /// <summary>Leaves the game for a while; nothing happens until it comes back.</summary>
    public void GoAway(double seconds)
    {
        // Has to come before the clock moves, or the departure would be noted at the time of
        // return.
        Get<IActionService>().Dispatch<LogLastActiveTimeStateAction>();
        clock.Seconds += seconds;
    }

    public void ComeBack()
    {
        Get<ActivityTrackingService>().EvaluateOfflineActivity();
        clock.ForceUpdateServerTime();
        clock.SetGameTimestamp(clock.gameTimestamp);
    }

    public override void BindServices(IContainer container)
    {
        container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
        container.Bind<IEngineEventListener>().ToInstance(new EngineEventListener()).AsSingleton().Conclude();
        base.BindServices(container);
        // The base class has bound its own timer, which must go before the hand-moved one can take
        // its place; the serializer is replaced likewise, to keep to the temporary folder.
        container.Unbind<ITimerService>();
        container.Bind<ITimerService>().ToInstance(clock).AsSingleton().Conclude();
        container.Unbind<ISerializer>();
        container.Bind<ISerializer>().ToInstance(new SimpleJsonSerializer(folder)).AsSingleton().Conclude();
    }

    static IEnumerable<IStaticData> Records()
    {
        yield return new CurrencyData(Money, null, false, 1);
        yield return new ModifierGroupData("payout", ModifierGroupOperation.MULTIPLY);
        yield return new GeneratorPayoutModifierFormulaData("f_payout", "base * payout");
        // The numbers reach 3000 at most, below the 3600 seconds of Replay's shorter absence,
        // after which no boost may be active.
        for (var i = 1; i <= 5; i++)
            yield return new TimedBoostData($"boost{i}", [new ModifierData(true, "", "payout", 2)], false, i * 600, 3000);
        for (var i = 0; i < Rooms; i++)
        {
            // Records refer to one another by id, so the spellings must agree.
            yield return new GeneratorData($"room{i}");
            yield return new GeneratorBalanceData($"room{i}_balance", 50, Money, [], 200, Money, [], 5, Money, 10, Money, 1.05, 1 + i);
            yield return new GeneratorUnitTargetData($"room{i}_target", 25, "");
            yield return new GeneratorUnitTargetSequenceData($"room{i}_targets", $"room{i}_target");
            yield return new GeneratorEntityData($"room{i}_entity", false, $"room{i}", $"room{i}_balance", $"room{i}_targets");
        }
    }

    public void Dispose() => Uninstall(container);

    sealed class HandClock : TimerService
    {
        /// <summary>
        /// Stands still except when GoAway adds to it.
        /// </summary>
        public double Seconds;
        protected override double realTime => Seconds;
    }
}
