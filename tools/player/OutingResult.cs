using Platform;

namespace Playing;

/// <summary>How somebody has fared at the end of an outing that they played from its first moment, with no prize cards from earlier ones.</summary>
/// <param name="Place">The rank among the rivals of one run, from 1.</param>
public sealed record OutingResult(int Pennants, double Score, int Place)
{
    const int RivalCount = 199;

    /// <param name="outing">The content's id, such as ev-LR_run.</param>
    /// <param name="board">Makes the player, once the ship has arrived.</param>
    public static OutingResult Play(Ship ship, string outing, Func<Ship, Player> board)
    {
        ship.GoTo(outing);
        var score = 0.0;
        ship.Get<IActionService>().Subscribe<CurrencyChangedAction>(change => score += Math.Max(0, change.difference), ship.Glints);
        var length = TimeSpan.FromHours(LiveEventPlan.Current.hours);
        board(ship).Play(length.TotalDays);
        // The rooms go on earning after the last visit, and that counts too.
        ship.Wait(Math.Max(0, length.TotalSeconds - Ship.Now));

        var run = new LiveEventRun(DateTime.UnixEpoch, DateTime.UnixEpoch + length);
        var ahead = Rivals.Of(run, RivalCount, run.End, expected: true).Count(rival => rival.Score > score);
        return new(((IEventContent)ship.Content).milestones.Count(pennant => pennant.canClaim), score, ahead + 1);
    }

    public override string ToString() => $"{Pennants} pennants, {Score:0.0e0} earned, place {Place}";
}
