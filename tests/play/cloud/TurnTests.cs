using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Tests.Cloud;

/// <summary>Who plays on two devices, but never on both at once. Nothing here uploads by hand: the game does it, or it doesn't.</summary>
public class TurnTests : CloudTest
{
    double earned = 100;

    void LinkBoth()
    {
        BackUpOne(earned);
        MeetOnTwo();
        Keep(Remote);
    }

    /// <summary>Earns a Drop in the last moment of a session.</summary>
    void PlayOn(string profile, double seconds)
    {
        StartOn(profile);
        Game.Play(seconds);
        Assert.False(Game.TopPanel is CloudSaveSelectionPanel or GenericPopupPanel, $"{Game.TopPanel?.Name} on {profile}");
        Assert.Equal((earned, CloudState.Enabled), (Earned, Utils.CloudSaves.GetState()));
        Game.Gain(Drops, 1);
        earned++;
        Game.Close();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_game_follows_at_every_change(bool isWholeGame)
    {
        IsWholeGame = isWholeGame;
        LinkBoth();
        double[] sessions = [3, 40, 75];
        for (var change = 0; change < 2 * sessions.Length; change++) PlayOn(change % 2 == 0 ? One : Two, sessions[change % sessions.Length]);
    }
}
