/*
 * Keeps a queue of obtained cards and shows them one at a time. A card enters when it is obtained,
 * or after loading from WaitingIntroductions, which is kept alongside the queue. Each addition,
 * hidden panel or finished welcome starts a short wait, after which the oldest card's panel opens
 * if the screen is free. The card stays at the front while its panel is up; ShowSequence then
 * removes it and plays its story. The closing of a panel sets off the next round.
 */
using AssetBundles;
using Engine.Core;
using Nerith.CharacterIntroduction;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Introduces new crew, pets and costumes one after another, never over an open panel: first their card, then their story.</summary>
public class CharacterIntroductionManager : Singleton<CharacterIntroductionManager>, IInjectable
{
    /// <summary>Seconds of game time.</summary>
    [Data] float delayToShowPopup = 0.15f;
    /// <summary>The first serves until content has been downloaded.</summary>
    [Data] DataAssetAssetReference ftuCharacterIntroductionSequenceData = new(), fullCharacterIntroductionSequenceData = new();

    readonly Queue<IUpgradeableCurrency> sequenceQueue = [];
    CharacterIntroductionSequenceData? characterIntroductionSequenceData;
    ActionListeners? listeners;
    IEntityResolver _entityResolver;
    IStorySequenceService? _storySequenceService;
    /// <summary>
    /// One value for the whole queue, meant for the card at its front; DequeueCurrency sets it back
    /// to Standard.
    /// </summary>
    IntroSequenceType _nextSequenceType;

    public bool HasQueuedItem => sequenceQueue.Count > 0;
    public bool SkipCharacterIntroPanel => false;
    public bool SkipCharacterIntroSequence => false;

