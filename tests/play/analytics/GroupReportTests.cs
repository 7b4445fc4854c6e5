/*
 * Starts the game twice with the same test of one group, and expects the player's group at the
 * backend after the first start only.
 */
using Platform;

namespace Tests.Analytics;

public class GroupReportTests : PlayTest
{
    [Fact]
    public void The_group_that_a_player_was_put_in_before_the_world_opens_is_reported_once()
    {
        // The configuration has to be in place after the launch and before loading ends, since the
        // group is chosen before the world opens. A single group of weight 1 makes the choice
        // certain.
        void Start()
        {
            Game.Launch();
            LocalBackend.Current.Configurations["Collectors"] = """{"Enabled":true,"UseABTest":true,"ABTestKey":"pets","EnabledInMainGame":true}""";
            LocalBackend.Current.Tests["pets"] = """{"Items":[{"GroupIdentifier":"cats","GroupWeight":1}]}""";
            Game.WaitForLoad();
            Game.Play(1);
        }

        Start();
        Assert.Equal(["pets cats"], Reported.AtBackend("abTest", "testName", "groupName"));
        Game.Close();
        Start();
        Assert.Empty(Reported.AtBackend("abTest"));
    }
}
