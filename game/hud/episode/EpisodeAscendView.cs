using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Puts the chapter's bar and the key that casts off in the place of the jobs, once enough of them are done and none waits to be claimed.</summary>
public class EpisodeAscendView : NerithCanvasView
{
    [Data] SceneObject _episodeXXContent, _goalsContent, _episodeContent;
    [Data] PushButton _ascendButton;
    /// <summary>Holds a marker for each job, and a last child that is none.</summary>
    [Data] SceneObject _episodeMarkerContainer;
    [Data] LocalisedText _episodeLocalize;
    [Data] Label _goalCount;

    IContent? _content;
    IStage? _stage;
    IStartup _startup;
    ActionListeners? listeners;
    List<EpisodeMarker> _episodeMarkers = [];

    protected override void Initialise()
    {
        base.Initialise();
        _ascendButton.onClickActions.Add(HandleAscendButtonClick);
        _episodeMarkers = [.. _episodeMarkerContainer.Children.SkipLast(1).Select(child => child.Get<EpisodeMarker>()).OfType<EpisodeMarker>()];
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

    void OnAscensionAvailable(AscensionAvailableAction action) => UpdateProgressSlider(true);
    void OnClaimGoal(ClaimGoalStateAction action) => UpdateProgressSlider(true);
    /// <summary>The job that follows a claimed one may be done already.</summary>
    void OnGoalActivated(GoalActivatedAction action) => UpdateProgressSlider(false);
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
        FillEpisodeMarkers(_stage.stageData.numberOfGoalsRequired);
        UpdateProgressSlider(isSameStage);
        _episodeLocalize.Term = QvTranslation.MakeTerm(QvTranslation.Key.UI.EpisodeTitle, _stage.stageData.id);
    }

    void FillEpisodeMarkers(int required)
    {
        var markers = _episodeMarkerContainer.Children;
        if (markers.Count - 1 < required) NerithLog.LogError("You have exceeded the maximum Episode Marker count. Make More Episode Markers");
        else for (var i = 0; i < markers.Count - 1; i++) markers[i].SetActive(i < required);
    }

    public virtual void UpdateProgressSlider(bool updateEpisodeMarkers)
    {
        if (_stage?.stageSavedData is not { } saved) return;
        var (completed, required) = (saved.GetNumberOfCompletedGoals(), _stage.stageData.numberOfGoalsRequired);
        if (updateEpisodeMarkers) UpdateEpisodeMarkers(completed);
        _goalCount.Text = $"{Math.Min(completed, required)}/{required}";

        var isPlaceholder = Utils.Stage.StageIdIsXX(_stage.instanceId);
        // An outing has no end of its own, so its last jobs must stay in sight.
        var canAscend = _stage.CanAscend && _content is not IEventContent && !Array.Exists(_stage.activeGoals, goal => goal is { canClaim: true });
        _episodeXXContent.SetActive(isPlaceholder);
        _episodeContent.SetActive(!isPlaceholder && canAscend);
        _goalsContent.SetActive(!isPlaceholder && !canAscend);
    }

    void UpdateEpisodeMarkers(int completed)
    {
        if (_startup is not NerithStartupBase startup)
        {
            NerithLog.LogError(
                "Could not cast the startup to a NerithStartupBase type within the UpdateEpisodeMarkers method inside of the class EpisodeAscendView.");
            return;
        }
        var triggers = _content?.currentStageId is { } stageId ? startup.GetSequenceActivationConditionAssets(stageId) : null;
        var storyCounts = triggers?.OfType<NumGoalsClaimedActivationConditionDataAsset>()
            .Select(trigger => ((NumGoalsClaimedActivationConditionData)trigger.data).count).ToHashSet() ?? [];
        for (var i = 0; i < _episodeMarkers.Count; i++)
            if (_episodeMarkers[i] != null) _episodeMarkers[i].SetStatus(i < completed, storyCounts.Contains(i + 1));
    }

    void HandleAscendButtonClick()
    {
        // Between the panels of a chapter's end the key can be reached for a moment.
        if (_content?.nextStageId is not null && !AscensionWatch.Begun) PanelManager.Instance!.ShowPanel<EndEpisodeConfirmationPanel>(clearActive: false);
    }
}
