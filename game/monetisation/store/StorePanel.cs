/*
 * Builds and presents the store in two halves that load apart: one coroutine fills the sections of
 * the content, another those of the stage, one section after another. The panel is switched on for
 * that while the veil hides it, and goes to sleep once both halves stand and it isn't presented.
 * Inject must have run before a fill, as the items come from the resolver. Scroll requests and the
 * kept place are held here until a showing or a caller takes them.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The store: six sections in one list. Three are filled for each content, three for each stage.</summary>
public class StorePanel : ScrollPanel, IInjectable, IStoreViews
{
    [Data] BestDealStorePurchasePanel bestDeal;
    [Data] UpgradeableStorePurchasePanel upgradeableCurrencies;
    [Data] CrateStorePurchasePanel crates;
    [Data] SoftCurrencyStorePurchasePanel softCurrency;
    [Data] ZerriumStorePurchasePanel zerrium;
    [Data] TimeSkipStorePurchasePanel timeskips;
    /// <summary>Views load only while they are switched on. This keeps them out of sight meanwhile.</summary>
    [Data] CanvasGroup veil;

    IEntityResolver _entityResolver;
    ActionListeners? listeners;
    Action? onShowScrollToAction;
    float? keptPlace;
    /// <summary>1 when that half is built, else 0.</summary>
    float contentLoadingProgress, stageLoadingProgress;

    public BestDealStorePurchasePanel BestDeal => bestDeal;
    public UpgradeableStorePurchasePanel UpgradeableCurrencies => upgradeableCurrencies;
    public CrateStorePurchasePanel Crates => crates;
    public SoftCurrencyStorePurchasePanel SoftCurrency => softCurrency;
    public ZerriumStorePurchasePanel Zerrium => zerrium;
    public TimeSkipStorePurchasePanel TimeSkips => timeskips;
    public RectTransform ZerriumSection => zerrium.RectTransform;

    public interface IStoreGroup
    {
        /// <summary>Null while the section is not filled.</summary>
        SceneObject[]? Items { get; }
        SceneObject? GetObjectForPurchase(string purchaseId);
    }

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        listeners?.Stop();
        // Advancing a stage voids only the stage half. The content half stays at 1, so refilling
        // the stage sections alone is enough to let the panel sleep again.
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<PreClearContentAction>(OnPreClearContent)
            .On<AdvanceStageStateAction>(_ => stageLoadingProgress = 0);
        contentLoadingProgress = stageLoadingProgress = 0;
    }

    void OnPreClearContent(PreClearContentAction action)
    {
        contentLoadingProgress = 0;
        stageLoadingProgress = 0;
        // The kept place belongs to the list of the content that is going, so it goes too.
        keptPlace = null;
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        // Listeners exist only after Inject; a panel that was never injected has filled no section
        // and skips the cleanup.
        if (listeners is not null) CleanupContentEntityViews();
        base.Deinitialise();
    }

    public IEnumerator PopulateContentStoreCurrencyViews(Action<float>? onProgress)
    {
        yield return Fill(zerrium, onProgress, 0);
        yield return Fill(softCurrency, onProgress, 1);
        yield return Fill(timeskips, onProgress, 2);
        contentLoadingProgress = 1;
        SleepWhenFilled();
    }

    public IEnumerator PopulateStageStoreCurrencyViews(Action<float>? onProgress)
    {
        yield return Fill(upgradeableCurrencies, onProgress, 0);
        yield return Fill(crates, onProgress, 1);
        yield return Fill(bestDeal, onProgress, 2);
        stageLoadingProgress = 1;
        SleepWhenFilled();
    }

    IEnumerator Fill<T>(IEntityGroup<T> section, Action<float>? onProgress, int third) where T : class, IStorePurchase
    {
        // Fill is a plain method, not an iterator, so this runs as soon as the caller reaches it,
        // before the section's routine starts. It is repeated for each section, which wakes the
        // panel again if it was switched off between two of them.
        Object.SetActive(true);
        // The ordinal sort gives the items an order that depends on neither the resolver nor the
        // language. The argument third is 0, 1 or 2, the section's share of the progress.
        return section.CreateEntityViews([.. _entityResolver.ResolveAll<T>().OrderBy(item => item.instanceId, StringComparer.Ordinal)],
            onProgress is null ? null : Utils.PartialProgressAction(onProgress, third, 3));
    }

    void SleepWhenFilled()
    {
        // If just one half is at 1, the other may still be loading its views, and a sleeping panel
        // would hold them up.
        if (contentLoadingProgress >= 1 && stageLoadingProgress >= 1 && !isBeingPresented) Object.SetActive(false);
    }

    public void CleanupContentEntityViews()
    {
        zerrium.CleanupEntityViews();
        softCurrency.CleanupEntityViews();
        timeskips.CleanupEntityViews();
        CleanupStageEntityViews();
    }

    public void CleanupStageEntityViews()
    {
        upgradeableCurrencies.CleanupEntityViews();
        crates.CleanupEntityViews();
        bestDeal.CleanupEntityViews();
    }

    /// <param name="scrollPosition">1 is the top.</param>
    public void ShowAndScrollTo(float scrollPosition)
    {
        // The request must be set before Show, because OnShow is what takes it and runs it.
        onShowScrollToAction = () => SetScroll(scrollPosition);
        Show();
    }

    /// <summary>The player is called away, to greet somebody who was in a parcel, and will come back to this place.</summary>
    public void KeepPlace()
    {
        if (isBeingPresented) keptPlace = scrollRect.VerticalPosition;
    }

    /// <summary>Gives the kept place, once.</summary>
    public float? TakePlace()
    {
        var place = keptPlace;
        keptPlace = null;
        return place;
    }

    /// <summary>Scrolls to the section that sells the currency. Naps count as selling what the rooms earn.</summary>
    public void SnapToCurrency(string currencyId)
    {
        IStoreGroup? section = null;
        if (currencyId == NerithIdManager.SoftCurrencyId) section = softCurrency;
        else if (currencyId == NerithIdManager.HardCurrencyId) section = zerrium;
        else if (currencyId == NerithIdManager.GameCurrencyId) section = timeskips;
        // An unknown currency, an unfilled section or one without tiles leaves the list where it
        // is.
        if (section?.Items is [var first, ..]) SnapToTarget(first.RectTransform);
    }

    public void ShowTimedReward(bool isConnected, bool isUnlocked) => crates.ShowTimedReward(isConnected, isUnlocked);

    protected override void Enabled() => ShowIfPresented();

    void ShowIfPresented()
    {
        veil.Alpha = isBeingPresented ? 1 : 0;
        veil.BlocksInput = isBeingPresented;
    }

    protected override void OnShow()
    {
        base.OnShow();
        ShowIfPresented();
        var scroll = onShowScrollToAction;
        // Cleared before it runs, so one request moves the list once and later showings start
        // without it.
        onShowScrollToAction = null;
        scroll?.Invoke();
    }

    protected override void OnHide()
    {
        onShowScrollToAction = null;
        base.OnHide();
    }

    protected override void ClosePanel()
    {
        // A close that arrives while the panel isn't presented is dropped.
        if (isBeingPresented) base.ClosePanel();
    }
}