    protected override void Initialise() => PanelManager.onPanelHidden += HandleShowingCharacterObtainedPanel;

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _storySequenceService = resolver.Resolve<IStorySequenceService>();
        // Without this a second injection would leave the old listeners running beside the new
        // ones.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<CurrencyObtainedAction>(OnCurrencyObtained)
            .On<ClearContentAction>(OnClearContent)
            // The last one to be greeted is being welcomed in the world.
            .On<UpgradeableCurrencyVFXUpdatedAction>(_ => HandleShowingCharacterObtainedPanel(null))
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        PanelManager.onPanelHidden -= HandleShowingCharacterObtainedPanel;
    }

    public void PreloadDatabase(Action<DataAssetAssetReference>? onComplete)
    {
        // The full data is asked for only if assets were downloaded before; in every other case,
        // also without a loading controller, the first set serves.
        var reference = AssetLoadingController.Instance?.HasDownloadedAssetsPreviously == true
            ? fullCharacterIntroductionSequenceData
            : ftuCharacterIntroductionSequenceData;
        reference.LoadAsset(loaded =>
        {
            if (loaded is CharacterIntroductionSequenceData database) characterIntroductionSequenceData = database;
            else
                AssetBundleLog.LogError($"Failed to load CharacterIntroSequenceDatabase {reference.BundleName} {reference.AssetName}. This could cause "
                    + "missing introduction sequences! Please check if dependent bundles are included (if using base bundles, check streaming assets catalog).");
            // Called after a failure as well, so whoever waits for it is not held up. A failed
            // load leaves the database loaded earlier in place.
            onComplete?.Invoke(reference);
        });
    }

    CharacterIntroductionSequenceData? Database
    {
        get
        {
            // Logs at each read while nothing is loaded and hands back null; the callers here then
            // treat the card as having no sequence.
            if (characterIntroductionSequenceData == null) NerithLog.LogError("CharacterIntroductionSequenceData is null");
            return characterIntroductionSequenceData;
        }
    }

    public bool CurrencyHasSequence(ICurrency currency) => Database?.GetSequenceForCurrency(currency, _nextSequenceType) is not null;
    public void SetNextCurrencyUnlockType(IntroSequenceType type) => _nextSequenceType = type;
    /// <summary>
    /// A null currency gives false, since AddToQueue lets no null into the queue.
    /// </summary>
    public bool IsWaiting(IUpgradeableCurrency? currency) => sequenceQueue.Contains(currency!);
    public IUpgradeableCurrency? PeekQueue() => sequenceQueue.TryPeek(out var oldest) ? oldest : null;

    public void DequeueCurrency()
    {
        // The card leaves the queue and WaitingIntroductions together, otherwise it would be
        // introduced again after the next load.
        if (sequenceQueue.TryDequeue(out var greeted)) WaitingIntroductions.Remove(greeted.staticDataId);
        _nextSequenceType = IntroSequenceType.Standard;
    }

    void OnCurrencyObtained(CurrencyObtainedAction action)
    {
        // Cards unknown to the database are passed over, and one already waiting is not queued
        // twice.
        if (action.currency is IUpgradeableCurrency card && Database?.ContainsCurrency(card) == true && !sequenceQueue.Contains(card)) AddToQueue(card);
    }

    /// <summary>The cards went with their content; one left waiting would hold up the end of every episode.</summary>
    void OnClearContent(ClearContentAction action) => sequenceQueue.Clear();

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        foreach (var (cardId, type) in WaitingIntroductions.All)
        {
            // The cards of another content wait for it.
            if (!_entityResolver.CanResolve<IUpgradeableCurrency>(cardId)) continue;
            var card = _entityResolver.Resolve<IUpgradeableCurrency>(cardId)!;
            if (IsWaiting(card)) continue;
            // A card that is no longer obtained has nothing to introduce, so its entry is dropped.
            if (!card.obtained) WaitingIntroductions.Remove(cardId);
            else
            {
                // The saved type is taken only when the queue is empty, because this card then
                // becomes its front. It must be set before AddToQueue, which stores the type with
                // the card.
                if (!HasQueuedItem) _nextSequenceType = type;
                AddToQueue(card);
            }
        }
    }

    public void AddToQueue(IUpgradeableCurrency? currency)
    {
        if (currency is null) NerithLog.LogError("currency is null, error.");
        else
        {
            // Queued before the panel is asked for, as that request does nothing while the queue
            // is empty.
            sequenceQueue.Enqueue(currency);
            WaitingIntroductions.Add(currency.staticDataId, _nextSequenceType);
            HandleShowingCharacterObtainedPanel(null);
        }
    }

    /// <summary>
    /// Null means that no panel was hidden and lets the request through. The overload without a
    /// parameter does the showing once the delay is over.
    /// </summary>
    public void HandleShowingCharacterObtainedPanel(IPanel? hidden)
    {
        // The goal's reward is still to be shown.
        if (hidden is not GoalCompletePanel && HasQueuedItem) global::CoroutineHelper.WaitForSeconds(delayToShowPopup, HandleShowingCharacterObtainedPanel);
    }

    public void HandleShowingCharacterObtainedPanel()
    {
        // Asked after the delay, since a panel may have opened meanwhile. The card then keeps its
        // place, and the next hidden panel or welcome tries again.
        if (!FreeMoment.IsScreenFree) return;
        // Cards without a panel are dropped until one can be shown. If the first has none and the
        // second is a costume, the first is logged and removed, and the second opens in the same
        // call.
        while (PeekQueue() is { } currency)
        {
            if (PanelFor(currency) is { } panel)
            {
                panel.ConfigureUpgradeableCurrencyObtained(currency);
                panel.Show(PanelBackButtonAction.Ignore);
                panel.RestartNewCharacterEffect();
                return;
            }
            NerithLog.LogError($"{currency.staticDataId} is not introduced: there is no panel for its kind.");
            DequeueCurrency();
        }
    }

    static CurrencyObtainedPanel? PanelFor(IUpgradeableCurrency currency)
    {
        var panels = PanelManager.Instance!;
        if (currency.IsCharacter()) return panels.GetPanel<CharacterObtainedPanel>();
        if (currency.IsCollector()) return panels.GetPanel<CollectorObtainedPanel>();
        return currency.IsCostume() ? panels.GetPanel<CostumeObtainedPanel>() : null;
    }

    /// <summary>Tells the story of the newcomer whose card was just shown.</summary>
    public void ShowSequence()
    {
        // The script is looked up before the card is dequeued, because dequeuing resets the type
        // that the look-up needs. A card without a story leaves the queue all the same, so it
        // cannot block those behind it.
        if (PeekQueue() is not { } currency) return;
        var script = Database?.GetSequenceForCurrency(currency, _nextSequenceType);
        DequeueCurrency();
        if (script is null) return;
        if (_storySequenceService is null) NerithLog.LogError("plot point service is null");
        else _storySequenceService.PlayNext(script);
    }
}
