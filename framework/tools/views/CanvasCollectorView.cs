/*
 * Shows a collector, first as something to buy and later as something to collect from.
 * FindEntities looks up the cards that the purchase requires and the stages of the current
 * content; SetViewState uses the cards to show or hide the view, and UpdateButtons lays out the
 * controls by the state of the entity. When a required card becomes available or is obtained,
 * Refresh runs both parts, visibility first. HandleFrame moves the progress slider between these
 * updates.
 */
using System.Collections;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

[Unused]
public class CanvasCollectorPanel : CanvasEntityPanel<ICollectorEntity, CanvasCollectorView>;

/// <summary>A collector, hidden until every card that its purchase requires is in reach.</summary>
[Unused]
public class CanvasCollectorView : CanvasBaseCollectorView<ICollectorEntity>
{
    /// <summary>Holds what a bought collector needs.</summary>
    [Data] SceneObject _collectContainer;

    IUpgradeableCurrency[] _buyRequirementUpgradeableCurrencies = [];
    /// <summary>
    /// CalculateAvailableStageId walks these from the front, so their order decides which stage it
    /// names.
    /// </summary>
    IStageData[] _stageDatas = [];
    IUserSavedData _userSavedData;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override IEnumerator LoadSequence(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        yield return base.LoadSequence(onProgress, onComplete);
        // Hiding ends this routine, so whoever waits has been told before.
        SetViewState();
    }

    protected override void FindEntities()
    {
        base.FindEntities();
        SetBuyRequirementUpgradeableCurrencies();
        // One pair of listeners for each required card, tied to that card, so news of other cards
        // does not refresh this view.
        foreach (var currency in _buyRequirementUpgradeableCurrencies)
        {
            EntityListeners
                .On<CurrencyAvailableAction>(OnCurrencyAvailable, currency)
                .On<CurrencyObtainedAction>(OnCurrencyObtained, currency);
        }
        var content = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)!;
        // Ids that resolve to nothing are dropped here, so the search for a stage needs no null
        // checks.
        _stageDatas = [.. _dataResolver.ResolveAll<IStageData>(content.contentData.stageIds).OfType<IStageData>()];
    }

    protected override void CleanupEntities()
    {
        _buyRequirementUpgradeableCurrencies = [];
        _stageDatas = [];
        base.CleanupEntities();
    }

    /// <summary>
    /// A requirement whose card cannot be resolved is left out of the list, and so neither hides
    /// the view nor counts as waited for.
    /// </summary>
    protected virtual void SetBuyRequirementUpgradeableCurrencies() =>
        _buyRequirementUpgradeableCurrencies =
        [
            .. _entityResolver.ResolveAll<IUpgradeableCurrency>(
                Array.ConvertAll(Entity.collectorBalanceData.upgradeableCurrencyBuyRequirements, requirement => requirement.upgradeableCurrencyId)).OfType<IUpgradeableCurrency>()
        ];

    protected virtual void OnCurrencyAvailable(CurrencyAvailableAction action) => Refresh();
    protected virtual void OnCurrencyObtained(CurrencyObtainedAction action) => Refresh();

    void Refresh()
    {
        // Visibility has to be settled first, because UpdateView does nothing while the object is
        // inactive. In the other order a view that has just appeared would keep its old contents.
        SetViewState();
        UpdateView();
    }

    /// <summary>
    /// A card that is neither available nor obtained hides the view. Without any required cards the
    /// condition holds and the collector is shown.
    /// </summary>
    protected virtual void SetViewState() =>
        Object.SetActive(_buyRequirementUpgradeableCurrencies.All(currency => currency.available || currency.obtained));

    protected override void UpdateView()
    {
        // Actions still arrive while the view is hidden. Drawing is skipped then, and Refresh
        // catches up once the view is shown.
        if (Object.Active) base.UpdateView();
    }

    protected override void UpdateButtons()
    {
        // A state that is not listed leaves the controls as they were.
        switch (Entity.generatorStateType)
        {
            case "WaitToBuy":
                // Waiting for a stage comes before the price: even with enough currency the button
                // stays disabled and names the stage instead. An empty or null id reads as "no
                // known stage".
                if (_buyRequirementUpgradeableCurrencies.Any(IsWaiting))
                    SetupButton(_buyButton, false, $"Available at {(CalculateAvailableStageId() is { Length: > 0 } stage ? stage : "no known stage")}");
                else
                    SetupButton(_buyButton, Entity.CanBuy(), $"Buy Collector ({NumberFormatter.FormatDouble(Entity.costToBuy)} {Entity.collectorBalanceData.buyCurrencyId})");
                _collectContainer.SetActive(false);
                _progressSlider.Object.SetActive(false);
                HideButton(_collectButton);
                HideInfoButton();
                break;
            case "Produce" or "WaitToCollect":
                // Both states share one layout and differ in the button alone: "WaitToCollect"
                // gives an enabled "Collect", "Produce" a disabled "Producing".
                var waits = Entity.generatorStateType == "WaitToCollect";
                HideButton(_buyButton);
                _collectContainer.SetActive(true);
                SetupInfoButton();
                SetupButton(_collectButton, waits, waits ? "Collect" : "Producing");
                _progressSlider.Object.SetActive(true);
                break;
        }
    }

    /// <summary>Whether a card is owned, but the stage has no use for it yet.</summary>
    static bool IsWaiting(IUpgradeableCurrency currency) => currency is { obtained: true, available: false };

    /// <summary>The first stage that, together with those before it, offers every card that is waited for.</summary>
    protected virtual string? CalculateAvailableStageId()
    {
        // If cards a and b are waited for, and the first stage offers a and the second b, the set
        // shrinks to b and then to nothing, so the second id is returned. With nothing to wait
        // for, the first stage would be returned, so the caller checks for that before.
        var missing = _buyRequirementUpgradeableCurrencies.Where(IsWaiting).Select(currency => currency.staticDataId).ToHashSet();
        foreach (var stage in _stageDatas)
        {
            missing.ExceptWith(stage.availableCurrencyIds);
            if (missing.Count == 0) return stage.id;
        }
        VantorLog.LogWarning("<b>ICollectorEntity</b> has upgradeableCurrencyBuyRequirements IUpgradeableCurrencys that will never be made Available by any IStage or IContent");
        return null;
    }

    /// <summary>
    /// Once the collector is bought null is passed, which hides the requirement container.
    /// </summary>
    protected override void UpdateRequirements() =>
        CreateRequirementViews(Entity.generatorStateType == "WaitToBuy" ? Entity.collectorBalanceData.upgradeableCurrencyBuyRequirements : null);

    protected override void UpdateSliderText(string payoutText) => _progressSlider.SetText(payoutText);

    protected override void HandleFrame()
    {
        // The pattern also covers a missing entity and a missing state, so the slider keeps its
        // value until there is progress to read.
        if (_entity is { generatorStateType: "Produce" or "WaitToCollect", generatorState: { } state }) _progressSlider.Value = state.progress;
    }
}
