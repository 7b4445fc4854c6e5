/*
 * Presents the reward of a finished job and claims it on a click. GoalCompletePanel calls
 * ConfigureGoalCompleteView before it shows itself, and that call picks the crate or the payout
 * display. A payout is calculated here, ahead of the claim, and its seed is handed to the stage so
 * that the claim can arrive at the same result. The stage comes from StageInitializedAction, and
 * without one the click closes the panel but claims nothing.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows what a job pays, and claims exactly that.</summary>
public class GoalCompleteView : NerithEntityView<IGoal>
{
    public EffectItem? alertEffect, collectEffect;

    [Data] PushButton claimButton;
    [Data] LocalisedText claimLocalize, _bodyLocalize;
    [Data] KeepersList list;
    [Data] SceneObject gachaReward;
    [Data] Image gachaCrateImage;
    [Data] PayoutCard currencyReward;

    IStage? _stage;
    IRewardService _rewardService;
    IRandomService _randomService;
    ActionListeners? listeners;
    /// <summary>The id of the parcel or currency whose name the text holds.</summary>
    string rewardNameId = "";

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
        _randomService = resolver.Resolve<IRandomService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<StageInitializedAction>(action =>
        {
            _stage = action.stage;
            list.Open(action.stage);
        });
    }

    protected override void Initialise()
    {
        base.Initialise();
        claimButton.onClickActions.Add(HandleButtonClick);
    }

    protected override void Deinitialise()
    {
        if (claimButton != null) claimButton.onClickActions.Remove(HandleButtonClick);
        listeners?.Stop();
        base.Deinitialise();
    }

    public void ConfigureGoalCompleteView(IGoal goal)
    {
        // This arms the claim button, since HandleButtonClick ignores clicks while there is no
        // job.
        _entity = goal;
        list.Show(goal);
        var reward = _rewardService.GetReward<IReward>(goal.goalData.rewardId);
        var isCrate = reward is IGachaReward;
        gachaReward.SetActive(isCrate);
        currencyReward.Object.SetActive(!isCrate);
        if (isCrate) ShowCrate(goal.goalData.rewardId);
        else if (reward is not null) ShowPayout(reward);

        var kind = isCrate ? "GachaReward" : "Rewards";
        QvTranslation.SetTermOnLocalizeComponent(claimLocalize, QvTranslation.Key.UI.GoalCompletePanel, "Claim", kind);
        QvTranslation.SetTermOnLocalizeComponent(_bodyLocalize, QvTranslation.Key.UI.GoalCompletePanel, "BodyText", kind);
        // Comes after ShowCrate or ShowPayout because OnModifyLocalizeBodyText reads the
        // rewardNameId that they set.
        _bodyLocalize.Localise();
    }

    void ShowCrate(string rewardId)
    {
        rewardNameId = rewardId;
        gachaCrateImage.Sprite = UIDatabaseContainer.Instance!.GetCrateDisplayData(rewardId, true)?.CrateRewardPreview ?? gachaCrateImage.Sprite;
    }

    void ShowPayout(IReward reward)
    {
        int seed;
        // To the claim these two mean "no seed": it would roll anew and pay something else.
        do seed = _randomService.GetRandomSeed(); while (seed is 0 or -1);
        // Seeding has to come directly before the calculation, so that the amounts follow from
        // this seed. The same number then goes to the stage, if it is a LumaroomStage.
        _randomService.InitializeRandom(seed);
        var payouts = reward.CalculatePayouts();
        (_stage as LumaroomStage)?.SetRewardSeed(seed);

        if (payouts.Length > 1) NerithLog.LogError("There is more than one Payout Result. Consider implementing display for multiple payout results.");
        // With several payouts the card shows the first, and the error above is logged.
        var payout = payouts.FirstOrDefault();
        rewardNameId = payout.currencyId ?? "";
        currencyReward.Show(payout, $"x{NumberFormatter.FormatDouble(payout.currencyAmount)}");
    }

    void HandleButtonClick()
    {
        // The key can still be hit while the card fades.
        if (_entity is not { } goal) return;
        // Cleared before anything else happens, so a second click finds no job and cannot claim
        // twice. The local variable keeps the job for the steps below.
        _entity = null;
        // A parcel makes a sound of its own when it lands.
        if (!gachaReward.Active) PanelManager.Instance!.StartEffect(collectEffect);
        list.Tick();
        _stage?.ClaimGoal(goal);
        PanelManager.Instance!.ClosePanel<GoalCompletePanel>();
    }

    public void OnModifyLocalizeBodyText() => QvTranslation.GoalRewardTranslation(rewardNameId, _bodyLocalize.Term);
}
