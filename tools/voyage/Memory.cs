using Vantor.Implementation;

namespace Voyaging;

/// <summary>Knows how the player left each chapter and outing, and notices what is different on return without a cause.</summary>
sealed class Memory(Game game, Action<string> tell)
{
    /// <summary>Begins the ids of what a player has wherever they are.</summary>
    const string Everywhere = "shrd_";

    /// <summary>The amount of everything in each place, as it was last seen.</summary>
    readonly Dictionary<string, Dictionary<string, double>> places = [];

    /// <summary>To be called after each frame of play, and after the one in which the window closes.</summary>
    /// <param name="isBack">Whether the player has been away since the last one.</param>
    public void Look(bool isBack)
    {
        if (game.Content is not { currentStage: { } stage } content) return;
        var player = $"{game.Profile} {QvNet.QvNetAPI.User?.UserId}";
        var place = $"{player} {content.instanceId} {stage.staticDataId}";
        isBack &= places.ContainsKey(place);
        foreach (var (thing, amount, grows) in Things(stage))
        {
            var at = thing.StartsWith(Everywhere, StringComparison.Ordinal) ? player : place;
            if (!places.TryGetValue(at, out var memories)) places[at] = memories = [];
            if (isBack && memories.TryGetValue(thing, out var before) && (grows ? amount < before : amount != before)) tell($"{thing} was {before}, and is {amount} on return");
            memories[thing] = amount;
        }
    }

    public void Forget() => places.Clear();

    /// <summary>Rooms earn while nobody looks; nothing else changes by itself.</summary>
    IEnumerable<(string Thing, double Amount, bool Grows)> Things(IStage stage)
    {
        var earned = stage.generatorEntities[0].payoutEntity as ICurrency;
        foreach (var currency in game.Get<ICurrencyService>().GetAllCurrencies())
        {
            yield return (currency.staticDataId, currency.Get(), currency == earned);
            if (currency is IUpgradeableCurrency card) yield return ($"{card.staticDataId}'s level", card.level, false);
        }
        foreach (var room in stage.generatorEntities)
        {
            yield return ($"{room.staticDataId}'s Echoes", room.generatorEntitySavedData.generatorUnit, false);
            yield return ($"{room.staticDataId}'s trust", room.IsAutomated() ? 1 : 0, false);
        }
        yield return ("The number of jobs done", stage.stageSavedData.GetNumberOfCompletedGoals(), false);
        foreach (var job in stage.activeGoals.OfType<IGoal>())
        {
            var target = job.goalSavedData.targetProgression;
            yield return ($"{job.staticDataId}'s target", target, false);
            // What goes beyond it is shown nowhere.
            yield return (job.staticDataId, Math.Min(job.currentProgression, target), job.goalData is CollectFromGeneratorTypeGoalData or CollectCurrencyTypeGoalData or CollectCurrenciesWithTagsGoalData);
        }
    }
}
