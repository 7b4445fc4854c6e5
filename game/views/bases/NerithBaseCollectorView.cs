/*
 * Keeps the view of one producer in step with its entity. FindEntities subscribes to actions,
 * whose handlers either rewrite the payout text at once or mark the buttons as out of date for a
 * later refresh. The ring works differently: derived views call ProgressRingUpdate, which reads
 * the entity's state anew and switches between a ring that fills and one that pulses. Many of the
 * update methods are empty here and are there for derived views to override.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Follows one producer, a room or a pet: its payout, its buttons and the ring of its cycle.</summary>
public abstract class NerithBaseCollectorView<T> : NerithModifiableEntityView<T> where T : class, IBaseCollectorEntity
{
    protected const string WaitToBuy = "WaitToBuy", Produce = "Produce", WaitToCollect = "WaitToCollect", AutoCollect = "AutoCollect";
    /// <summary>Milliseconds. A shorter cycle would only flicker, so its ring stays full and pulses.</summary>
    const long ShortestShownCycle = 500;
    const double PulseSeconds = 0.75;

    [Data] protected NerithUpgradeableCurrencyRequirementView[] _requirementViews = [];
    [Data] protected PushButton? _collectButton;
    [Data] protected Image _progressRing;
    [Data] protected Image? _collectCurrencyIcon;
    [Data] protected CanvasParticles? collectRapidPulseUiParticle;
    [Data] protected float collectionDialFlashTime;
    [Data] protected string GeneratorDialFillColorKey = "";

    /// <summary>Whether the buttons are out of date. Derived views ask once a frame, and then call <see cref="UpdateButtonsOnce"/>.</summary>
    protected bool updateButtons;
    /// <summary>
    /// Holds a meaningful colour only while the pulse runs: StartRapidPulse sets it, and the reset
    /// reads it back.
    /// </summary>
    Colour ringColourAtRest;

    protected override void Initialise()
    {
        base.Initialise();
        ConfigureButtonListeners();
    }

    protected override void Deinitialise()
    {
        ClearButtonListeners();
        base.Deinitialise();
    }

    /// <summary>
    /// Whatever an override adds here must be removed in ClearButtonListeners, which Deinitialise
    /// calls.
    /// </summary>
    protected virtual void ConfigureButtonListeners() => _collectButton?.onClickActions.Add(HandleCollectClick);
    protected virtual void ClearButtonListeners() => _collectButton?.onClickActions.Remove(HandleCollectClick);

    protected override void FindEntities()
    {
        base.FindEntities();
        // Without an action service nothing is subscribed, and the view keeps what FillView has
        // put there.
        if (_actionService is not null)
        {
            // The currency actions are registered without the entity. The handlers of the first
            // two therefore pass the currency's id on to UpdateCurrencyChanged, which sorts out
            // what matters to this producer.
            EntityListeners
                .On<CurrencyAction>(OnCurrencyAction)
                .On<UpgradeCurrencyStateAction>(OnUpgradeCurrency)
                .On<CurrencyObtainedAction>(OnCurrencyObtainedAction)
                .On<UpgradeableCurrencyVFXUpdatedAction>(OnUpgradeableCurrencyVFXUpdated)
                .On<BaseCollectorInitializedAction>(_ => UpdateView(), Entity)
                .On<BaseCollectorStateChangedAction>(OnStateChanged, Entity)
                .On<BaseCollectorPayoutChangedAction>(_ => UpdatePayoutText(), Entity)
                .On<BaseCollectorSpeedChangedAction>(_ => UpdatePayoutText(), Entity);
        }
    }

    protected override void FillView() => UpdateView();

    protected override void CleanupView()
    {
        foreach (var view in _requirementViews) view.Cleanup();
    }

    protected virtual void OnCurrencyAction(CurrencyAction action) => UpdateCurrencyChanged(action.currency.currencyData.id);
    protected virtual void OnUpgradeCurrency(UpgradeCurrencyStateAction action) => UpdateCurrencyChanged(action.upgradeableCurrency.currencyData.id);
    protected virtual void OnCurrencyObtainedAction(CurrencyObtainedAction action) { }
    protected virtual void OnUpgradeableCurrencyVFXUpdated(UpgradeableCurrencyVFXUpdatedAction action) { }
    protected virtual void OnStateChanged(BaseCollectorStateChangedAction action) => UpdateView();

    protected virtual void UpdateCurrencyChanged(string currencyId)
    {
        if (Entity.IsNeededToBuy(currencyId)) UpdateButtons();
    }

    protected virtual void UpdateView()
    {
        UpdatePayoutText();
        UpdateButtons();
        UpdateRequirements();
    }

    /// <summary>
    /// Rounded down, so that the text shows no more than is paid.
    /// </summary>
    protected virtual void UpdatePayoutText() => UpdateSliderText(NumberFormatter.FormatDouble(Entity.payoutAmount, roundDown: true));
    /// <summary>
    /// Sets just the flag, so several actions between two frames lead to a single refresh of the
    /// buttons.
    /// </summary>
    protected virtual void UpdateButtons() => updateButtons = true;
    protected virtual void UpdateButtonsOnce() { }
    protected virtual void UpdateRequirements() { }
    protected virtual void UpdateSliderText(string text) { }

    protected virtual void HandleBuyButtonClick() => _entity?.Buy();

    protected virtual void HandleCollectClick()
    {
        if (_entity is null) NerithLog.LogError("Attempted to collect from a null collector.");
        else _entity.Collect(1);
    }

    protected virtual void SetupButton(PushButton button, bool interactable)
    {
        button.Object.SetActive(true);
        button.Interactable = interactable;
    }

    /// <summary>The button's second label takes the price.</summary>
    protected virtual void SetupUnlockButton(PushButton button, bool interactable, string costText)
    {
        SetupButton(button, interactable);
        // The pattern needs at least two labels; a button with fewer is set up without its price.
        if (button.InChildren<Label>() is [_, var price, ..]) price.Text = costText;
    }

    protected virtual void HideButton(PushButton button) => button.Object.SetActive(false);

    /// <summary>Derived views call it in each frame.</summary>
    protected virtual void ProgressRingUpdate()
    {
        var state = _entity?.generatorState;
        // The ring hides while there is no state, and returns by itself in the first frame that
        // has one.
        _progressRing.Object.SetActive(state is not null);
        if (state is null)
        {
            NerithLog.LogError((_entity is null ? "Entity null on " : "Entity generatorState is null on ") + Name);
            return;
        }

        var type = state.generatorStateType;
        // In AutoCollect a cycle of 400 is rapid and one of 500 is not. In the other states even a
        // short cycle shows its progress.
        var isRapid = type == AutoCollect && Entity.duration < ShortestShownCycle;
        // A rapid ring is full, one that waits to be bought is empty, and the rest show the
        // state's progress. An unknown type leaves the fill as it was.
        if (type is WaitToBuy or Produce or WaitToCollect or AutoCollect)
            _progressRing.FillAmount = isRapid ? 1 : type == WaitToBuy ? 0 : state.progress;
        else
            NerithLog.LogError($"The {Entity.instanceId} has a GeneratorStateType of {type} within the ProgressRingUpdate method inside "
                + "of the WorldGeneratorView class. This results in unexpected behaviour with the generator progress ring.");

        // The running tween itself tells whether the pulse is on, so something happens only on a
        // change. When a cycle drops from 600 to 400 the pulse starts once, and the frames after
        // it return here. Starting it again in each frame would store a colour from the middle of
        // a pulse as the one at rest.
        if (isRapid == Tween.IsRunning(_progressRing)) return;
        if (isRapid) StartRapidPulse();
        else ResetRapidPulseProgressRing();
    }

    void StartRapidPulse()
    {
        // Must be read before the ring is recoloured, or the pulse's own colour would be restored
        // later.
        ringColourAtRest = _progressRing.Colour;
        ColourRing("Generator_Dial");
        _progressRing.TweenColour(Colour.White, PulseSeconds).Loops(-1, Loop.Yoyo).Ease(Ease.Linear);
        collectRapidPulseUiParticle?.On = true;
        collectRapidPulseUiParticle?.Play();
    }

    protected void ResetRapidPulseProgressRing()
    {
        // Derived views may call this with no pulse running; the stored colour could then be unset
        // or old, so it is left alone.
        if (Tween.IsRunning(_progressRing))
        {
            Tween.Kill(_progressRing, complete: true);
            _progressRing.Colour = ringColourAtRest;
        }
        collectRapidPulseUiParticle?.Stop();
        // Comes after the stored colour is restored and replaces it if there is recolour data;
        // otherwise the restored one stays.
        ColourRing("Generator_DialFill");
    }

    void ColourRing(string groupId)
    {
        // Without a colour controller or its data the ring keeps its present colour.
        if (UIColourController.Instance is { CurrentRecolourData: { } data } colours)
            _progressRing.Colour = colours.ReturnColourFromStringId(groupId, data);
    }
}
