/*
 * Shows one milestone with its currency, reward and progress. FillView reads the saved progression
 * once, and from then on progress actions bring the new value to UpdateMilestone, until the
 * milestone becomes claimable and the view stops listening. The reward is not stored on the
 * milestone, so it is looked up through the tracks or the current event.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

[Unused]
public class CanvasMilestonePanel : CanvasEntityPanel<IMilestone, CanvasMilestoneView>;

/// <summary>A milestone, its reward, and how near it is.</summary>
[Unused]
public class CanvasMilestoneView : CanvasEntityView<IMilestone>
{
    [Data] Label _milestoneTitle, _milestoneCurrency, _milestoneReward, _progressText;
    [Data] Slider _progressSlider;
    IUserSavedData _userSavedData;
    IEventService _eventService;

    protected override void OnInject(IResolver resolver)
    {
        // The base call resolves the entity resolver and the action service, which the reward
        // lookup and the listeners need.
        base.OnInject(resolver);
        _eventService = resolver.Resolve<IEventService>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override void FindEntities() => EntityListeners
        .On<ProgressMilestoneStateAction>(OnProgressMilestone, Entity)
        .On<MilestoneClaimableAction>(OnMilestoneClaimable, Entity);

    protected override void FillView()
    {
        var data = Entity.milestoneData;
        _milestoneTitle.Text = data.id;
        _milestoneCurrency.Text = $"Currency ID: {data.currencyId}";
        _milestoneReward.Text = $"Reward ID: {GetMappedRewardId(data.id)}";
        UpdateMilestone(Entity.milestoneSavedData.progression);
    }

    protected override void CleanupView()
    {
        _milestoneTitle.Text = _milestoneReward.Text = _progressText.Text = "";
        _progressSlider.Value = 0;
    }

    /// <summary>By the track that the milestone is on, else by the event being played; empty when neither names one.</summary>
    protected virtual string GetMappedRewardId(string milestoneId)
    {
        // The first track that lists the milestone decides, and its answer is returned even if it
        // is empty; the event is asked just when no track lists it.
        foreach (var track in _entityResolver.ResolveAll<IMilestoneTrack>())
            if (track.milestoneTrackData.activatableIds.Contains(milestoneId)) return track.milestoneTrackData.GetMappedRewardId(milestoneId);
        // With no event for the current content, or none of its rewards set, an empty array lets
        // the search below end in an empty string.
        var rewards = _eventService.GetEventSettings(_userSavedData.contentInstanceId)?.eventSettingsData.milestoneRewards ?? [];
        return Array.Find(rewards, pair => pair.milestoneId == milestoneId)?.rewardId ?? "";
    }

    protected virtual void OnProgressMilestone(ProgressMilestoneStateAction action) => UpdateMilestone(action.milestone.currentProgression);
    /// <summary>
    /// This stops both listeners of the view, so the text and bar keep their last values; the next
    /// binding adds them again in FindEntities.
    /// </summary>
    protected virtual void OnMilestoneClaimable(MilestoneClaimableAction action) => EntityListeners.Stop();

    protected virtual void UpdateMilestone(double progression)
    {
        var target = Entity.milestoneData.targetAmount;
        // Progress beyond the target is cut off, so 130 of 100 reads as 100 / 100. The bar below
        // takes its value from the entity and not from the argument.
        _progressText.Text = $"{NumberFormatter.FormatDouble(Math.Min(progression, target), true)} / {NumberFormatter.FormatDouble(target)}";
        _progressSlider.Value = (float)Entity.normalizedProgress;
    }
}
