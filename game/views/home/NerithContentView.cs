/*
 * Builds the home screen from two announcements. ContentInitializedAction starts the load that
 * runs InitializeView, and StageInitializedAction starts ReloadEntityViews. Both go through
 * InSteps, which runs the populate methods in order and hands each its share of the progress; most
 * of these pass their entities to Fill. The two progress values tell each half whether the other
 * is done. Advancing the stage empties only what the stage half fills, while CleanupView empties
 * the panels of both halves.
 */
using System.Collections;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Fills the home screen in two halves: what belongs to the content, and what belongs to its stage.</summary>
/// <remarks>Progress and completion are dispatched on the view itself; the half that ends second completes the load.</remarks>
public class NerithContentView : NerithEntityView<IContent>
{
    /// <summary>
    /// Each number must match the count of methods passed to InSteps: a larger one would index past
    /// the array, a smaller one would leave the last methods out.
    /// </summary>
    const int numContentViewTypes = 4, numAscensionViewTypes = 4;
    /// <summary>
    /// A method that fills two panels gives each of them one of 2 shares of its progress.
    /// </summary>
    const int upgradeableCurrencyViewTypes = 2, genericAreaCurrencyViewTypes = 2, boostViewTypes = 2;

    // A scene may leave any of these out.
    [Data] IEntityGroup<IStage>? _homeScreenUIPanel, _worldStagePanel;
    [Data] IEntityGroup<ICurrency>? _currencyPanel;
    [Data] IEntityGroup<IUpgradeableCurrency>? _generatorCollectionPanel, _bridgeAreaPanel, _prizeAreaPanel;
    [Data] IStoreViews? _storePanel;
    [Data] IEntityGroup<IBoost>? _boostPanel, _generationAdWatchPanel;

    /// <summary>
    /// Set before the reload starts, because the home screen and world steps read it some frames
    /// later.
    /// </summary>
    IStage _stage;
    ActionListeners? listeners;
    /// <summary>The panel that was filled: when an event ends, another one is in use before this one is emptied.</summary>
    CharacterCollectionBasePanel? characterPanel;

    /// <summary>1 when that half is built, else 0.</summary>
    public float contentLoadingProgress { get; private set; }
    public float stageLoadingProgress { get; private set; }

