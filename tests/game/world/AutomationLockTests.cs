/*
 * Checks which rooms may be automated, by chapter, jobs done and the state of the stage. OpenRooms
 * asks about rooms 1 to 4 in turn and joins the numbers of the open ones, so "124" means that room
 * 3 is locked.
 */
namespace Tests.World;

public class AutomationLockTests
{
    static IGeneratorEntity Room(int number, bool automated = false) =>
        Fake.Of<IGeneratorEntity>(("staticDataId", $"mg_generator0{number}"), ("IsAutomated", automated));

    static string OpenRooms<T>(int chapter, int jobsDone, IGeneratorEntity[] rooms, IGoal?[] jobs) where T : class, IContent
    {
        var stage = Fake.Of<IStage>(("stageSavedData", Fake.Of<IStageSavedData>(("GetNumberOfCompletedGoals", jobsDone))),
            ("generatorEntities", rooms), ("activeGoals", jobs));
        // Chapters count from 1 in the tests but the stage index from 0. The rooms asked about are
        // new and not automated; only those in the stage's list can be.
        var content = Fake.Of<T>(("currentStageIndex", chapter - 1), ("currentStage", stage));
        return string.Concat(Enumerable.Range(1, 4).Where(number => AutomationLocks.IsOpen(content, Room(number))));
    }

    /// <summary>
    /// In chapter 2 the third job opens all but room 3. In chapter 3 the other rooms need three
    /// jobs and either an automated first room or, at exactly three, a first job ready to claim;
    /// with four jobs that readiness no longer helps.
    /// </summary>
    [Theory]
    [InlineData(1, 7, true, true, "")]
    [InlineData(2, 1, true, true, "")]
    [InlineData(2, 2, false, false, "1")]
    [InlineData(2, 3, false, false, "124")]
    [InlineData(3, 0, false, false, "1")]
    [InlineData(3, 2, true, true, "1")]
    [InlineData(3, 3, false, false, "1")]
    [InlineData(3, 3, false, true, "1234")]
    [InlineData(3, 4, false, true, "1")]
    [InlineData(3, 3, true, false, "1234")]
    [InlineData(3, 9, true, false, "1234")]
    [InlineData(4, 0, false, false, "1234")]
    [InlineData(0, 9, true, true, "")]
    public void The_first_chapters_hold_back_the_entrusting_key(int chapter, int jobsDone, bool galleyEntrusted, bool firstJobReady, string open) =>
        Assert.Equal(open, OpenRooms<IStandardContent>(chapter, jobsDone, [Room(1, galleyEntrusted)], [Fake.Of<IGoal>(("canClaim", firstJobReady))]));

    [Fact]
    public void An_outing_holds_nothing_back() => Assert.Equal("1234", OpenRooms<IEventContent>(1, 0, [], []));

    /// <summary>
    /// Three jobs in chapter 3 would be enough with an automated room or a ready job. Empty lists
    /// offer neither, and must not throw.
    /// </summary>
    [Fact]
    public void A_chapter_without_rooms_or_jobs_keeps_it_locked() => Assert.Equal("1", OpenRooms<IStandardContent>(3, 3, [], []));
}
