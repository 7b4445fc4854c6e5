using Nerith;
using Nerith.Implementation;
using static Playing.Diary;

namespace Playing;

/// <summary>All that somebody can do aboard without paying money, and the diary of it. What to do next is left to each kind of player.</summary>
public abstract class Player
{
    /// <summary>Seconds.</summary>
    protected const double Day = 86400, Newsreel = 12;
    /// <summary>The ship takes more than ten seconds at once for a time away.</summary>
    const double LongestFrame = 8;
    /// <summary>Seconds away from which on a newsreel doubles what the rooms have earned.</summary>
    const double LongAway = 900;
    const string BoilerKeeper = "mg_worker_04", NapLesson = "EP003_FTU_TimeSkip", FreeNap = "shrd_currency_timeskip_tier2";

    protected readonly Ship ship;
    protected readonly Random chance;
    protected readonly Store store;
    protected readonly Kite kite;
    /// <summary>Null once it is chosen.</summary>
    WelcomeGiftFeatureConfigurationData? gift;
    double nextNutReel;
    bool away, hasNapped;

    protected Player(Ship ship, int seed, Habits habits)
    {
        this.ship = ship;
        chance = new Random(seed);
        Habits = habits;
        store = new(ship, chance);
        kite = new(ship, chance);
        Stories = new(ship);
        gift = ship.Settings<WelcomeGiftFeatureConfigurationData>("WelcomeGift");
        var bus = ship.Get<IActionService>();
        bus.Subscribe<CurrencyChangedAction>(NoteIncome);
        bus.Subscribe<MilestoneClaimableAction>(action => Diary.Note(Kind.Pennant, action.milestone.staticDataId));
        Begin();
    }

    public Habits Habits { get; }
    public Diary Diary { get; } = new();
    public Stories Stories { get; }
    /// <summary>An outing has one stage, which lasts as long as the outing.</summary>
    public bool HasPlayedAll => ship.IsOut || HasArrived;
    protected bool HasArrived => ship.Content.currentStageId == StandardContent.StageXXId;
    /// <summary>The first three chapters are played in one go; the rest is made for looking in.</summary>
    protected bool IsSettledIn => ship.IsOut || ship.Content.currentStageIndex >= 3;

    protected Locks Locks => new(ship.IsOut ? int.MaxValue : ship.Content.currentStageIndex, ship.Stage.stageSavedData.GetNumberOfCompletedGoals(), Rooms[0].IsAutomated());
    protected IGeneratorEntity[] Rooms => ship.Stage.generatorEntities;
    protected IEnumerable<IUpgradeableCurrency> Cards => ship.All<IUpgradeableCurrency>().Where(card => card.obtained && !card.isMaxLevel);

    /// <summary>Plays through the first afternoon.</summary>
    protected abstract void SettleIn();
    /// <summary>Plays through one visit.</summary>
    protected abstract void LookIn();

    /// <summary>Plays until so many days are over, or the last chapter is.</summary>
    public void Play(double days)
    {
        SettleIn();
        for (var day = 0; ; day++)
            foreach (var hour in Habits.Visits)
            {
                var start = day * Day + hour * 3600 + chance.Next(1800);
                if (HasArrived || start >= days * Day) return;
                if (start <= Ship.Now) continue;
                var (left, earned) = (Ship.Now, Diary.Current.EarnedAway);
                away = true;
                ship.Wait(start - left);
                away = false;
                Diary.Return();
                kite.Start();
                var takings = Diary.Current.EarnedAway - earned;
                if (takings > 0 && start - left >= LongAway && WatchNewsreel()) ship.Gain(ship.Glints, takings);
                LookIn();
            }
    }

    /// <summary>Lets time pass at the screen.</summary>
    protected void Pass(double seconds)
    {
        Diary.Current.Played += seconds;
        for (; seconds > 0; seconds -= LongestFrame) ship.Wait(Math.Min(seconds, LongestFrame));
    }

    /// <summary>Passes time that does not count as waiting: the player is busy.</summary>
    void Attend(double seconds)
    {
        if (seconds <= 0) return;
        Pass(seconds);
        Diary.Pause();
    }

    protected void Read()
    {
        var seconds = Stories.Unread;
        Stories.Unread = 0;
        Attend(seconds);
        if (seconds > 0) Diary.Note(Kind.Story, $"read for {seconds:0} s");
        TakeFreeNap();
        if (gift is null || !Stories.Seen.Contains(gift.StorySequenceIdToShowAfter)) return;
        ship.Gain(ship.Get<ICurrency>(chance.GetItems([gift.Character1Id, gift.Character2Id, gift.Character3Id], 1)[0]), 1);
        gift = null;
    }

    /// <summary>The lesson gives it away and lets nobody past without taking it.</summary>
    void TakeFreeNap()
    {
        if (hasNapped || !Stories.HasTold(NapLesson)) return;
        hasNapped = true;
        var length = ship.Get<ITimeSkipCurrency>(FreeNap).timeSkipCurrencyData.secondsToSkip;
        var end = ship.Get<ITimerService>().gameTimestamp + (long)length * 1000;
        ship.Gain(ship.Glints, ship.Get<IProjectionService>().GetProjectedEarnings(ship.Glints, end, refreshPayout: true).currencyAmount);
    }

    void Begin()
    {
        Diary.Begin(ship.Stage.staticDataId);
        kite.Expect();
        Stories.Look();
    }

    protected bool CastOff(int taps)
    {
        if (!ship.Stage.CanAscend || HasPlayedAll) return false;
        // The two tapping games take turns, and each has a face whose level counts.
        var face = ship.Get<IUpgradeableCurrency>(ship.Content.currentStageIndex % 2 == 0 ? Ship.Cook : BoilerKeeper);
        Diary.End();
        Read();
        Attend(30);
        ship.CastOff(face.upgradeableCurrencyData.modifierDatas[1].GetAmount(face.level) * taps);
        Begin();
        return true;
    }

