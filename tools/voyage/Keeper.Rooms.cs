using Vantor.Implementation;

namespace Voyaging;

// Play in the world: jobs, rooms, and what to spend Glints on.
sealed partial class Keeper
{
    /// <summary>The seconds that the player waits for the best purchase.</summary>
    const double Patience = 60;
    const double LongestSaving = 1800;
    /// <summary>A purchase that helps an open job counts as if it paid back in so many seconds.</summary>
    const double WantedPaysBack = 20;

    /// <param name="PaysBack">Seconds.</param>
    readonly record struct Purchase(WorldGeneratorView Room, string Key, double Cost, double PaysBack);

    static WorldGeneratorView[] Rooms => Scenes.Find<WorldGeneratorPanel>()?.entityViews ?? [];
    static IEnumerable<ActiveGoalView> Jobs => Scenes.FindAll<ActiveGoalView>().Where(row => row.EntityOrNull is not null && Sight.Shows(row.Object));
    static IEnumerable<IGoalData> OpenJobs => Jobs.Where(row => !row.Entity.canClaim).Select(row => row.Entity.goalData);
    static double Income => Math.Max(1e-9, Rooms.Sum(room => Rate(room.Entity)));

    static double Rate(IGeneratorEntity room) => room.IsBought() ? room.payoutAmountPerMillisecond * 1000 : 0;
    static PushButton KeyOf(WorldGeneratorView room, string name) => room.InChildren<PushButton>(inactive: true).First(key => key.Name.StartsWith(name, StringComparison.Ordinal));

    bool Work()
    {
        answers.Clear();
        album.Look($"world-{Content.currentStageId}");
        if (Rooms.All(room => room.IsBought)) album.Look($"world-{Content.currentStageId}-all-rooms");
        return IsInWorld && (Claim() || RunErrand() || CastOff() || SeeTheRest() || Collect() || Spend());
    }

    bool Claim()
    {
        if (Jobs.FirstOrDefault(row => row.Entity.canClaim) is not { } job) return false;
        var id = job.Entity.staticDataId;
        if (!Press(KeysOf(job).FirstOrDefault())) return false;
        tell($"claims {id}");
        LastProgress = game.Date;
        return true;
    }

    bool CastOff() => Scenes.Find<EpisodeAscendView>() is { } chapter && Press(KeysOf(chapter).FirstOrDefault());

    /// <summary>The best round that is finished and worth a click.</summary>
    bool Collect()
    {
        var counts = OpenJobs.Any(job => job is CollectFromGeneratorTypeGoalData);
        return Rooms.Where(room => !room.IsAutomated && room.Entity.CanCollect()).MaxBy(room => room.Entity.payoutAmount) is { } best
            && (counts || best.Entity.payoutAmount >= Income * Tap) && Press(KeyOf(best, "Collect"));
    }

    bool Spend()
    {
        if (Rooms.Length == 0) return false;
        var (glints, income) = (game.Balance(Rooms[0].Entity.generatorBalanceData.buyCurrencyId), Income);
        double Wait(Purchase purchase) => Math.Max(0, purchase.Cost - glints) / income;
        bool Make(Purchase purchase) => Wait(purchase) == 0 && Press(KeyOf(purchase.Room, purchase.Key));

        var purchases = Rooms.SelectMany(room => Purchases(room, income)).OrderBy(purchase => Wait(purchase) + purchase.PaysBack).ToList();
        // A purchase that pays back before the best one can be paid does not delay it.
        if (purchases.Count > 0 && (Make(purchases[0]) || purchases.Skip(1).Any(other => other.PaysBack < Wait(purchases[0]) && Make(other)))) return true;
        var wait = purchases.Select(Wait).FirstOrDefault(double.MaxValue);
        IsBored = IsSettledIn && wait > Patience;
        // Saving up is a step, too, when it will get there.
        return wait is > 0 and < LongestSaving && Rooms.Any(room => room.IsAutomated);
    }

    IEnumerable<Purchase> Purchases(WorldGeneratorView view, double income)
    {
        var room = view.Entity;
        var wanted = OpenJobs.Any(job => Wants(job, room));
        Purchase Of(string key, double cost, double gain) => new(view, key, cost, Math.Min(cost / gain, wanted ? WantedPaysBack : double.MaxValue));

        if (!room.IsBought())
        {
            // A new room is bought for its first mark, not for its first Echo.
            yield return Of("Buy", room.costToBuy, Math.Max(income, room.generatorBalanceData.basePayoutAmount * 20_000 / room.duration));
            yield break;
        }
        var units = room.generatorEntitySavedData.generatorUnit;
        var mark = room.generatorUnitTargetSequence.generatorUnitTargets.FirstOrDefault(target => target.generatorUnitAmount > units)?.generatorUnitAmount;
        var one = Of("Buy", room.GetIncrementGeneratorUnitCost(1, true), Rate(room) / units);
        yield return mark is not { } next ? one
            : one with { PaysBack = Math.Min(one.PaysBack, room.GetIncrementGeneratorUnitCost(next - units, true) / (Rate(room) * (2.0 * next / units - 1))) };
        // Away from the screen only an entrusted room earns.
        if (!room.IsAutomated() && room.MeetsAutomationUnlockRequirements() && KeyOf(view, "Entrust") is { IsActive: true, IsInteractable: true })
            yield return Of("Entrust", room.costToAutomate, Rate(room));
    }

    static bool Wants(IGoalData job, IGeneratorEntity room) => job switch
    {
        BuyGeneratorTypeGoalData buy => buy.generatorId == room.staticDataId,
        GetGeneratorUnitsForGeneratorTypeGoalData bring => bring.generatorId == room.staticDataId,
        GetGeneratorUnitsForAllGeneratorsGoalData all => room.generatorEntitySavedData.generatorUnit < all.amount,
        AutomateGeneratorTypeGoalData entrust => entrust.generatorId == room.staticDataId && !room.IsAutomated(),
        AutomateGeneratorsGoalData => !room.IsAutomated(),
        _ => false,
    };
}