    protected override void OnInject(IResolver resolver)
    {
        // Stopped before new listeners are made, or a second injection would start each load
        // twice.
        listeners?.Stop();
        base.OnInject(resolver);
        contentLoadingProgress = stageLoadingProgress = 0;
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<ClearContentAction>(OnClearContent)
            .On<AdvanceStageStateAction>(OnAdvanceStage)
            .On<PreClearContentAction>(OnPreClearContentAction);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    /// <summary>
    /// The last callback runs when the content half is built. It sets its own flag before it looks
    /// at the stage's, as ReloadEntityViews does the other way round. If the stage is still at 0,
    /// nothing is dispatched here and the stage half completes the load.
    /// </summary>
    void OnContentInitialized(ContentInitializedAction action) => Initialize(action.content, OnInitializationProgress, _ =>
    {
        contentLoadingProgress = 1;
        if (stageLoadingProgress >= 1) OnInitializationComplete(this);
    });

    void OnStageInitialized(StageInitializedAction action)
    {
        _stage = action.stage;
        ReloadOnStageInitialized();
    }

    void OnClearContent(ClearContentAction action) => Cleanup();
    /// <summary>
    /// Both halves count as unbuilt from here on, though the views stay until ClearContentAction
    /// arrives.
    /// </summary>
    void OnPreClearContentAction(PreClearContentAction action) => contentLoadingProgress = stageLoadingProgress = 0;

    void OnAdvanceStage(AdvanceStageStateAction action)
    {
        CleanupOnAdvanceStage();
        // The content half keeps its value. If that is 1, the next stage's reload completes the
        // load on its own.
        stageLoadingProgress = 0;
    }

    void OnCurrency(CurrencyAction action)
    {
        // Plain currencies leave the order of the cards alone. Before the character panel is
        // filled, and after CleanupView, there is nothing to reorder.
        if (action.currency is IUpgradeableCurrency) characterPanel?.ReorderUpgradeableCurrencies();
    }

    void OnInitializationProgress(IAsyncLoadable loadable, float progress)
    {
        // Without a service or an action from it, the progress goes unreported and the load
        // carries on.
        if (_actionService?.Get<AsyncLoadProgressAction>() is not { } action) return;
        action.loadable = loadable;
        action.progress = progress;
        _actionService.Dispatch(action, this);
    }

    void OnInitializationComplete(IAsyncLoadable loadable)
    {
        if (_actionService?.Get<AsyncLoadCompleteAction>() is not { } action) return;
        action.loadable = loadable;
        _actionService.Dispatch(action, this);
    }

    protected override void FindEntities() => EntityListeners.On<CurrencyAction>(OnCurrency);

    protected override IEnumerator InitializeView(Action<float>? onProgress) => InSteps(onProgress, numContentViewTypes,
        PopulateCurrencyViews, PopulateUpgradeableCurrencyViews, PopulateStoreCurrencyViews, PopulateBoostViews);

    void ReloadOnStageInitialized() => StartRoutine(ReloadEntityViews(OnInitializationProgress, OnInitializationComplete));

    IEnumerator ReloadEntityViews(Action<IAsyncLoadable, float> onProgress, Action<IAsyncLoadable> onComplete)
    {
        yield return RefreshEntitiesViewsOnStageInitialized(progress => onProgress(this, progress));
        // Set only after the last step has ended, and before the check on the other half, so that
        // the half that ends second finds both at 1.
        stageLoadingProgress = 1;
        if (contentLoadingProgress >= 1) onComplete(this);
    }

    IEnumerator RefreshEntitiesViewsOnStageInitialized(Action<float> onProgress) => InSteps(onProgress, numAscensionViewTypes,
        PopulateHomeScreenView, PopulateGenericAreaCurrencyViews, PopulateStoreStageDependantCurrencyViews, PopulateWorldStageView);

    /// <summary>Each step has a frame of its own. The first waits too: views ask for ids that others learn from the same announcement.</summary>
    static IEnumerator InSteps(Action<float>? onProgress, int count, params Func<Action<float>?, IEnumerator?>[] steps)
    {
        for (var i = 0; i < count; i++)
        {
            yield return null;
            var share = Share(onProgress, i, count);
            // A step may return null, as the store steps do in a scene without a store. Its share
            // is then reported as full, so that the total can still reach its end.
            if (steps[i](share) is { } step) yield return step;
            else share?.Invoke(1);
        }
    }

    static IEnumerator Fill<T>(IEntityGroup<T>? group, IEnumerable<T> entities, Action<float>? onProgress) where T : class, IEntity
    {
        // A missing panel also reports its share as full. For a panel that exists, the spread runs
        // the lazy query here, just before the views are made.
        if (group is null) onProgress?.Invoke(1);
        else yield return group.CreateEntityViews([.. entities], onProgress);
    }

    /// <summary>
    /// Ordinal sorting gives the same order whatever the resolver returns and whatever the culture.
    /// It compares character by character, so an id ending in 10 comes before the same id ending in
    /// 2.
    /// </summary>
    IUpgradeableCurrency[] AllCards() => [.. _entityResolver.ResolveAll<IUpgradeableCurrency>().OrderBy(card => card.instanceId, StringComparer.Ordinal)];

    /// <summary>
    /// Upgradeable currencies are currencies too, and are filtered out here because the card panels
    /// show them.
    /// </summary>
    IEnumerator PopulateCurrencyViews(Action<float>? onProgress) =>
        Fill(_currencyPanel, _entityResolver.ResolveAll<ICurrency>().Where(currency => currency is not IUpgradeableCurrency), onProgress);

    IEnumerator PopulateUpgradeableCurrencyViews(Action<float>? onProgress)
    {
        var cards = AllCards();
        yield return Fill(_generatorCollectionPanel, cards, Share(onProgress, 0, upgradeableCurrencyViewTypes));
        // Looked up at the moment of filling and kept, since OnCurrency and CleanupView must reach
        // this same panel later. If it is null, Fill just reports the share.
        characterPanel = CharacterCollectionBasePanel.GetCharacterCollectionPanel();
        yield return Fill(characterPanel, cards, Share(onProgress, 1, upgradeableCurrencyViewTypes));
    }

    IEnumerator? PopulateStoreCurrencyViews(Action<float>? onProgress) => _storePanel?.PopulateContentStoreCurrencyViews(onProgress);

    IEnumerator PopulateBoostViews(Action<float>? onProgress)
    {
        var boosts = _entityResolver.ResolveAll<IBoost>();
        // The two filters are opposites, so each boost lands in exactly one of the panels.
        yield return FillHidden(_boostPanel, boosts.Where(boost => boost is not ITimedBoost), 0);
        yield return FillHidden(_generationAdWatchPanel, boosts.OfType<ITimedBoost>(), 1);

        IEnumerator FillHidden(IEntityGroup<IBoost>? panel, IEnumerable<IBoost> own, int step)
        {
            // The panel is active while its views are made, which can take several frames, and
            // ends hidden even if it was showing before.
            panel?.Object.SetActive(true);
            yield return Fill(panel, own, Share(onProgress, step, boostViewTypes));
            panel?.Object.SetActive(false);
        }
    }

    IEnumerator PopulateHomeScreenView(Action<float>? onProgress) => Fill(_homeScreenUIPanel, [_stage], onProgress);

    IEnumerator PopulateGenericAreaCurrencyViews(Action<float>? onProgress)
    {
        var cards = AllCards();
        // Prize characters are left to the prize area below, which takes them along with the
        // collectors.
        yield return Fill(_bridgeAreaPanel, cards.Where(card => card.IsCharacter() && !card.IsPrizeCharacter()),
            Share(onProgress, 0, genericAreaCurrencyViewTypes));
        yield return Fill(_prizeAreaPanel, cards.Where(card => card.IsCollector() || card.IsPrizeCharacter()),
            Share(onProgress, 1, genericAreaCurrencyViewTypes));
    }

    IEnumerator? PopulateStoreStageDependantCurrencyViews(Action<float>? onProgress) => _storePanel?.PopulateStageStoreCurrencyViews(onProgress);
    IEnumerator PopulateWorldStageView(Action<float>? onProgress) => Fill(_worldStagePanel, [_stage], onProgress);

    /// <summary>
    /// The currency, generator, character and boost panels are not emptied here. Only the content
    /// half fills them, and it does not run again for a new stage, so they would stay empty.
    /// </summary>
    void CleanupOnAdvanceStage()
    {
        _storePanel?.Object.SetActive(true);
        _storePanel?.CleanupStageEntityViews();
        _homeScreenUIPanel?.CleanupEntityViews();
        _worldStagePanel?.CleanupEntityViews();
        _prizeAreaPanel?.CleanupEntityViews();
        _bridgeAreaPanel?.CleanupEntityViews();
    }

    protected override void CleanupView()
    {
        _storePanel?.Object.SetActive(true);
        _homeScreenUIPanel?.CleanupEntityViews();
        _generatorCollectionPanel?.CleanupEntityViews();
        characterPanel?.CleanupEntityViews();
        // Until the next fill, OnCurrency then does nothing, and that fill looks the panel up
        // afresh.
        characterPanel = null;
        _currencyPanel?.CleanupEntityViews();
        // This covers the stage's shelves as well, so there is no separate call for them.
        _storePanel?.CleanupContentEntityViews();
        _worldStagePanel?.CleanupEntityViews();
        _bridgeAreaPanel?.CleanupEntityViews();
        _prizeAreaPanel?.CleanupEntityViews();
        _boostPanel?.CleanupEntityViews();
        _generationAdWatchPanel?.CleanupEntityViews();
    }
}
