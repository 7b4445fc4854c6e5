/*
 * Lists the rooms in two sections and keeps their cards in step with the game. CreateEntityViews
 * makes the cards, and RefreshContent gives each one the current stage and moves it to its
 * section. That happens when a load completes, or at the next OnShow if a stage has started since.
 * The content comes from OnContentInitialized, and without it a refresh does nothing. Changed
 * balances only set a flag, which HandleLateFrame turns into a redraw.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The screen of all rooms: first those of this episode, then the others.</summary>
public class GeneratorCollectionPanel : NerithUpgradeableCurrencyPanelBase<TrainingSimulationView>
{
    [Data] TrainingSimulationsPanel currentTrainingSimulationsPanel, futureTrainingSimulationsPanel;
    /// <summary>The second section with its heading.</summary>
    [Data] Transform futureEpisodesTransform;
    [Data] LocalisedText currentEpisodeLocalise;
    [Data] Label numberOfSimulationsText;

    readonly List<IUpgradeableCurrency> allGeneratorCurrencies = [];
    /// <summary>
    /// RefreshContent divides _entityViews between the two, so they stay empty until its first full
    /// run and then hold each card once.
    /// </summary>
    TrainingSimulationView[] currentSimulations = [], futureSimulations = [];
    IDataResolver _dataResolver;
    ActionListeners? listeners;
    IContent? _content;
    /// <summary>
    /// Set when a stage starts and cleared only by a refresh that found its content, so that OnShow
    /// can make up for a missed one.
    /// </summary>
    bool refreshRequired;
    /// <summary>A balance has changed since the cards were filled, perhaps while the store lay on them.</summary>
    bool isOutdated;

    public TrainingSimulationView[] CurrentSimulations => currentSimulations;
    /// <summary>
    /// Rooms of this episode are searched first and win over those of the second section. Null if
    /// no room can be upgraded.
    /// </summary>
    TrainingSimulationView? FirstToImprove => currentSimulations.Concat(futureSimulations).FirstOrDefault(view => view.CanUpgrade());

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _dataResolver = resolver.Resolve<IDataResolver>();
        // A repeated injection must not leave the old listeners running beside the new ones.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<AsyncLoadCompleteAction>(OnLoadComplete, resolver.Resolve<IStartup>())
            .On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnContentInitialized(ContentInitializedAction action) => _content = action.content;
    void OnStageInitialized(StageInitializedAction action) => refreshRequired = true;
    void OnLoadComplete(AsyncLoadCompleteAction action) => RefreshContent();

    // The game currency, which the rooms earn, changes all the time, and no card costs it.
    void OnCurrencyChanged(CurrencyChangedAction action) => isOutdated |= isBeingPresented && action.currency.instanceId != NerithIdManager.GameCurrencyId;

    protected override void HandleLateFrame()
    {
        // Gathers the changes: ten balances that change before this runs cost one redraw and not
        // ten.
        if (!isOutdated) return;
        // Cleared before the loop, so that a change reported during the redraw is kept for the
        // next run.
        isOutdated = false;
        foreach (var view in _entityViews) view.UpdateView();
    }

    public override IEnumerator CreateEntityViews(IUpgradeableCurrency[] entities, Action<float>? onProgress)
    {
        // Cards may still lie in the second section, and load only while they are active.
        futureEpisodesTransform.Object.SetActive(true);
        yield return base.CreateEntityViews(entities, onProgress);
        // Waits for the base to finish, as the cards are not complete before that. It only adds,
        // so CleanupEntityViews has to empty the list between two creations.
        allGeneratorCurrencies.AddRange(_entityViews.Select(view => view.Entity));
    }

    public override void CleanupEntityViews()
    {
        base.CleanupEntityViews();
        allGeneratorCurrencies.Clear();
        // All three are emptied together, or the sections would still offer cards that the panel
        // has given up.
        _entityViews = currentSimulations = futureSimulations = [];
        // Until new content is announced, RefreshContent returns at once.
        _content = null;
    }

    /// <summary>Rooms keep their order.</summary>
    public override void ReorderUpgradeableCurrencies() { }

    void RefreshContent()
    {
        // Returns before the flag is cleared, so a refresh that came too early is tried again at
        // the next OnShow.
        if (_content?.currentStage is not { } stage) return;
        refreshRequired = false;
        foreach (var view in _entityViews)
        {
            view.SetContent(_content);
            // Find gives null for a room that the stage doesn't have, and the card is handed that
            // null too.
            view.SetGeneratorEntity(Array.Find(stage.generatorEntities, generator => generator.generatorData.id == view.GetGeneratorID()));
            var section = view.IsInThisEpisode() ? currentTrainingSimulationsPanel : futureTrainingSimulationsPanel;
            view.Object.SetParent(section.Object, keepWorld: false);
            // Sending each card to the end in turn gives both sections the order of _entityViews.
            view.Object.SiblingIndex = int.MaxValue;
            view.LoadSimulation(force: true);
            view.UpdateView();
        }
        currentSimulations = Array.FindAll(_entityViews, view => view.IsInThisEpisode());
        futureSimulations = Array.FindAll(_entityViews, view => !view.IsInThisEpisode());
        // CreateEntityViews switched this on for loading; here a second section without rooms
        // disappears together with its heading.
        futureEpisodesTransform.Object.SetActive(futureSimulations.Length > 0);
        QvTranslation.SetTermOnLocalizeComponent(currentEpisodeLocalise, "UI/GeneratorCollectionPanel/{0}",
            EventManager.IsInEvent ? "CurrentEvent" : "CurrentEpisode");
        PanelManager.Instance!.GetPanel<FooterPanel>()?.SetGeneratorCurrencies(allGeneratorCurrencies);
    }

    protected override void OnShow()
    {
        // Comes first because the search for a room to improve and the count below read the arrays
        // that a refresh rebuilds.
        if (refreshRequired) RefreshContent();
        // The position for when no room can be upgraded; otherwise the snap below replaces it.
        ScrollToTop();
        foreach (var view in _entityViews) view.OnGeneratorCollectionShow();
        // The arrow on the tab has promised a room to improve.
        if (FirstToImprove is { } ready) SnapToTarget(ready.RectTransform);
        // An outing's rooms are all known from the start, which is not what "opened" says.
        var opened = EventManager.IsInEvent ? _content?.currentStage?.generatorEntities.Count(generator => generator.IsBought()) ?? 0
            : currentSimulations.Count(view => view.IsUnlocked())
              + futureSimulations.Count(view => view.IsUnlocked() && view.GeneratorUpgradeableCurrencyAvailable);
        // Outside an event, 4 unlocked rooms of this episode and 3 unlocked others, of which 1 has
        // its currency available, give 5. The total counts all rooms in the data, not the cards on
        // this screen.
        numberOfSimulationsText.Text =
            CardTexts.Fill("UI/GeneratorCollectionPanel/SimulationCollection", opened, _dataResolver.ResolveAll<IGeneratorData>().Length);
    }

    protected override void OnHide()
    {
        foreach (var view in _entityViews) view.OnGeneratorCollectionHide();
    }

    /// <summary>
    /// Looks for this very object, so a currency without a card on this screen gives false.
    /// </summary>
    public bool CanImprove(IUpgradeableCurrency card) => Array.Exists(_entityViews, view => view.Entity == card && view.CanUpgrade());

    /// <summary>Counts in the order on the screen.</summary>
    public TrainingSimulationView? GetGeneratorAtIndex(int index) => currentSimulations.Concat(futureSimulations).ElementAtOrDefault(index);

    public TrainingSimulationView? GetGeneratorByName(string name)
    {
        // Only an exact match counts, and the first one wins. Without any, an error is logged and
        // the caller gets null.
        var found = Array.Find(_entityViews, view => view.GeneratorName == name);
        if (found == null) NerithLog.LogError($"No GeneratorCollectionView matched input \"{name}\"");
        return found;
    }

    public void ScrollToGeneratorCollectionViewAtIndex(Transform container, int index) => ScrollToChild(container, index);
    public void ScrollToRandomGeneratorCollectionViewTest() => ScrollToRandomEntityTest();
}
