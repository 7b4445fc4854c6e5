/*
 * Checks that stored tutorial steps survive a restart, with missing steps added as not done,
 * unknown ones dropped and unreadable text replaced by a fresh set.
 */
using static StorySequence.FTUHand;

namespace Tests.Story;

public class TutorialProgressTests : GameTest
{
    [Theory]
    [InlineData("""{"Goal0":true,"Retired":true}""", true)]
    [InlineData("AAEAAAD/////AQAAAAAAAAA=", false)]
    public void Stored_steps_are_completed_with_the_missing_ones_and_unreadable_ones_are_lost(string stored, bool isKept)
    {
        if (!isKept) LoggedErrors.Expect("Unable to migrate FTUProgress");
        // Must be stored before the restart, as that is when it is read.
        QvPlayerPrefs.SetString("FTUProgress", stored);
        Restart();
        Assert.Equal((isKept, false), (FTUHand.IsFtuGoalComplete(HandTarget.Goal0), FTUHand.IsFtuGoalComplete(HandTarget.Store)));
        Assert.StartsWith("""{"NONE":false,"Currency_Zero":false,""", QvPlayerPrefs.GetString("FTUProgress"));
        Assert.Equal(59, FTUHand.FtuProgressDictionary.Count);
    }
}
