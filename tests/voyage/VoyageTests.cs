using System.Text.Json.Nodes;
using Platform;
using Xunit.Sdk;
using Xunit.v3;

// Only one host can live at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]

namespace Tests;

/// <summary>Plays the game as a player meets it, from the first start on and without any shortcut.</summary>
public class VoyageTests
{
    /// <param name="watch">Called after each frame, once the game has loaded.</param>
    /// <param name="onArrival">Called while the game still runs.</param>
    static void Sail(Plan plan, Action<Game>? watch = null, Action<Voyage>? onArrival = null)
    {
        var output = new StringWriter();
        using var voyage = new Voyage(plan, output);
        voyage.Game.Framed += () =>
        {
            if (voyage.Game is { IsRunning: true, IsLoaded: true }) watch?.Invoke(voyage.Game);
        };
        voyage.Arrived += () => onArrival?.Invoke(voyage);
        Assert.True(voyage.Sail(), output.ToString());
    }

    [Fact]
    public void A_player_sees_the_last_scene_and_an_outing() => Sail(new());

    [Fact]
    public void A_wild_player_gets_through_three_chapters() =>
        Sail(new() { Wild = true, Until = "mg_stage004" }, onArrival: voyage => Assert.True(voyage.PanelsLeft >= 5, $"Only {voyage.PanelsLeft} panels were left open."));

    [Fact]
    public void The_first_five_minutes_neither_clip_nor_click()
    {
        Tape? tape = null;
        Sail(new() { Until = "mg_stage002" }, _ =>
        {
            if ((tape ??= new()).Seconds >= 300) tape.Dispose();
        });

        var measures = $"{tape!.Seconds:0} s, peak {tape.Peak:0.0} dB, level {tape.Level(300):0.0} dB, {tape.MostBytes / 1e6:0} MB unpacked";
        Assert.True(tape.Seconds >= 300 && tape.Peak < -1 && tape.Level(300) > -28.5 && tape.MostBytes < 60e6, measures);
        Assert.Empty(tape.Clicks());
    }

    [Fact]
    public void What_is_reported_as_earned_and_spent_adds_up_to_the_balances()
    {
        // Gifts of the backend are not reported to it, and Aunt Verbena's comes with the fourth chapter.
        const double giftOfNuts = 30, giftOfDrops = 5;
        // The backend keeps only the newest.
        var reports = new HashSet<string>(ReferenceEqualityComparer.Instance);

        double Sum(string list, string currency) => reports.Select(report => JsonNode.Parse(report)!).Where(report => $"{report["Name"]}" == "currency")
            .SelectMany(report => JsonNode.Parse($"{report["Data"]}")!["data"]![list]?.AsArray() ?? [])
            .Where(entry => $"{entry!["currencyName"]}" == currency).Sum(entry => (double)entry!["amount"]!);
        double Change(string currency) => Sum("currencyEarned", currency) - Sum("currencySpent", currency);

        Sail(new() { Until = "mg_stage004" }, _ => reports.UnionWith(LocalBackend.Current.Reported.TakeLast(40)), voyage =>
        {
            var game = voyage.Game;
            game.Play(20);
            Assert.True(Sum("currencySpent", "soft") > 0 && Sum("currencySpent", "hard") > 0, "Both were spent.");
            Assert.Equal((game.Balance("mg_currency_soft"), game.Balance("shrd_currency_hard")), (giftOfNuts + Change("soft"), giftOfDrops + Change("hard")));
        });
    }
}
