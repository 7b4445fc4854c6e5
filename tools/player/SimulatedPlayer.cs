using static Playing.Diary;

namespace Playing;

/// <summary>
/// Plays like the people the game is balanced for: taps twice a second, reads the stories, buys what pays back soonest
/// and leans towards open jobs. After a long first sitting it looks in four times a day, and leaves when nothing useful
/// can be had within a minute. It never pays money and watches no advertisement.
/// </summary>
public sealed class SimulatedPlayer
{
    /// <summary>Seconds.</summary>
    const double Tap = 0.5, Pan = 1, Patience = 60, CardLook = 15, FirstSitting = 3 * 3600, Day = 86400;
    /// <summary>Share of the income that a useful purchase adds.</summary>
    const double Visible = 0.01;
    /// <summary>What helps an open job is bought as if it paid back in so many seconds.</summary>
    const double WantedPaysBack = 20;
    /// <summary>Hours after the first start, which is in the afternoon.</summary>
    static readonly double[] visits = [4.5, 14.5, 19, 24.5];

    const string Game = "shrd_tag_currency_game", Soft = "shrd_tag_currency_soft", NewestStage = StandardContent.StageXXId;
    const string AuntsParcel = "mg_crate_aunt", BrownParcel = "_crate_brown", Cook = "mg_worker_01";
    const double ParcelPrice = 40;

    /// <summary>Something to spend Glints on.</summary>
    /// <param name="Cost">Of the whole step, though it may be taken in parts.</param>
    /// <param name="Useful">Raises the income visibly, or helps an open job.</param>
    /// <param name="PaysBack">Seconds.</param>
    /// <param name="Do">Takes as much of it as one tap can; false when that is nothing.</param>
    readonly record struct Step(double Cost, bool Useful, double PaysBack, Func<bool> Do);

    readonly Ship ship;
    readonly Random chance;
    double nextLookAtCards, introductions;
    int view;
    bool away;

    public SimulatedPlayer(Ship ship, int seed)
    {
        this.ship = ship;
        chance = new Random(seed);
        var bus = ship.Get<IActionService>();
        bus.Subscribe<CurrencyChangedAction>(NoteIncome);
        bus.Subscribe<CurrencyObtainedAction>(Meet);
        bus.Subscribe<MilestoneClaimableAction>(action => Diary.Note(Kind.Pennant, action.milestone.staticDataId));
        Begin();
    }

    public Diary Diary { get; } = new();
    /// <summary>An outing has one stage, which lasts as long as the outing.</summary>
    public bool HasPlayedAll => IsOut || ship.Content.currentStageId == NewestStage;
    bool IsOut => ship.Content is IEventContent;

    /// <param name="whole">Ends at the end of the last chapter.</param>
    public void Play(double days, bool whole = false)
    {
        Sit(FirstSitting, whole);
        for (var day = 0; Ship.Now < days * Day; day++)
            foreach (var hour in visits)
            {
                if (whole && HasPlayedAll) return;
                var start = day * Day + hour * 3600 + chance.Next(1800);
                if (start >= days * Day) return;
                if (start <= Ship.Now) continue;
                away = true;
                ship.Wait(start - Ship.Now);
                away = false;
                Sit(chance.Next(7 * 60, 12 * 60), whole);
            }
    }

    void Sit(double seconds, bool whole)
    {
        Diary.Pause();
        var end = Ship.Now + seconds;
        while (Ship.Now < end && !(whole && HasPlayedAll))
        {
            if (introductions > 0)
            {
                Read(introductions);
                introductions = 0;
            }
            if (ship.Stage.CanAscend && !HasPlayedAll && !Claim())
                CastOff();
            else if (!Claim() && !Collect() && !LookAtCards() && !Spend(out var wait) && wait > Patience && (seconds < FirstSitting || HasPlayedAll))
                return;
            Pass(Tap);
        }
    }

    /// <summary>At the screen.</summary>
    void Pass(double seconds)
    {
        Diary.Current.Played += seconds;
        for (; seconds > 0; seconds -= Tap) ship.Wait(Math.Min(seconds, Tap));
    }

    void Read(double seconds)
    {
        if (seconds <= 0) return;
        Pass(seconds);
        Diary.Pause();
    }

    void Begin()
    {
        Diary.Begin(ship.Stage.staticDataId);
        Read(Reading.After($"begin {Diary.Current.Stage}"));
    }

    void CastOff()
    {
        // The two tapping games take turns, and each has a face whose level counts.
        var face = ship.Get<IUpgradeableCurrency>(ship.Content.currentStageIndex % 2 == 0 ? Cook : "mg_worker_04");
        var power = face.upgradeableCurrencyData.modifierDatas[1].GetAmount(face.level);
        Diary.End();
        Read(Reading.After($"end {Diary.Current.Stage}") + 30);
        ship.CastOff(power * chance.Next(42, 60));
        Begin();
    }

