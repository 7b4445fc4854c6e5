/*
 * Draws one job in a row and passes a click on a finished job to onGoalClaimed, which the panel
 * sets. FillView draws the whole row when a job is bound, and progress actions afterwards refresh
 * just the bar, button and text. The previous ids and wasInteractable survive CleanupView on
 * purpose: they let FillView tell a new job from the same one put up again.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Shows a job: what it asks for, how far it is, what it pays.</summary>
public class ActiveGoalView : NerithEntityView<IGoal>
{
    const string UnitIconColour = "UnitIcon_Recolour";
    const int RowsAcross = 3, Gap = 12;

    [Data] PushButton _button;
    [Data] Label _goalTitle, _goalProgress;
    [Data] LocalisedText _goalTitleLocalize;
    [Data] Slider _progressSlider;
    [Data] GoalItemVisualEffects goalItemVisualEffects;
    [Data] Image goalTypeIcon;
    [Data] Image[] rewardTypeIcons = [];
    [Data] Material? recolourBaseMaterial;
    [Data] LayoutElement goalLayoutElement;
    [Data] RectTransform? parentTransform;
    /// <summary>A row without a job is out of sight, and keeps its place.</summary>
    [Data] CanvasGroup group;

    [NotData] public Action<IGoal>? onGoalClaimed;

    string? previousGoalId, previousStageId;
    /// <summary>
    /// The canClaim value that UpdateGoalState last saw. FillView and OnProgressGoal read it before
    /// that method overwrites it.
    /// </summary>
    bool wasInteractable;
    IStage? stage;
    ActionListeners? listeners;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<StageInitializedAction>(action => stage = action.stage);
    }

    protected override void Initialise()
    {
        base.Initialise();
        _button.onClickActions.Add(HandleButtonClick);
        SafeAreaResizer.onSafeAreaChanged += OnSafeAreaChanged;
    }

    protected override void Deinitialise()
    {
        SafeAreaResizer.onSafeAreaChanged -= OnSafeAreaChanged;
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnSafeAreaChanged(Rect safeArea)
    {
        // Three rows share the parent's width, less a gap each: a width of 1080 gives 1080 / 3 -
        // 12 = 348. The preferred height stays as it is.
        if (parentTransform != null) goalLayoutElement.Preferred = goalLayoutElement.Preferred with { X = parentTransform.Size.X / RowsAcross - Gap };
    }

    /// <summary>The load is no routine of this view, which is switched off while the chapter's bar has the place of the jobs.</summary>
    public override void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete) =>
        binding.Load(CoroutineHelper.Instance!, LoadSequence(onProgress, onComplete));

    protected override void FindEntities() => EntityListeners.On<ProgressGoalStateAction>(OnProgressGoal, Entity);

    protected override void FillView()
    {
        group.Alpha = 1;
        SetIcons();
        GoalDescription.Write(Entity, _goalTitle, _goalTitleLocalize);
        // A job also counts as new when the stage or its claimable state has changed since the row
        // was last filled. An unchanged job gets its bar set at once, because CleanupView put the
        // slider to 0 and it would otherwise visibly fill up again.
        var isNew = previousGoalId != Entity.staticDataId || previousStageId != stage?.staticDataId || Entity.canClaim != wasInteractable;
        if (isNew) goalItemVisualEffects.ShowNewGoalHighlight(_button.Transform);
        else _progressSlider.Value = Fill;
        previousGoalId = Entity.staticDataId;
        previousStageId = stage?.staticDataId;
        goalItemVisualEffects.UpdateProgressSilder(Fill);
        // Has to follow the highlight, which hides the collect view. For a claimable job this call
        // brings it back.
        UpdateGoalState();
    }

    protected override void CleanupView()
    {
        group.Alpha = 0;
        _goalTitleLocalize.Term = _goalTitle.Text = "";
        _progressSlider.Value = 0;
        _button.Interactable = false;
        onGoalClaimed = null;
    }

    float Fill => GoalProgress.Fill(Entity);

    void SetIcons()
    {
        var looks = UIDatabaseContainer.Instance!;
        var types = looks.GetGoalTypesDataAsset(true)?.Data;
        // Without a sprite for this kind the icon keeps the one it had.
        goalTypeIcon.Sprite = types?.GetSmallGoalTypeSprite(Entity.GetType().Name, Utils.GetGoalTypeSpriteId(Entity)) ?? goalTypeIcon.Sprite;
        var showsUnit = Entity is GetTotalGeneratorUnitsGoal or HitGeneratorUnitTargetsGoal or GetGeneratorUnitsForGeneratorsGoal;
        // Rows are reused, so colour and material are also set back to white and null for jobs
        // that show no unit.
        goalTypeIcon.Colour = showsUnit && UIColourController.Exists ? UIColourController.Instance!.ReturnColourFromStringId(UnitIconColour, null) : Colour.White;
        goalTypeIcon.Material = showsUnit ? recolourBaseMaterial : null;

        var reward = _entityResolver.Resolve<IReward>(Entity.goalData.rewardId) is { } paid ? looks.GetGenericRewardSprite(paid, true) : null;
        foreach (var icon in rewardTypeIcons)
        {
            icon.Sprite = reward;
            icon.On = reward != null;
        }
    }

    /// <summary>Tells of the job, so that a kind which the player has not met can be introduced.</summary>
    public void AnnounceGoal()
    {
        if (_entity is null || _actionService?.Get<NewGoalAttainedAction>() is not { } action) return;
        // The true asks for a prompt introduction. NewGoalTypeQueueManager then starts its short
        // delay instead of just queueing the job, unless it is still loading.
        action.Initialize(_entity, true);
        _actionService.Dispatch(action);
    }

    void OnProgressGoal(ProgressGoalStateAction action)
    {
        // The flag still holds the state before this step, so the step that completes the job
        // moves the bar a last time, and later ones leave the finished bar alone.
        if (!wasInteractable) goalItemVisualEffects.UpdateProgressSilder(Fill);
        UpdateGoalState();
    }

    public void UpdateGoalState()
    {
        // The row may have no job, for instance when a click arrives after cleanup.
        if (_entity is not { } goal) return;
        wasInteractable = goal.canClaim;
        if (_button.Interactable != wasInteractable) _button.Interactable = wasInteractable;
        goalItemVisualEffects.DoGoalCompleteFadeAttractor(wasInteractable);
        _goalProgress.Text = GoalProgress.Text(goal);
    }

    void HandleButtonClick()
    {
        // The job is asked again at the click rather than trusting the button's state, and without
        // a callback the click claims nothing.
        if (_entity is { canClaim: true } goal) onGoalClaimed?.Invoke(goal);
        UpdateGoalState();
    }

    public void OnModifyLocalize() => QvTranslation.GoalTranslation(_entity, _goalTitleLocalize.Term);
}
