using Engine.Core;
using StorySequence;
using Vantor.Implementation;

namespace Nerith;

// Brings back the stories that were cut off, the lessons that were left, and what should have come long ago.
partial class StorySequenceService
{
    /// <summary>Their triggers had been met before this load, and most are met only once.</summary>
    string[] missed = [];

    FTUHand? Hand => _storySequencePanel?.Get<FTUHand>();

    /// <summary>Introductions belong to no stage, so the stage's data can't be asked for them.</summary>
    static StorySequenceScript? FindScript(string id) => Array.Find(Assets.Loaded<StorySequenceScript>(), script => script.id == id);

    IPlotPointActivationConditionData? TriggerOf(IPlotPointActivatorData activator) =>
        _plotPointDataProvider.GetData<IPlotPointActivationConditionData>(activator.plotPointActivationConditionId);

    /// <summary>Chapters came to ask for more jobs. Who has met the story of a chapter's end could cast off before that, and still can.</summary>
    void KeepAscension()
    {
        if (content is null or IEventContent || content.currentStage is not { CanAscend: false } stage) return;
        var endings = Activators.Where(activator => TriggerOf(activator) is AscensionAvailableActivationConditionData).Select(activator => activator.storySequenceId);
        if (endings.Any(id => IsCompleted(id) && CutscenePrefHandler.WasViewed(id) || interrupted.Of(StageId).Contains(id))) stage.stageSavedData.AllowAscension();
    }

    string[] FindMissedSequences() =>
    [
        .. Activators.Where(activator => !IsCompleted(activator.storySequenceId) && HasHappened(TriggerOf(activator)))
            .Select(activator => activator.storySequenceId).Distinct()
            .Where(id => _plotPointDataProvider.GetData<IStorySequenceScript>(id) is { } script && MustBeSeenToItsEnd(script)),
    ];

    /// <summary>Triggers that are met anew at each load are not asked about.</summary>
    bool HasHappened(IPlotPointActivationConditionData? trigger) => content?.currentStage is { } stage && trigger switch
    {
        BuyGeneratorActivationConditionData room => stage.generatorEntities.Any(each => each.generatorData.id == room.generatorId && each.generatorState is { canBuy: false }),
        AutomateGeneratorActivationConditionData room => stage.generatorEntities.Any(each => each.generatorData.id == room.generatorId && each.IsAutomated()),
        GoalReadyToClaimActivationConditionData job => stage.activeGoals.Any(each => each is { canClaim: true } && each.staticDataId == job.goalId),
        GoalClaimedActivationConditionData job => stage.stageData.goalDataSequences.Zip(stage.stageSavedData.activeGoalIndices)
            .Any(slot => slot.First.goalIds.Take(slot.Second).Contains(job.goalId)),
        NumGoalsClaimedActivationConditionData jobs => stage.stageSavedData.GetNumberOfCompletedGoals() >= jobs.count,
        AscensionAvailableActivationConditionData => stage.CanAscend,
        StorySequenceCompletedActivationConditionData story => CutscenePrefHandler.WasViewed(story.targetStorySequenceId),
        MilestoneClaimableVFXCompletedActivationConditionData pennant =>
            (content as IEventContent)?.milestones.Any(each => each.canClaim && each.staticDataId == pennant.milestoneId && !IsToBeCelebrated(each)) == true,
        _ => false,
    };

    /// <summary>The rooms have won it while the player was away. Its celebration comes first, and brings the story.</summary>
    static bool IsToBeCelebrated(IMilestone pennant) => Scenes.Find<MilestoneTrackView>()?.WillCelebrate(pennant) == true;

    /// <summary>The player has done alone what the lesson's next hand would ask for.</summary>
    bool IsNeedless(IStorySequenceScript script) =>
        script.Frames.Skip(interrupted.FrameOf(script.id)).FirstOrDefault(frame => frame.FTUHand) is { } hand && Hand?.IsNeedless(hand.FTUHandTarget) == true;

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        _storySequencePanel?.RegainPlace();
        foreach (var id in interrupted.Of(StageId).Union(missed))
            if (IsCompleted(id) || FindScript(id) is not { } script) interrupted.Remove(id);
            else if (IsNeedless(script)) Remember(id);
            else QueueSequence(script);
        missed = [];
    }

    /// <summary>Who has left a lesson may do alone what its hand would have shown.</summary>
    void OnButtonClicked(PushButton key)
    {
        foreach (var id in interrupted.Of(StageId))
        {
            if (_storySequencePanel?.Script?.id == id || sequenceQueue.Any(waiting => waiting.id == id) || FindScript(id) is not { } lesson) continue;
            // Of several hands in a row, the last does what all are there for.
            var (frames, last) = (lesson.Frames, interrupted.FrameOf(id));
            while (last < frames.Length && !(frames[last].FTUHand && frames.ElementAtOrDefault(last + 1) is not { FTUHand: true })) last++;
            if (last == frames.Length || Hand?.IsKeyOf(frames[last].FTUHandTarget, key) != true) continue;
            if (frames.Skip(last + 1).Any(frame => frame.FTUHand)) interrupted.GoOnFrom(last + 1, id);
            else Remember(id);
        }
    }
}
