/*
 * Shows a pet's card whose ring, countdown and collect button follow its collector entity.
 * ConfigureForCollector stores the entity before the base panel takes the card, as
 * RefreshStatsDisplay gets the payout's picture from it. ProgressRingUpdate then runs at once and
 * again from HandleFrame. Without an entity or a state, the ring, countdown and button are hidden.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>A pet's card, with the ring of its round and a key that collects.</summary>
public class CollectorUpgradeDetailsPanel : BaseUpgradeDetailsPanel
{
    const string TapToCollectTerm = "UI/CollectorUpgradeDetailsPanel/TapToCollect", CollectInXTerm = "UI/CollectorUpgradeDetailsPanel/CollectIn";

    [Data] PushButton collectButton;
    [Data] Image collectButtonIcon, payoutIcon, progressRing;
    [Data] Label collectorCollectInText;

    ICollectorEntity? collectorEntity;
    /// <summary>
    /// The seconds last written to the countdown: -1 makes the next update write it, and
    /// long.MaxValue stands for a round that can be collected.
    /// </summary>
    long shownSeconds;

    public void ConfigureForCollector(IUpgradeableCurrency currency, ICollectorEntity? collector)
    {
        collectorEntity = collector;
        shownSeconds = -1;
        ConfigureForCurrency(currency);
        ProgressRingUpdate();
    }

    protected override void Initialise()
    {
        base.Initialise();
        collectButton.onClickActions.Add(OnCollectButtonPressed);
    }

    protected override void HandleFrame() => ProgressRingUpdate();

    protected virtual void ProgressRingUpdate()
    {
        var state = collectorEntity?.generatorState;
        var canCollect = state is not null && collectorEntity!.CanCollect();
        progressRing.Object.SetActive(state is not null);
        collectorCollectInText.Object.SetActive(state is not null);
        collectButton.Object.SetActive(canCollect);
        if (state is null) return;

        progressRing.FillAmount = state.generatorStateType is "Produce" or "WaitToCollect" ? state.progress : 0;
        var left = Utils.GetDurationLeftInMilliseconds(collectorEntity!);
        // Whole seconds keep the text from being rebuilt each frame: 4999 and 4100 ms both give 4,
        // and only 3999 writes again.
        var seconds = canCollect ? long.MaxValue : left / 1000;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        collectorCollectInText.Text = canCollect ? QvTranslation.Get(TapToCollectTerm) : CardTexts.Fill(CollectInXTerm, Utils.TimeFormat.TimerOutput(left));
    }

    void OnCollectButtonPressed()
    {
        // Asked again at the press; a missing entity gives null, which also returns here.
        if (collectorEntity?.CanCollect() != true) return;
        PanelManager.Instance!.CloseAllPanels();
        var action = _actionService.Get<CollectorUICollectAction>();
        action.Initialize(_upgradeableCurrency.instanceId);
        _actionService.Dispatch(action);
    }

    protected override void RefreshStatsDisplay()
    {
        statsDisplay.Configure(_upgradeableCurrency, showUpgradedValue: true);
        var payout = UIDatabaseContainer.Instance?.GetSpecificRewardSprite(collectorEntity?.payoutEntity.instanceId);
        foreach (var image in new[] { bonusImage, payoutIcon, collectButtonIcon }) image.Show(payout);
    }

    protected override void UpdateChipIcon() => chipCurrencyIcon.Show(UIDatabaseContainer.Instance?.GetCollectorChipSprite());

    /// <summary>The cards of a pet are not for sale.</summary>
    public override void UpgradeButtonPressed()
    {
        // The card is passed as its own currency, so its amount is held against its own
        // requirement: 3 of 5 opens the panel for missing credits, 5 of 5 goes on to the base. At
        // the highest level the cost isn't looked at.
        if (_upgradeableCurrency.isMaxLevel || CurrencyCost.Of(_upgradeableCurrency, _upgradeableCurrency).CanUpgrade) base.UpgradeButtonPressed();
        else PanelManager.Instance!.GetPanel<CollectorMissingCreditsPanel>()?.Show(_upgradeableCurrency);
    }
}
