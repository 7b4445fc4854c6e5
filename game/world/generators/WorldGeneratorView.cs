/*
 * Binds one generator's console and room to its entity, and keeps both in step with the actions
 * the game sends. FindEntities registers the handlers; InitializeView then fills the console,
 * waits for the room to load and raises viewInitialised. Some handlers redraw at once, while
 * others raise a flag that HandleFrame lowers, so many events in one frame cost one piece of work.
 * CleanupView takes back what InitializeView registered and clears the flags before another entity
 * is shown. Ascension has listeners of its own, which that clean-up leaves running.
 */
using System.Collections;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>A generator in the world: its console, its room, and what is presented there.</summary>
/// <remarks>This file binds the view to the generator; the others hold the buttons, the room and the presentations.</remarks>
public partial class WorldGeneratorView : NerithBaseCollectorView<IGeneratorEntity>
{
    [Data] GeneratorAlignment generatorAlignment;
    [Data] WorldUpgradeableCurrencyViewEffects worldUpgradeableCurrencyViewEffects;

    IStartup? _startup;
    ActionListeners? ascensionListeners, lessonListeners;
    IUserSavedData _userSavedData;
    ICostumeService _costumeService;
    ICurrencyService _currencyService;
    IContent? _content;
    /// <summary>
    /// HandleFrame does nothing until viewInitialised is up, which happens late in InitializeView,
    /// after the room has loaded.
    /// </summary>
    bool viewInitialised, inAscension, inUpgradeVFX;
    /// <summary>The room is to show an automated collection in the next frame, however many there were in this one.</summary>
    bool simulationCollect;

    public GeneratorAlignment GeneratorAlignment => generatorAlignment;
    public GeneratorAlignment CurrentGeneratorAlignment => generatorAlignment;
    /// <summary>
    /// Without an entity this is false instead of failing, so a handler that tests it first may go
    /// on to read the entity.
    /// </summary>
    public bool IsAutomated => _entity?.IsAutomated() == true;
    public bool IsBought => _entity?.IsBought() == true;

    string? State => _entity?.generatorStateType;
    int Units => Entity.generatorEntitySavedData.generatorUnit;

    public bool GetFirstLoad() => State == WaitToBuy;

