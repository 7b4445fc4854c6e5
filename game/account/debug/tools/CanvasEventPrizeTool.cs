/*
 * Lets a developer pick an event and grant one of its prizes by index, or log what they all hold.
 * A subclass turns the event's settings into an array of functions, one for each prize, which give
 * its reward ids. Granting and printing both go through GetEventSettings and GetPartitions, and
 * stop quietly on null because the warning has been logged there. The buttons work only after
 * OnVantorInitialized has filled the dropdown and found that the content is not an event.
 */
using System.Text;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools;

namespace Nerith.Vantor.Tools;

/// <summary>Grants one of the prizes of an event without playing it, or writes them all to the log. It works in the main game only.</summary>
public abstract class CanvasEventPrizeTool : CanvasDebugContentTool
{
    /// <summary>
    /// Both the lowest index allowed and the fallback for unreadable input.
    /// </summary>
    const int minRewardIndex = 0;

    [Data] TextField partitionValueInputField;
    [Data] Button printPrizeContentsButton;
    [Data] SearchableDropdown _searchableDropdown;

    IRewardService _rewardService;
    IRandomService _randomService;

    /// <summary>The report's name for each prize.</summary>
    protected abstract string Kind { get; }

    /// <summary>The rewards of each prize, read when asked for. Null, after a warning, when the event has none.</summary>
    protected abstract Func<List<string>?>[]? GetPartitions(IEventSettings settings);

    protected override void HandleWake()
    {
        base.HandleWake();
        printPrizeContentsButton.onClick.Add(HandlePrintPrizeContentsButtonClick);
    }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
        _randomService = resolver.Resolve<IRandomService>();
    }

    protected override void OnVantorInitialized(VantorInitializedAction action)
    {
        _searchableDropdown.Initialise(ContentChoices);
        _button.CanInteract = printPrizeContentsButton.CanInteract = action.content is not IEventContent;
    }

    protected virtual string GetDropdownValue() => _searchableDropdown.SelectedContent;

    protected override void HandleButtonClick()
    {
        // Unreadable input grants nothing: the fallback value is only reported, as the method
        // returns false with it.
        if (IsValidInput(partitionValueInputField.Text, out var index, minRewardIndex)) DebugGrantPrizeRewards(GetDropdownValue(), index);
    }

    protected virtual void HandlePrintPrizeContentsButtonClick() => PrintPrizeContents(GetDropdownValue());

    /// <summary>
    /// BigInteger tells the two failures apart: "3000000000" is a number too large for an int,
    /// while "12a" is no number at all. A negative number such as "-1" passes here and is refused
    /// by the range check.
    /// </summary>
    static bool IsValidInput(string input, out int parsed, int fallback)
    {
        if (int.TryParse(input, out parsed)) return true;
        var problem = System.Numerics.BigInteger.TryParse(input, out _) ? "The number cannot fit in an Int32." : "Input string is not a sequence of digits.";
        // The fallback is assigned to the out parameter inside the message.
        Log.Warning($"{problem} Returning the fallback value: {parsed = fallback}");
        return false;
    }

    static bool InRangeInclusive(int value, int minimum, int maximum) => value >= minimum && value <= maximum;

    IEventSettings? GetEventSettings(string contentId)
    {
        if (contentId.Length == 0) Log.Warning("Null or empty contentId parameter passed into GetEventSettings");
        else if (_eventService.GetEventSettings(contentId) is { } settings) return settings;
        else Log.Warning($"Event Settings could not be found for {contentId}");
        return null;
    }

    protected virtual void DebugGrantPrizeRewards(string contentId, int rank)
    {
        if (GetEventSettings(contentId) is not { } settings || GetPartitions(settings) is not { } partitions) return;
        // With three prizes the indexes 0 to 2 pass. The check must come before the array is read,
        // as the index is what the user typed.
        if (!InRangeInclusive(rank, minRewardIndex, partitions.Length - 1))
        {
            Log.Warning($"A partition value outside of the range of {minRewardIndex} - {partitions.Length - 1} has been entered.");
            return;
        }
        // A prize without a list grants nothing. Each reward is tried by itself, so one that
        // cannot be claimed does not hold back the rest, and the same warning covers an id for
        // which no reward is found.
        foreach (var id in partitions[rank]() ?? [])
            if (_rewardService.GetReward<IReward>(id) is { } reward && reward.CanClaim(false)) Grant(reward);
            else Log.Warning($"Could not grant Reward with id: {id} because CanClaim() returned false.");
    }

    protected virtual void PrintPrizeContents(string contentId)
    {
        if (GetEventSettings(contentId) is not { } settings || GetPartitions(settings) is not { } partitions) return;
        var report = new StringBuilder($"--- {settings.instanceId} ---\n");
        // The index counts skipped prizes too, so the number printed is the one to type for
        // granting.
        foreach (var (index, partition) in partitions.Index())
        {
            if (partition() is not { } rewardIds) continue;
            report.Append(index > 0 ? "\n" : "").Append($"--- {Kind} Partition: {index} ---\n");
            foreach (var line in rewardIds.SelectMany(PayoutLines)) report.Append(line).Append('\n');
        }
        Log.Info(report.ToString());
    }

    /// <summary>
    /// Calculates one reward at a time, with a seed asked for each, so that a reward that throws
    /// costs only its own line and the report goes on.
    /// </summary>
    string[] PayoutLines(string rewardId)
    {
        try
        {
            return Array.ConvertAll(_rewardService.CalculateRewards([rewardId], _randomService.GetRandomSeed()), payout => $"{payout.currencyAmount} x {payout.currencyId}");
        }
        catch (Exception)
        {
            return [$"Exception trying to CalculateRewards for a reward with id {rewardId}. Check for Binding Errors."];
        }
    }
}
