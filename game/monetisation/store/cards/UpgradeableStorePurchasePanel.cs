/*
 * Runs the shelf in timed cycles. When the views are built, the stored cycle of the current stage
 * is restored if it still runs; otherwise a new one is drawn in the next frame. Drawing picks
 * cards from the stage's pool, saves them, starts the timer and gives them tiles by rarity. The
 * timer's end, a resumed game, a closed purchase panel and a completed stage change ask
 * RefreshIfNeeded, which draws only when the cycle is over. While contentCycleData is null the
 * section rests, and such requests do nothing.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The cards on the shelf: up to three that the player knows, drawn anew every two hours and for every stage.</summary>
public partial class UpgradeableStorePurchasePanel : StoreSection<IUpgradeableStorePurchase, UpgradeableStorePurchaseView>, ITimerListener, IPatchable
{
    public const int MAX_ITEMS = 3;
    public const double CYCLE_DURATION_HOURS = 2;
    /// <summary>
    /// 2 hours of 3,600,000 ms each make 7,200,000 ms.
    /// </summary>
    public const long CYCLE_DURATION_MS = (long)(CYCLE_DURATION_HOURS * TimeSpan.MillisecondsPerHour);

    [Data] string groupTag = "";
    [Data] string[] shopRarities = [];
    [Data] SceneObject noChipsDisplay;
    [Data] Label refreshLabel;

    ICurrencyService _currencyService;
    IEntityResolver _entityResolver;
    IEntityLoaderService _entityLoaderService;
    ITimerService _timerService;
    IStandardContent? _content;
    ActionListeners? listeners;
    Dictionary<string, UpgradeableStorePurchaseView[]> rarityViews = [];
    /// <summary>
    /// Not null while a draw waits for the next frame.
    /// </summary>
    Routine? refreshStoreRoutine;
    /// <summary>The time at which the running cycle began.</summary>
    long lastCardRefreshTime;

    public ITimerSubscription? timerSubscription { get; private set; }
    public long cardRefreshExpiry => lastCardRefreshTime + CYCLE_DURATION_MS;

    protected override string Tag => groupTag;
    long Now => _timerService.gameTimestamp;
    static CharacterCurrencyPurchasePanel? PurchasePanel => PanelManager.Instance?.GetPanel<CharacterCurrencyPurchasePanel>();

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _timerService = resolver.Resolve<ITimerService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<StaticDataAddedAction>(LoadPools)
            .On<StaticDataRemovedAction>(UnloadPools)
            .On<TimeSkipActivatedAction>(OnTimeSkip)
            .On<ContentInitializedAction>(action => _content = action.content as IStandardContent)
            .On<ChangeStageCompleteAction>(_ => RefreshIfNeeded())
            .On<AscensionCompleteStateAction>(_ => EndCycleWithStage());
    }

    protected override void Initialise()
    {
        base.Initialise();
        TryPatch();
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        Rest();
        base.Deinitialise();
    }

    void LoadPools(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<IUpgradeableCurrencyPool, IUpgradeableCurrencyPoolData>(action.GetIds<IUpgradeableCurrencyPoolData>());

    void UnloadPools(StaticDataRemovedAction action) => _entityLoaderService.UnloadEntities(
        _entityResolver.ResolveAll<IUpgradeableCurrencyPool>(action.GetIds<IUpgradeableCurrencyPoolData>()).OfType<IUpgradeableCurrencyPool>().ToArray());

    public override IEnumerator CreateEntityViews(IUpgradeableStorePurchase[] entities, Action<float>? onProgress)
    {
        // Drops the handlers of an earlier fill, so that those added below count each purchase
        // once.
        Rest();
        // All cards of a cycle may be of one rarity.
        yield return base.CreateEntityViews([.. entities.SelectMany(item => Enumerable.Repeat(item, MAX_ITEMS))], Share(onProgress, 0, 2));
        // Needed before RestoreCycle, which looks up free tiles by rarity. With MAX_ITEMS copies
        // of each item, a rarity with one item has 3 tiles, enough for a whole cycle.
        rarityViews = shopRarities.ToDictionary(rarity => rarity, rarity => Array.FindAll(_entityViews, view => view.Entity.storePurchaseData.tagIds.Contains(rarity)));
        RestoreCycle();
        UpgradeableStorePurchase.onUpgradeableStorePurchaseMade += CountPurchase;
        QvApplicationStatus.OnGamePaused += OnGamePaused;
        PurchasePanel?.PostHidePanel += RefreshIfNeeded;
        onProgress?.Invoke(1);
    }

    public override void CleanupEntityViews()
    {
        Rest();
        base.CleanupEntityViews();
    }

    /// <summary>Nothing is saved here: each change was saved when it happened, and by now the stage may be another.</summary>
    void Rest()
    {
        UpgradeableStorePurchase.onUpgradeableStorePurchaseMade -= CountPurchase;
        QvApplicationStatus.OnGamePaused -= OnGamePaused;
        PurchasePanel?.PostHidePanel -= RefreshIfNeeded;
        EndCycle();
    }

    void EndCycle()
    {
        StopTimer();
        refreshStoreRoutine?.Stop();
        refreshStoreRoutine = null;
        activeCycle = null;
        contentCycleData = null;
    }

    void RestoreCycle()
    {
        if (_content is not null)
        {
            // After a patch that couldn't read the old data, the cycle starts now instead of at
            // the recorded time.
            lastCardRefreshTime = forceStoreRefresh ? Now : _content.standardContentSavedData.lastCardRefreshTime;
            forceStoreRefresh = false;
            contentCycleData = LoadCycleData();
            activeCycle = contentCycleData.GetValueOrDefault(NerithIdManager.GetUniqueStageId(_content) ?? "");
        }
        // Stored cards that can no longer be shown are replaced, and the number aimed at stays as
        // stored: of three with one gone, two are kept with their purchase counts and one is
        // drawn.
        if (activeCycle?.ActiveCurrencies is { } stored && Now < cardRefreshExpiry) Stock(Array.FindAll(stored, item => CardOf(item) is not null), stored.Length);
        else
        {
            activeCycle = null;
            RefreshDisplays();
            RefreshIfNeeded(force: true);
        }
    }

    // An outing begins with no card met, and must not wait a whole cycle for its first ones.
    protected override void HandleEnable()
    {
        // Only a cycle that was drawn empty is drawn again here; null, with no cycle running,
        // doesn't match.
        if (activeCycle?.ActiveCurrencies is []) RefreshStoreContents();
    }

    void OnGamePaused(bool paused)
    {
        if (!paused) RefreshIfNeeded();
    }

    void RefreshIfNeeded() => RefreshIfNeeded(force: false);

    void RefreshIfNeeded(bool force)
    {
        // A waiting draw already serves further requests, so only a forced one replaces it.
        if (contentCycleData is null || !force && refreshStoreRoutine is not null) return;
        // With no subscription the comparison with null is false, and the draw goes ahead.
        if (!force && Now < timerSubscription?.endTimestamp)
        {
            RefreshDisplays();
            return;
        }
        refreshStoreRoutine?.Stop();
        refreshStoreRoutine = CoroutineHelper.Instance?.StartRoutine(DrawNextFrame());

        IEnumerator DrawNextFrame()
        {
            yield return null;
            // Cleared before the draw, so that later requests aren't taken for repeats of this
            // one.
            refreshStoreRoutine = null;
            RefreshStoreContents();
        }
    }

    void RefreshStoreContents() => Stock([], MAX_ITEMS);

    /// <summary>Draws as many cards as the kept ones fall short of that number, and lets the cycle run.</summary>
    void Stock(UpgradeableStoreCycleData.ItemData[] kept, int count)
    {
        // Kept cards leave the candidates, so a draw can't add one that is already on the shelf.
        var candidates = Candidates().Where(card => !Array.Exists(kept, item => item.currencyId == card.staticDataId)).ToList();
        if (kept.Length < count) candidates.Shuffle();
        activeCycle = new()
        {
            UniqueStageId = NerithIdManager.GetUniqueStageId(_content!) ?? "",
            ActiveCurrencies = [.. kept, .. candidates.Take(count - kept.Length).Select(card => new UpgradeableStoreCycleData.ItemData { currencyId = card.staticDataId })],
        };
        SaveActiveCycleData();
        InitialiseTimerSubscription();
        RefreshDisplays();
    }

    IEnumerable<IUpgradeableCurrency> Candidates()
    {
        // A stage of another kind, or one without a pool id, gives no candidates, so nothing new
        // is drawn.
        var poolId = (_content!.currentStage?.stageData as LumaroomStageData)?.CurrencyPoolId;
        var pool = string.IsNullOrEmpty(poolId) ? null : _entityResolver.Resolve<IUpgradeableCurrencyPool>(poolId);
        return (pool?.upgradeableCurrencyPoolData.CurrencyIds ?? []).Select(id => _currencyService.GetCurrency(id)).OfType<IUpgradeableCurrency>()
            .Where(card => card is { available: true, obtained: true, isMaxLevel: false });
    }

    /// <summary>A stored card may have gone from the records, or belong to a game that was since begun anew.</summary>
    IUpgradeableCurrency? CardOf(UpgradeableStoreCycleData.ItemData? item) =>
        !string.IsNullOrEmpty(item?.currencyId) && _entityResolver.CanResolve<IUpgradeableCurrency>(item.currencyId)
        && _entityResolver.Resolve<IUpgradeableCurrency>(item.currencyId) is { obtained: true } card
            ? card
            : null;

    void RefreshDisplays()
    {
        // Each tile takes at most one card: two cards of the same rarity take the first and the
        // second tile of its row. Tiles left over are set to show no card.
        Dictionary<UpgradeableStorePurchaseView, UpgradeableStoreCycleData.ItemData> shown = [];
        foreach (var item in activeCycle?.ActiveCurrencies ?? [])
        {
            var rarityId = CardOf(item)?.currencyData.rarityId ?? "";
            if (!rarityViews.TryGetValue(rarityId, out var row)) NerithLog.LogError($"Bad rarity type requested: {rarityId}, does not match expected types.");
            else if (Array.Find(row, view => !shown.ContainsKey(view)) is { } free) shown[free] = item;
        }
        foreach (var view in _entityViews)
            if (shown.TryGetValue(view, out var item)) view.SetCurrencyToShow(item.currencyId, item.purchaseCount);
            else view.SetCurrencyToShow("", 0);
        // The base class listed all tiles here; from now on just the filled ones count.
        Items = [.. shown.Keys.Select(view => view.Object)];
        noChipsDisplay.SetActive(Items.Length == 0);
    }

    void CountPurchase(UpgradeableStorePurchase purchase)
    {
        var boughtId = purchase.upgradeableStorePurchaseData.Reward.currencyId;
        if (Array.Find(activeCycle?.ActiveCurrencies ?? [], item => item.currencyId == boughtId) is not { } bought) return;
        bought.purchaseCount++;
        SaveActiveCycleData();
        RefreshDisplays();
    }

    /// <summary>The next stage begins with a whole cycle.</summary>
    void EndCycleWithStage()
    {
        // The removal needs activeCycle and contentCycleData, which EndCycle sets to null.
        if (activeCycle is not null && contentCycleData!.Remove(activeCycle.UniqueStageId)) SaveCycleData(contentCycleData);
        EndCycle();
        // RestoreCycle reads this time at the next fill; with no stored cards for the new stage it
        // draws, and the timer runs from here.
        _content?.standardContentSavedData.SetStoreRefreshTime(Now);
    }

    void OnTimeSkip(TimeSkipActivatedAction action)
    {
        if (activeCycle is null) return;
        // Milliseconds that the skip reaches past the end of the cycle, negative when it stops
        // short. A skip of 3 hours with 30 minutes left gives 9,000,000, so the new start lies
        // 1,800,000 ms, or 30 minutes, in the past.
        var beyondTheEnd = (long)action.TimeSkipCurrencyData.secondsToSkip * TimerUtil.MILLISECONDS_IN_SECOND - (cardRefreshExpiry - Now);
        // The remainder in C# keeps the sign of its dividend, so the method adds a cycle and takes
        // the remainder again to stay between 0 and 7,199,999. For -3,600,000, an hour short of
        // the end, it gives 3,600,000: the cycle began an hour ago.
        lastCardRefreshTime = GetLastCardRefreshTime(beyondTheEnd);
        // The timer must be set from the moved start first: after a skip within the cycle,
        // RefreshIfNeeded then finds it running and only redraws the tiles.
        InitialiseTimerSubscription();
        RefreshIfNeeded(force: beyondTheEnd >= 0);
    }

    /// <summary>Cycles follow one another without a gap, also while nobody plays.</summary>
    /// <param name="elapsed">Since the end of any cycle.</param>
    long GetLastCardRefreshTime(long elapsed) => Now - (elapsed % CYCLE_DURATION_MS + CYCLE_DURATION_MS) % CYCLE_DURATION_MS;

    void InitialiseTimerSubscription()
    {
        StopTimer();
        // A start that lies cycles back is moved to the running one: an end 5 hours ago leaves a
        // remainder of 1 hour, so the cycle began 1 hour ago.
        if (cardRefreshExpiry <= Now) lastCardRefreshTime = GetLastCardRefreshTime(Now - cardRefreshExpiry);
        _content!.standardContentSavedData.SetStoreRefreshTime(lastCardRefreshTime);
        timerSubscription = new TimerSubscription(CYCLE_DURATION_MS, lastCardRefreshTime);
        _timerService.Subscribe(this);
    }

    void StopTimer()
    {
        if (timerSubscription is not null && _timerService.IsSubscribed(this)) _timerService.Unsubscribe(this);
        timerSubscription = null;
    }

    public void UpdateProgression(float progression)
    {
        if (Object.ActiveInScene) refreshLabel.Text = Utils.TimeFormat.GenericOutput(TimeSpan.FromMilliseconds(cardRefreshExpiry - Now));
    }

    public void OnTimerEnded(long count)
    {
        // With the subscription gone, RefreshIfNeeded can't take the cycle for running, and draws.
        StopTimer();
        RefreshIfNeeded();
    }
}