    protected override void Initialise()
    {
        base.Initialise();
        _automateButton.onClickActions.Add(HandleAutomateClick);
        // Stays null where there is no parent or no handler on it; automated collections are then
        // not passed on.
        automationHander = Object.Parent?.Get<AutomationHandler>();
    }

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _startup = resolver.Resolve<IStartup>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _costumeService = resolver.Resolve<ICostumeService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        // The old focus is ended before it is replaced, so a second injection does not leave one
        // running that nothing here can reach.
        focus?.EndAtOnce();
        focus = new(this, _actionService!);
        // An ascension outlasts the clean-up of the stage, so these stay until the view is destroyed.
        ascensionListeners?.Stop();
        // Stopping the old listeners first keeps a second injection from handling one ascension
        // twice.
        ascensionListeners = new ActionListeners(_actionService!)
            .On<AscensionCompleteStateAction>(OnAscensionCompleteStateAction)
            .On<AscensionStartAction>(OnAscensionStart);
    }

    protected override void HandleDisable()
    {
        focus?.EndAtOnce();
        isComingToLight = false;
    }

    protected override void Deinitialise()
    {
        if (_entity is not null) Cleanup();
        ascensionListeners?.Stop();
        _startup = null;
        base.Deinitialise();
    }

    protected override void FindEntities()
    {
        base.FindEntities();
        if (_actionService is not null)
        {
            if (_entity is null) NerithLog.LogError("_entity is null on WorldGeneratorView");
            else
            {
                EntityListeners
                    .On<IncrementGeneratorUnitStateAction>(OnIncrementGeneratorUnit, _entity)
                    .On<GeneratorUnitTargetHitStateAction>(OnGeneratorUnitTargetHit, _entity)
                    .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup!);
                // Whether the generator is automated is asked once, at registration: one that
                // already is has no such change left to wait for.
                if (!IsAutomated) EntityListeners.On<AutomateGeneratorStateAction>(OnAutomateGenerator, _entity);
            }
            // These are registered without the entity, even when it is missing.
            // OnCollectFromGenerator and GeneratorStateChanged therefore compare the action's
            // generator with their own.
            EntityListeners
                .On<ModifierToggledAction>(OnModifierToggled)
                .On<CollectFromGeneratorStateAction>(OnCollectFromGenerator)
                .On<ContentInitializedAction>(OnContentInitializedAction)
                .On<GeneratorStateChangedAction>(GeneratorStateChanged)
                .On<StageInitializedAction>(OnStageInitialized)
                // Once all have heard that the last presentation is over, the next one may begin.
                .On<UpgradeableCurrencyVFXUpdatedAction>(_ => WelcomeCharacter(), priority: 100)
                .On<SetCostumeChangedAction>(UpdateAssignedCrewCostumes);
        }
        TrySubscribeFtuGoalCompleteAction();
    }

    protected override void CleanupEntities()
    {
        UnsubscribeFtuGoalCompleteAction();
        OpensInSight = false;
        base.CleanupEntities();
    }

    /// <summary>
    /// Runs as a coroutine, so everything after the wait for LoadSimulation happens in a later
    /// step, with the room in place.
    /// </summary>
    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        FillView();
        inUpgradeVFX = isComingToLight = false;
        // CleanupView removes this same observer; a registration added here needs its counterpart
        // there.
        UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.AddObserver(Toggle);
        RemoveBaseSimulation();
        yield return LoadSimulation();

        worldUpgradeableCurrencyViewEffects.InitialiseGeneratorUnitHitEffects();
        SetupContent();
        console.Bind(Entity);
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
        // From here on HandleFrame works. The buttons are drawn directly below, without waiting
        // for a frame to find a request.
        viewInitialised = true;
        UpdateButtonsOnce();
        UpdateDoinkerNotification();
        foreach (var button in (PushButton?[])[_collectButton, _automateButton, _buyButton]) button?.AppendDetailsToObjectName(Entity.staticDataId);
        onProgress?.Invoke(1);
    }

    protected override void CleanupView()
    {
        // Taking away a handler that was not added does nothing, so these two lines also hold if
        // loading stopped before the handlers were added.
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
        UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.RemoveObserver(Toggle);
        // A collection still waiting for its frame is dropped here, or it would be played in the
        // room of the next entity.
        viewInitialised = simulationCollect = readyToDoCharacterUnlockEffects = false;
        obtainedCharacterID = null;
        focus?.EndAtOnce();
        worldUpgradeableCurrencyViewEffects.CleanUpGeneratorUnitHitEffects();
        _crewMemberUISlider.ResetSlider();
        DoinkerManager.Instance?.RemoveNotification(Transform);
        ClearLumaroomCrew();
        ClearAssignedCrewMembers();
        UnloadSimulation();
        base.CleanupView();
    }

    void SetupContent()
    {
        // The saved id is looked up as event content during an event and as standard content
        // otherwise. A failed look-up is only logged and leaves _content null until an action
        // brings new content.
        var id = _userSavedData.contentInstanceId;
        _content = EventManager.IsInEvent ? _entityResolver!.Resolve<IEventContent>(id) : _entityResolver!.Resolve<IStandardContent>(id);
        if (_content is null) NerithLog.LogError($"Could not resolve content for generator: {Entity.staticDataId}.");
    }

    protected override void HandleFrame()
    {
        if (!viewInitialised) return;
        UpdateGeneratorUIView();
        if (updateButtons)
        {
            // Lowered before the work, so that a request made during UpdateButtonsOnce is kept for
            // the next frame and not wiped out.
            updateButtons = false;
            UpdateButtonsOnce();
        }
        if (simulationCollect)
        {
            simulationCollect = false;
            simulation?.OnCollectAutomated();
        }
    }

    protected virtual void UpdateGeneratorUIView()
    {
        ProgressRingUpdate();
        UpdateAutomationButton();
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        UpdateUnitText();
    }

    public void UpdateToggle() => UpdateView();

    /// <summary>
    /// Answers a change of the purchase count setting. A generator not yet bought ignores it,
    /// whereas UpdateToggle redraws in any state.
    /// </summary>
    void Toggle()
    {
        if (State != WaitToBuy) UpdateView();
    }

    protected override void OnCurrencyAction(CurrencyAction action)
    {
        var id = action.currency.currencyData.id;
        UpdateCurrencyChanged(id);
        // The flag is only ever added to here, so a later action in another currency cannot lower
        // it. Three matching actions in one frame still give one OnCollectAutomated. IsAutomated
        // comes first because it is false without an entity, and the id is then not read.
        simulationCollect |= IsAutomated && id == Entity.generatorBalanceData.generatorUnitCurrencyId;
    }

    protected override void UpdateCurrencyChanged(string currencyId)
    {
        // Balances change often; the buttons are refreshed only for a currency that the entity
        // needs next, and not at all without an entity.
        if (_entity?.IsNeededNext(currencyId) == true) UpdateButtons();
    }

    protected override void OnStateChanged(BaseCollectorStateChangedAction action)
    {
        base.OnStateChanged(action);
        if (_entity is null) NerithLog.LogError($"Entity null on {Name}");
        else if (State == WaitToCollect) simulation?.OnWaitToCollect();
    }

    protected override void OnUpgradeableCurrencyVFXUpdated(UpgradeableCurrencyVFXUpdatedAction action)
    {
        // The flag is stored even while the view is loading. Only the redraw is held back, as
        // InitializeView draws the buttons itself when it is done.
        inUpgradeVFX = action.Playing;
        if (viewInitialised) UpdateButtonsOnce();
    }

    protected virtual void OnContentInitializedAction(ContentInitializedAction action) => _content = action.content;
    protected virtual void OnModifierToggled(ModifierToggledAction action) => UpdateButtons();

    protected virtual void OnIncrementGeneratorUnit(IncrementGeneratorUnitStateAction action)
    {
        UpdateView();
        console.Welcome();
    }

    protected virtual void OnAutomateGenerator(AutomateGeneratorStateAction action) => simulation?.OnAutomate();

    public void OnCollectFromGenerator(CollectFromGeneratorStateAction action)
    {
        // Collections of other generators arrive here too, so the ids are compared; those made by
        // hand are left out by the first test.
        if (IsAutomated && action.generatorEntity.staticDataId == Entity.staticDataId)
            automationHander?.AddAutomatedGenerator(Entity.staticDataId, automationAnimationAnchor);
    }

    public void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        ResetRapidPulseProgressRing();
        UpdateButtonsOnce();
        simulation?.SetInitialAmbientClip();
    }

    /// <summary>
    /// Stays true until OnAscensionCompleteStateAction, across any clean-up of the view in between.
    /// </summary>
    public void OnAscensionStart(AscensionStartAction action) => inAscension = true;

    protected virtual void OnAscensionCompleteStateAction(AscensionCompleteStateAction action)
    {
        // The new content is taken first and the flag falls last, so both crews are cleared while
        // the ascension still counts as running.
        _content = action.content;
        ClearLumaroomCrew();
        ClearAssignedCrewMembers();
        inAscension = false;
    }

    public void OnStageInitialized(StageInitializedAction action) => UpdateDoinkerNotification();

    public void GeneratorStateChanged(GeneratorStateChangedAction action)
    {
        if (ReferenceEquals(action.entity, _entity)) UpdateDoinkerNotification();
    }

    /// <summary>An arrow at the screen's edge points to a room out of sight that waits to be collected.</summary>
    void UpdateDoinkerNotification()
    {
        // Called at set-up, when the stage is ready and at this generator's state changes, so each
        // call settles the arrow afresh from the present state: leaving WaitToCollect takes it
        // away.
        if (IsBought && State == WaitToCollect) DoinkerManager.Instance?.AddNotification(Transform);
        else DoinkerManager.Instance?.RemoveNotification(Transform);
    }
}