    protected bool Claim(IGoal? job)
    {
        if (job?.canClaim != true) return false;
        ship.Stage.ClaimGoal(job);
        Diary.Note(Kind.Claim, $"{job.staticDataId} ({job.GetType().Name})");
        Stories.Look(job.staticDataId);
        return true;
    }

    // Rooms

    /// <summary>The way there, for a player whose time is counted.</summary>
    protected virtual void GoTo(IGeneratorEntity room) { }

    protected bool Open(IGeneratorEntity room)
    {
        if (room.IsBought() || !room.CanBuy()) return false;
        GoTo(room);
        room.Buy();
        Diary.Note(Kind.Buy, room.staticDataId);
        Stories.Look();
        return true;
    }

    protected static int Echoes(IGeneratorEntity room) => room.generatorEntitySavedData.generatorUnit;

    protected static int EchoesToMark(IGeneratorEntity room) =>
        (room.generatorUnitTargetSequence.generatorUnitTargets.FirstOrDefault(mark => mark.generatorUnitAmount > Echoes(room))?.generatorUnitAmount ?? Echoes(room) + 10) - Echoes(room);

    /// <summary>Calls as many Echoes as one tap brings.</summary>
    protected bool Call(IGeneratorEntity room, int most)
    {
        var units = room.IsBought() ? Math.Min(room.GetMaxAffordableUnits(true, most), Locks.CanBuyByTheHandful ? most : 1) : 0;
        if (units < 1) return false;
        GoTo(room);
        var marks = room.generatorEntitySavedData.generatorUnitTargetHit;
        room.IncrementGeneratorUnit(units);
        if (room.generatorEntitySavedData.generatorUnitTargetHit > marks) Diary.Note(Kind.Mark, $"{room.staticDataId} has {Echoes(room)}");
        return true;
    }

    protected bool MayEntrust(IGeneratorEntity room) => room.IsBought() && !room.IsAutomated() && room.MeetsAutomationUnlockRequirements() && Locks.CanEntrust(room.staticDataId);

    protected bool Entrust(IGeneratorEntity room)
    {
        if (!MayEntrust(room) || !room.CanAutomate()) return false;
        GoTo(room);
        room.Automate();
        Diary.Note(Kind.Entrust, room.staticDataId);
        Stories.Look();
        Pass(2);
        return true;
    }

    // Cards, and what brings them

    protected bool Improve(IUpgradeableCurrency? card)
    {
        if (card is null || !Locks.CanImprove(card) || !card.CanUpgrade()) return false;
        card.Upgrade();
        Diary.Note(Kind.Improve, $"{card.staticDataId} to level {card.level}");
        Pass(3);
        return true;
    }

    protected bool Buy(Store.Item? item)
    {
        if (item is null || !Locks.HasStore || ship.Get<ICurrency>(item.Cost.currencyId!).Get() < item.Cost.currencyAmount) return false;
        // A parcel's luck is the millisecond at which it is bought.
        Pass(3 + chance.NextDouble());
        if (!item.Buy()) return false;
        Diary.Note(Kind.Store, $"{item.Name} for {item.Cost.currencyAmount} {item.Cost.currencyId}");
        return true;
    }

    protected bool OpenBag()
    {
        if (ship.All<ITimerTrunk>().FirstOrDefault(bag => bag.CanClaim(false)) is not { } full) return false;
        full.Claim();
        Diary.Note(Kind.Store, full.staticDataId);
        Pass(6);
        return true;
    }

    protected bool VisitPet()
    {
        if (ship.All<ICollectorEntity>().FirstOrDefault(pet => pet.IsBought() && pet.CanCollect()) is not { } ready) return false;
        ready.Collect(1);
        Pass(2);
        return true;
    }

    protected bool Swap(Func<ITrade, bool> isWelcome)
    {
        if (ship.Content.activeTrade is not { } trade) return false;
        if (!isWelcome(trade) || !trade.IsValid() || !trade.MakeTrade()) trade.DeclineTrade();
        Pass(4);
        return true;
    }

    // Newsreels

    protected bool WatchNewsreel()
    {
        if (!Habits.WatchesNewsreels || !IsSettledIn) return false;
        Attend(Newsreel);
        return true;
    }

    /// <summary>Watches a newsreel for the Good mood, but only once it has worn off: few people sit through three in a row.</summary>
    protected bool CheerUp()
    {
        if (ship.Content.videoAdBoost is not { isActive: false } mood || !WatchNewsreel()) return false;
        mood.Activate();
        return true;
    }

    protected bool WatchForNuts()
    {
        var nuts = (ship.Stage.stageData as ILumaroomStageData)?.SoftCurrencyAdReward ?? 0;
        if (Ship.Now < nextNutReel || nuts == 0 || !WatchNewsreel()) return false;
        nextNutReel = Ship.Now + ship.Content.contentData.softCurrencyAdCooldownDuration;
        ship.Gain(ship.Nuts, nuts);
        return true;
    }

    void NoteIncome(CurrencyChangedAction action)
    {
        if (action.difference <= 0 || Diary.Chapters.Count == 0) return;
        var tags = action.currency.currencyData.tagIds;
        if (tags.Contains(Ship.NutsTag)) Diary.Current.NutsEarned += action.difference;
        else if (!tags.Contains(Ship.GlintsTag)) return;
        else if (away) Diary.Current.EarnedAway += action.difference;
        else Diary.Current.EarnedHere += action.difference;
    }
}