    bool Claim()
    {
        var goal = ship.Stage.activeGoals.FirstOrDefault(g => g?.canClaim == true);
        if (goal is null) return false;
        ship.Stage.ClaimGoal(goal);
        Diary.Note(Kind.Claim, $"{goal.staticDataId} ({goal.GetType().Name})");
        Read(Reading.After($"claim {goal.staticDataId}"));
        if (Claimed == 2) Read(Reading.After($"second claim in {Diary.Current.Stage}"));
        return true;
    }

    int Claimed => ship.Stage.stageSavedData.GetNumberOfCompletedGoals();
    Locks Locks => new(IsOut ? int.MaxValue : ship.Content.currentStageIndex, Claimed, ship.Stage.generatorEntities[0].IsAutomated());

    // Rooms

    static double Rate(IGeneratorEntity room) => room.IsBought() ? room.payoutAmountPerMillisecond * 1000 : 0;
    double Income => ship.Stage.generatorEntities.Sum(Rate);

    /// <summary>The best round that is finished and worth a tap.</summary>
    bool Collect()
    {
        var counts = ship.Stage.activeGoals.Any(g => g is CollectFromGeneratorTypeGoal { canClaim: false });
        var room = ship.Stage.generatorEntities.Where(r => !r.IsAutomated() && r.CanCollect()).MaxBy(r => r.payoutAmount);
        if (room is null || !counts && room.payoutAmount < Income * Tap) return false;
        GoTo(room);
        room.Collect(1);
        return true;
    }

    /// <param name="wait">Seconds until something useful can be paid.</param>
    bool Spend(out double wait)
    {
        var balance = ship.Currency(Game).Get();
        var income = Math.Max(Income, 1e-9);
        double Wait(Step step) => Math.Max(0, step.Cost - balance) / income;
        var steps = ship.Stage.generatorEntities.SelectMany(Steps).OrderBy(step => Wait(step) + step.PaysBack).ToList();
        wait = steps.Where(step => step.Useful).Select(Wait).DefaultIfEmpty(double.MaxValue).Min();
        if (wait == 0) Diary.Gain();
        // What pays back before the best one can be paid does not delay it.
        return steps.Count > 0 && (steps[0].Do() || steps.Skip(1).Any(step => step.PaysBack < Wait(steps[0]) && step.Cost <= balance && step.Do()));
    }

    IEnumerable<Step> Steps(IGeneratorEntity room)
    {
        var wanted = ship.Stage.activeGoals.Any(g => g is { canClaim: false } && Wants(g.goalData, room));
        Step To(double cost, double gain, Func<bool> act, double more = 0) =>
            new(cost, wanted || gain > Income * Visible, Math.Min((cost + more) / gain, wanted ? WantedPaysBack : double.MaxValue), act);

        if (!room.IsBought())
        {
            // A room is bought for its first mark, not for its first Echo.
            var balance = room.generatorBalanceData;
            var payout = balance.basePayoutAmount * 20;
            ship.Get<IModifierService>().ApplyModifiers<GeneratorPayoutModifierFormula>(room, ref payout, []);
            yield return To(room.costToBuy, payout * 1000 / room.duration, () => Open(room), more: 10 * balance.baseGeneratorUnitCost);
            yield break;
        }
        var units = room.generatorEntitySavedData.generatorUnit;
        var next = room.generatorUnitTargetSequence.generatorUnitTargets.FirstOrDefault(t => t.generatorUnitAmount > units)?.generatorUnitAmount ?? units + 10;
        var toMark = room.GetIncrementGeneratorUnitCost(next - units, true);
        yield return To(toMark, Rate(room) * (2.0 * next / units - 1), () => Call(room, next - units));
        var one = room.GetIncrementGeneratorUnitCost(1, true);
        yield return To(one, Rate(room) / units, () => Call(room, next - units));
        // At the screen an entrusted room only saves taps.
        if (!room.IsAutomated() && room.MeetsAutomationUnlockRequirements() && Locks.CanEntrust(room.staticDataId))
            yield return To(room.costToAutomate, Rate(room) / 4, () => Entrust(room));
    }

    /// <summary>Whether more of this room helps an open job.</summary>
    static bool Wants(IGoalData goal, IGeneratorEntity room)
    {
        var (id, units) = (room.staticDataId, room.generatorEntitySavedData.generatorUnit);
        return goal switch
        {
            BuyGeneratorTypeGoalData buy => buy.generatorId == id,
            GetGeneratorUnitsForGeneratorTypeGoalData bring => bring.generatorId == id,
            GetGeneratorUnitsForAllGeneratorsGoalData all => units < all.amount,
            AutomateGeneratorTypeGoalData entrust => entrust.generatorId == id && !room.IsAutomated(),
            AutomateGeneratorsGoalData => !room.IsAutomated(),
            _ => false,
        };
    }

