/*
 * Works the debug tools by their fields and keys and checks what each one does to the game. Tool
 * brings up the right page and waits for the tool, Write fills one of its fields, and the tests
 * then click its key. Grants are observed through a subscription to the reward action, refusals
 * through the lines in the log.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.Vantor.Tools;
using Vantor.Tools;

namespace Tests.Account;

public class DebugToolTests : PlayTest
{
    public DebugToolTests() => Game = new() { Debug = true };

    SceneObject Tool<T>(string page) where T : Component
    {
        // The key is clicked only when the panel is not on top already, so one test can go from
        // tool to tool.
        if (Game.TopPanel is not DebugPanel) Game.Click("DebugKey");
        Game.Click(page, Game.WaitFor("DebugPanel/Keys"));
        return Game.WaitFor<T>().Object;
    }

    void Write(SceneObject tool, string field, string text) => Game.Type(Game.WaitFor(field, within: tool).Get<TextField>()!, text);

    [Fact]
    public void Prizes_and_rewards_are_granted_by_their_number_and_name()
    {
        Game.StartAt("mg_stage005");
        List<string> granted = [];
        Game.Get<IActionService>().Subscribe<DebugGrantRewardStateAction>(grant => granted.Add(grant.reward.staticDataId));
        var settings = Game.Get<IEventService>().GetEventSettings("ev-LR_run")!;
        void Grant(SceneObject tool, string field, string text)
        {
            // Empties the list first, so that an assertion sees only what this one click has
            // granted.
            granted.Clear();
            Write(tool, field, text);
            Game.Click("Do", tool);
        }

        var board = Tool<CanvasDebugEventLeaderboardPrizeTool>("Outings");
        Write(board, "Filter", "LR_run");
        var last = settings.GetLeaderboardRewards().Length - 1;
        // A word, a number of eleven digits that is too large for an int, and the first index past
        // the end. With ten prizes the last index is 9, so 10 is refused with a range of 0 - 9.
        foreach (var (index, warning) in new[] { ("two", "not a sequence of digits"), ("99999999999", "cannot fit"), ($"{last + 1}", $"range of 0 - {last}") })
        {
            Grant(board, "Index", index);
            Assert.Empty(granted);
            Assert.Contains(Log.Lines, line => line.Text.Contains(warning));
        }
        // Spaces around the number are accepted, and the prize at that index is granted with all
        // its rewards in order.
        Grant(board, "Index", " 2 ");
        Assert.Equal(settings.GetLeaderboardRewards()[2].rewardIds, granted);

        var pennants = Tool<CanvasDebugEventMilestonePrizeTool>("Outings");
        Write(pennants, "Filter", "LR_run");
        Grant(pennants, "Index", "1");
        Game.Picture("debug-outings");
        Assert.Equal([settings.eventSettingsData.milestoneRewards[1].rewardId], granted);
        Game.Click("Print", pennants);
        Assert.Contains(Log.Lines, line => line.Text.Contains("\n\n--- Milestone Partition: 1 ---\n") && line.Text.Contains(" x "));

        var reward = granted[0];
        var rewards = Tool<NerithRewardDebugTool>("Play");
        Grant(rewards, "Filter", reward);
        Game.Picture("debug-play");
        Assert.Equal([reward], granted);
        Grant(rewards, "Filter", "nothing has this name");
        Assert.Empty(granted);
    }

    [Fact]
    public void The_small_tools_answer_their_keys()
    {
        Game.StartAt();
        var staging = Tool<CanvasDebugStagingGroupTool>("Outings");
        Write(staging, "Field", "testers");
        Game.Click("Do", staging);
        Game.Click("Leave", staging);
        Assert.DoesNotContain("testers", Game.Texts);

        Game.Click("Do", Tool<Nerith.Vantor.NerithCurrencyLevelTool>("Play"));
        // Single holds the tool to one error, which must name it.
        Assert.Contains("NerithCurrencyLevelTool", Assert.Single(LoggedErrors.Take()));

        // The first press hides the sign, the second brings it back.
        foreach (var shows in new[] { false, true })
        {
            Game.Click("Do", Tool<CanvasDebugToggleDebugVisibility>("Play"));
            Assert.Equal(shows, Game.Sees("DebugKey/Sign"));
        }
    }

    [Fact]
    public void Five_quick_clicks_on_the_version_open_the_log()
    {
        Game.StartAt();
        Game.Click("Footer/Settings");
        Game.Play(0.5);
        // Four clicks and a pause must count for nothing. If they were remembered, the first of
        // the next five would open the log, and the check before the second would fail.
        for (var i = 0; i < 4; i++) Game.Click("HiddenKey");
        Game.Play(2);
        for (var i = 0; i < 5; i++)
        {
            Assert.IsType<SettingsPanel>(Game.TopPanel);
            Game.Click("HiddenKey");
        }
        Game.WaitFor("Log Debug", 1);
    }
}
