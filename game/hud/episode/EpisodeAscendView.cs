using System.Collections;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Shows below the jobs how far the chapter is. Once enough of them are done and none waits to be claimed, the chapter's bar and the key that casts off take their place.</summary>
public class EpisodeAscendView : NerithCanvasView
{
    /// <summary>Seconds for which nothing has covered the markers, as between two panels the world shows for a moment.</summary>
    const double timeToLook = 0.5, timeBetween = 0.15;

    [Data] SceneObject _episodeXXContent, _goalsContent, _episodeContent;
    [Data] PushButton _ascendButton;
    /// <summary>Those on the line stand with the jobs, those on the bar take their place.</summary>
    [Data] StageMarkers _lineMarkers, _barMarkers;
    [Data] LocalisedText _episodeLocalize;

    IContent? _content;
    IStage? _stage;
    IStartup _startup;
    ActionListeners? listeners;
    /// <summary>The done jobs, and how many of them have filled their marker.</summary>
    int completed, filled;
    Routine? filling;

    protected override void Initialise()
    {
        base.Initialise();
        _ascendButton.onClickActions.Add(HandleAscendButtonClick);
    }

    protected override void OnInject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AscensionAvailableAction>(OnAscensionAvailable)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<ClaimGoalStateAction>(OnClaimGoal)
            .On<GoalActivatedAction>(OnGoalActivated)
            .On<ClearContentAction>(OnClearContent);
    }

    protected override void Deinitialise()
    {
        if (_ascendButton != null) _ascendButton.onClickActions.Remove(HandleAscendButtonClick);
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnAscensionAvailable(AscensionAvailableAction action) => UpdateProgressSlider(false);
    /// <summary>The job that follows a claimed one may be done already.</summary>
    void OnGoalActivated(GoalActivatedAction action) => UpdateProgressSlider(false);

    void OnClaimGoal(ClaimGoalStateAction action)
    {
        UpdateProgressSlider(false);
        // On an outing the chapter rests.
        if (Object.ActiveInScene && filling is null or { Done: true }) filling = StartRoutine(FillMarkers());
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => UpdateProgressSlider(true);
    void OnClearContent(ClearContentAction action) => _content = null;

    void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        Object.SetActive(_content is not IEventContent);
    }

    void OnStageInitialized(StageInitializedAction action)
    {
        // The stories of another stage are known only at the end of its load.
        var isSameStage = _stage is null || _stage.instanceId == action.stage.instanceId;
        _stage = action.stage;
        _lineMarkers.Lay(_stage.stageData.numberOfGoalsRequired);
        _barMarkers.Lay(_stage.stageData.numberOfGoalsRequired);
        UpdateProgressSlider(isSameStage);
        _episodeLocalize.Term = QvTranslation.MakeTerm(QvTranslation.Key.UI.EpisodeTitle, _stage.stageData.id);
    }

    public virtual void UpdateProgressSlider(bool updateEpisodeMarkers)
    {
        if (_stage?.stageSavedData is not { } saved) return;
        completed = saved.GetNumberOfCompletedGoals();
        if (updateEpisodeMarkers) UpdateEpisodeMarkers(completed);

        var isPlaceholder = Utils.Stage.StageIdIsXX(_stage.instanceId);
        // An outing has no end of its own, so its last jobs must stay in sight.
        var canAscend = _stage.CanAscend && _content is not IEventContent && !Array.Exists(_stage.activeGoals, goal => goal is { canClaim: true });
        _episodeXXContent.SetActive(isPlaceholder);
        _episodeContent.SetActive(!isPlaceholder && canAscend);
        _goalsContent.SetActive(!isPlaceholder && !canAscend);
        _lineMarkers.Object.SetActive(!isPlaceholder && !canAscend);
    }

    /// <summary>A lesson only dims the markers, and the last one says that the list is done.</summary>
    static bool CanBeSeen => NerithCanvasUI.IsInSight || PanelManager.Instance?.GetActivePanels() is [StorySequencePanel { IsTransparentSequence: true }];

    /// <summary>The markers of claimed jobs wait until the player can see how they fill, one after the other.</summary>
    IEnumerator FillMarkers()
    {
        for (var covered = Clock.RealNow; filled < completed;)
        {
            yield return null;
            if (!CanBeSeen) covered = Clock.RealNow;
            if (Clock.RealNow - covered < timeToLook || filled >= completed) continue;
            UpdateEpisodeMarkers(filled + 1);
            _lineMarkers.FillLast(filled);
            _barMarkers.FillLast(filled);
            yield return Wait.RealSeconds(timeBetween);
        }
    }

    void UpdateEpisodeMarkers(int count)
    {
        filled = count;
        if (_startup is not NerithStartupBase startup)
        {
            NerithLog.LogError(
                "Could not cast the startup to a NerithStartupBase type within the UpdateEpisodeMarkers method inside of the class EpisodeAscendView.");
            return;
        }
        var required = _stage!.stageData.numberOfGoalsRequired;
        var triggers = _content?.currentStageId is { } stageId ? startup.GetSequenceActivationConditionAssets(stageId) : null;
        var storyCounts = (triggers ?? []).Select(trigger => trigger switch
        {
            NumGoalsClaimedActivationConditionDataAsset claims => ((NumGoalsClaimedActivationConditionData)claims.data).count,
            AscensionAvailableActivationConditionDataAsset => required,
            _ => 0,
        }).ToHashSet();
        _lineMarkers.Show(count, required, storyCounts);
        _barMarkers.Show(count, required, storyCounts);
    }

    void HandleAscendButtonClick()
    {
        // Between the panels of a chapter's end the key can be reached for a moment.
        if (_content?.nextStageId is not null && !AscensionWatch.Begun) PanelManager.Instance!.ShowPanel<EndEpisodeConfirmationPanel>(clearActive: false);
    }
}