    /// <summary>Two rooms are in view at a time.</summary>
    void GoTo(IGeneratorEntity room)
    {
        var place = Array.IndexOf(ship.Stage.generatorEntities, room) / 2;
        if (place == view) return;
        view = place;
        Pass(Pan);
    }

    bool Open(IGeneratorEntity room)
    {
        if (!room.CanBuy()) return false;
        GoTo(room);
        room.Buy();
        Diary.Note(Kind.Buy, room.staticDataId);
        Read(Reading.After($"open {room.staticDataId} in {Diary.Current.Stage}"));
        return true;
    }

    bool Call(IGeneratorEntity room, int most)
    {
        var units = Math.Min(room.GetMaxAffordableUnits(true, most), Locks.CanBuyByTheHandful ? most : 1);
        if (units < 1) return false;
        GoTo(room);
        var marks = room.generatorEntitySavedData.generatorUnitTargetHit;
        room.IncrementGeneratorUnit(units);
        if (room.generatorEntitySavedData.generatorUnitTargetHit > marks)
            Diary.Note(Kind.Mark, $"{room.staticDataId} has {room.generatorEntitySavedData.generatorUnit}");
        return true;
    }

    bool Entrust(IGeneratorEntity room)
    {
        if (!room.CanAutomate()) return false;
        GoTo(room);
        room.Automate();
        Diary.Note(Kind.Entrust, room.staticDataId);
        Pass(2);
        return true;
    }

    // Cards

    /// <summary>Now and then the player opens the screens behind the footer.</summary>
    bool LookAtCards()
    {
        if (Ship.Now < nextLookAtCards) return false;
        nextLookAtCards = Ship.Now + CardLook;
        return OpenBag() || Swap() || Improve() || BuyParcel();
    }

    bool Improve()
    {
        var card = ship.All<IUpgradeableCurrency>().Where(c => c.obtained && Locks.CanImprove(c) && c.CanUpgrade())
            .MinBy(c => Requirements(c)[1].requiredAmount);
        if (card is null) return false;
        card.Upgrade();
        Diary.Note(Kind.Improve, $"{card.staticDataId} to level {card.level}");
        Pass(3);
        return true;
    }

    /// <summary>Its own cards first, then Nuts.</summary>
    static IUpgradeRequirement[] Requirements(IUpgradeableCurrency card) => card.GetLevelUpgradeData(card.level)!.upgradeRequirements;

    bool BuyParcel()
    {
        var nuts = ship.Currency(Soft);
        if (!Locks.HasStore || nuts.Get() < ParcelPrice) return false;
        var cook = IsOut ? null : ship.Get<IUpgradeableCurrency>(Cook);
        // Nuts that a card waits for are kept.
        if (cook?.obtained != false && ship.All<IUpgradeableCurrency>().Any(c => c.obtained && !c.isMaxLevel && c.Get() >= Requirements(c)[0].requiredAmount))
            return false;
        var parcel = cook?.Get() == 0 ? AuntsParcel : ship.All<IGachaReward>().First(crate => crate.staticDataId.EndsWith(BrownParcel, StringComparison.Ordinal)).staticDataId;
        var bought = ship.Buy(parcel, nuts.currencyData.id, ParcelPrice);
        Diary.Note(Kind.Parcel, $"{parcel}: {Tell(bought)}");
        Pass(6);
        return true;
    }

    bool OpenBag()
    {
        var bag = ship.All<ITimerTrunk>().FirstOrDefault(t => t.CanClaim(false));
        if (bag is null) return false;
        bag.Claim();
        Diary.Note(Kind.Parcel, bag.staticDataId);
        Pass(6);
        return true;
    }

    bool Swap()
    {
        if (ship.Content.activeTrade is not { } trade) return false;
        // Nuts are kept for parcels.
        if (trade.inputCurrencyAmount.currencyId == ship.Currency(Soft).currencyData.id || !trade.MakeTrade()) trade.DeclineTrade();
        Pass(4);
        return true;
    }

    static string Tell(CurrencyAmount[] amounts) => string.Join(", ", amounts.Select(a => $"{a.currencyAmount} {a.currencyId}"));

    void NoteIncome(CurrencyChangedAction action)
    {
        if (action.difference <= 0 || Diary.Chapters.Count == 0) return;
        var tags = action.currency.currencyData.tagIds;
        if (tags.Contains(Soft)) Diary.Current.NutsEarned += action.difference;
        else if (!tags.Contains(Game)) return;
        else if (away) Diary.Current.EarnedAway += action.difference;
        else Diary.Current.EarnedHere += action.difference;
    }

    void Meet(CurrencyObtainedAction action)
    {
        if (action.currency is IUpgradeableCurrency card && card.IsCharacter()) introductions += Reading.Introduction;
    }
}
