/*
 * Sets up the console's buttons and answers their clicks: one button buys first the generator and
 * then crew units, others collect the payout and open the automation panel. UpdateButtonsOnce
 * works out what is shown from State, the prices and the tutorial's goals; the click handlers
 * change the entity and pass the event on to the room's simulation. On a first purchase, Announce
 * runs during the base call, then HandlePurchaseGeneratorClick starts the room. Crew units are
 * held back by isComingToLight until the room is visible, and by the tutorial until its lesson is
 * done.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

// The console: what its buttons show, and what they do.
partial class WorldGeneratorView
{
    /// <summary>A price has jumped when it is so many times what the last press has paid, and more than this share of all that the player has.</summary>
    const double Jump = 3, SmallChange = 0.1;

    [Data] GeneratorConsole console;
    /// <summary>Buys the generator, and from then on crew units.</summary>
    [Data] PushButton _buyButton;
    [Data] Label _buyButtonCostText, _generatorUnitsCostText;
    [Data] Image _buyButtonBackground;
    [Data] AutomationPushButton _automateButton;
    [Data] Colour _affordableTint = Colour.White, _unaffordableTint = Colour.White, _ftuLockedTint = new(0.196f, 0.196f, 0.196f);
    [Data] CrewMemberUISlider _crewMemberUISlider;
    /// <summary>Shown once every unit target is passed.</summary>
    [Data] SceneObject _crewMemberMax;
    [Data] Label _generatorUnits;
    [Data] GeneratorPurchaseUnitCrewToAddView _generatorUnitsToAdd;
    [Data] CrewUIPurchaseDisplay _crewUIPurchaseDisplay;
    /// <summary>The badge, and what a cycle pays, which stands on it.</summary>
    [Data] Image? _generationRateObject;
    [Data] Label? _generationRateObjectRate;
    [Data] EffectItem[] purchaseSingleCrewUnitEffects = [];
    [Data] EffectItem purchaseMaxCrewUnitsEffect = new(), firstPurchaseSimulatorEffect = new(), genericPurchaseSimulatorEffect = new();

    /// <summary>The tutorial has not yet shown how to buy crew units.</summary>
    bool crewPurchaseLockedForFTU;
    /// <summary>The room was just opened and comes to light. Until it can be seen, it takes no crew units.</summary>
    bool isComingToLight;

    /// <summary>Set while that can be seen, with no card in front of it. Nobody should speak over it.</summary>
    public bool OpensInSight { get; private set; }
    /// <summary>
    /// Static and without arguments, so a listener hears of every room and isn't told which.
    /// WelcomeCrew clears OpensInSight before it raises this.
    /// </summary>
    public static event Action? OpenedInSight;

    IGeneratorUnitTargetSequence Targets => Entity.generatorUnitTargetSequence;

    /// <summary>Null once all targets are passed.</summary>
    IGeneratorUnitTargetData? NextTarget => Targets.generatorUnitTargets.ElementAtOrDefault(Entity.generatorEntitySavedData.generatorUnitTargetHit);

    /// <summary>The units that a press buys in max mode: as many as reach the next target, and past the last one all that can be paid.</summary>
    int AffordableUnits => !Entity.CanIncrementGeneratorUnit(1) ? 0
        : NextTarget is null ? Entity.GetMaxAffordableUnits(applyModifiers: true, maxCap: -1)
        : Entity.GetAffordableUnitsToNextTarget(applyModifiers: true);

    /// <summary>
    /// Zero stands for max mode, and a missing settings manager counts as zero. Any other value
    /// buys one unit at a press.
    /// </summary>
    protected virtual bool IsPurchaseMaxUnits() => (UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.Value ?? 0) == 0;

    /// <summary>Whether the player has never had this generator before; in live events that doesn't count.</summary>
    protected virtual bool IsGeneratorUnlockedThisStage() => _content?.currentStage is not null && _entity is not null
        && _content.instanceId == NerithIdManager.MainGameContentId && Utils.Prefs.IsGeneratorNewlyAcquired(_entity.staticDataId);

    protected override void ConfigureButtonListeners()
    {
        base.ConfigureButtonListeners();
        _buyButton.onClickActions.Add(HandleBuyButtonClick);
    }

    protected override void ClearButtonListeners()
    {
        _buyButton.onClickActions.Remove(HandleBuyButtonClick);
        _automateButton.onClickActions.Remove(HandleAutomateClick);
        base.ClearButtonListeners();
    }

    /// <summary>
    /// The one buy button serves both sides of the purchase: in WaitToBuy it offers the generator,
    /// in the three running states crew units. The collect button is there only in WaitToCollect.
    /// </summary>
    protected override void UpdateButtonsOnce()
    {
        var running = State is Produce or WaitToCollect or AutoCollect;
        ShowCrewUnitsBar(running);
        if (running || State == WaitToBuy) SetupPurchaseButtons(setupUnitButtons: running);
        else
        {
            HideButton(_buyButton);
            NerithLog.LogError($"Unhandled GeneratorState on {Name}");
        }
        if (State == WaitToCollect) SetupCollectButton(_collectButton!, interactable: true);
        else HideButton(_collectButton!);
        UpdateAutomationButton();
        UpdateClickSoundUsed();
        // Without a look for the currency the icon keeps the sprite it has.
        _collectCurrencyIcon!.Sprite = GameCurrencyLook?.Icon ?? _collectCurrencyIcon.Sprite;
        console.Refresh();
    }

    internal static CurrencyUIData? GameCurrencyLook => UIDatabaseContainer.GetCurrentUIDatabase()?.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId!);

    protected virtual void ShowCrewUnitsBar(bool show) => _crewMemberUISlider.Object.SetActive(show);

    protected virtual void SetupCollectButton(PushButton button, bool interactable)
    {
        button.buttonAnimator?.Transform.LocalScale = System.Numerics.Vector3.One;
        SetupButton(button, interactable);
    }

    protected virtual void SetupPurchaseButtons(bool setupUnitButtons)
    {
        _crewUIPurchaseDisplay.UpdateState(IsBought);
        if (!setupUnitButtons)
        {
            SetupPurchaseButton(_buyButton, Entity.CanBuy(), _buyButtonCostText, NumberFormatter.FormatDouble(Entity.costToBuy), _buyButtonBackground);
            return;
        }
        var affordable = IsPurchaseMaxUnits() ? AffordableUnits : Entity.CanIncrementGeneratorUnit(1) ? 1 : 0;
        // With nothing affordable the button shows what one unit would cost.
        var offered = Math.Max(1, affordable);
        // Three things must hold: at least one unit can be paid, the room has come to light, and
        // the tutorial's lesson on crew is done.
        var allowed = affordable > 0 && !isComingToLight && FTUHand.IsFtuGoalComplete(FTUHand.HandTarget.Generator_Zero_PurchaseCrew);
        _generatorUnitsToAdd.SetAffordablePurchaseAmount(offered);
        // Takes the affordable units, not the offered ones: at zero the preview must not run ahead
        // of the bar.
        ConfigureProgressSlider(affordable);
        SetupPurchaseButton(_buyButton, allowed, _generatorUnitsCostText, NumberFormatter.FormatDouble(TotalCrewUnitCost(offered)), _buyButtonBackground);
    }

    protected virtual double TotalCrewUnitCost(int unitsToIncrease) => _entity is null ? double.PositiveInfinity
        : unitsToIncrease < 1 ? 0 : _entity.GetIncrementGeneratorUnitCost(unitsToIncrease, applyModifiers: true);

    void ConfigureProgressSlider(int affordableUnits)
    {
        var target = Targets.GetGeneratorUnitTargetIndex(Units);
        _crewMemberMax.SetActive(target >= Targets.generatorUnitTargets.Length);
        // If the purchase carries the units over a target, the preview fills the bar, since
        // Progression would then be asked about a later target than the one on show.
        var passesTarget = target < Targets.GetGeneratorUnitTargetIndex(Units + affordableUnits);
        _crewMemberUISlider.ConfigureSlider(Progression(Units), passesTarget ? 1 : Progression(Units + affordableUnits));
    }

    /// <summary>Past the last target the sequence would warn at every question.</summary>
    float Progression(int units) => Targets.GetGeneratorUnitTargetIndex(units) < Targets.generatorUnitTargets.Length ? Targets.GetProgression(units) : 1;

    protected virtual void SetupPurchaseButton(PushButton button, bool interactable, Label costText, string cost, Image imageBackground)
    {
        SetupButton(button, interactable);
        costText.Text = cost;
        if (interactable)
        {
            _crewUIPurchaseDisplay.SetButtonTint(_affordableTint, Colour.Clear, Colour.Clear, desaturate: false);
            _crewUIPurchaseDisplay.PlayAttractor();
            return;
        }
        // Between the goals Generator_Zero_Unlock and EpisodeEnd_Confirm, a room that can't be
        // bought is shown as held by the tutorial, not merely as too dear.
        var unlockHeld = State == WaitToBuy && FTUHand.IsFtuGoalComplete(FTUHand.HandTarget.Generator_Zero_Unlock)
            && !FTUHand.IsFtuGoalComplete(FTUHand.HandTarget.EpisodeEnd_Confirm);
        var held = unlockHeld || crewPurchaseLockedForFTU;
        var tint = held ? _ftuLockedTint : _unaffordableTint;
        var crewIconTint = crewPurchaseLockedForFTU ? _ftuLockedTint : Colour.Clear;
        var generatorIconTint = unlockHeld ? _ftuLockedTint : Colour.Clear;
        // An unbought generator loses its colour even when only the money is missing; a bought one
        // only while the tutorial holds it.
        _crewUIPurchaseDisplay.SetButtonTint(tint, crewIconTint, generatorIconTint, desaturate: held || !IsBought);
        _crewUIPurchaseDisplay.StopAttractor();
    }

    void UpdateClickSoundUsed()
    {
        var single = IsBought && !IsPurchaseMaxUnits();
        if (!single)
            _buyButton.clickSound = IsBought ? purchaseMaxCrewUnitsEffect
                : IsGeneratorUnlockedThisStage() ? firstPurchaseSimulatorEffect : genericPurchaseSimulatorEffect;
        // The row of sounds begins anew only when the mode has changed.
        else if (!_buyButton.useSequentialSounds)
        {
            _buyButton.sequentialClickSounds = purchaseSingleCrewUnitEffects;
            _buyButton.clickSound = null;
        }
        // Set last, because the branch above compares the new mode with the old value. Set
        // earlier, the row would never be handed over.
        _buyButton.useSequentialSounds = single;
    }

    void UpdateAutomationButton()
    {
        var hideAutomateButton = CheckHideAutomateButton();
        if (hideAutomateButton) HideButton(_automateButton);
        else ActivateAutomationButton();
        // Button and console follow the same answer, so there is a place for the button just when
        // it is shown.
        console.MakeRoom(forAutomateButton: !hideAutomateButton);
    }

    /// <summary>
    /// One reason is enough to hide the button. The content is checked first, since AutomationLocks
    /// needs one.
    /// </summary>
    bool CheckHideAutomateButton() => _content is null || !IsBought || IsAutomated || inUpgradeVFX || !AutomationLocks.IsOpen(_content, Entity);

    protected virtual void ActivateAutomationButton()
    {
        SetupButton(_automateButton, true);
        _automateButton.UpdateAutomationTint(Entity);
    }

    protected virtual void UpdateUnitText()
    {
        if (_entity is not null) _generatorUnits.Text = Units.ToString();
    }

    protected override void UpdateRequirements() { }

    protected override void UpdateSliderText(string payoutString)
    {
        if (_entity is null) NerithLog.LogError($"Entity not set on {Name}");
        if (State is not (WaitToBuy or Produce or WaitToCollect or AutoCollect)) return;
        if (_generationRateObject == null) NerithLog.LogError($"_generationRateObject not set on {Name}");
        else _generationRateObject.On = State != WaitToBuy;
        if (_generationRateObjectRate == null) NerithLog.LogError($"_generationRateObjectRate not set on {Name}");
        else _generationRateObjectRate.Text = State == WaitToBuy ? "" : payoutString;
        console.ShowRate(Entity);
    }

    protected override void HandleBuyButtonClick()
    {
        if (_entity is null) NerithLog.LogError($"Entity not set on {Name}");
        else if (!IsBought)
        {
            // Before the listeners that tell the room's story.
            var first = new ActionListeners(_actionService!).On<BuyGeneratorStateAction>(_ => Announce(), priority: 1000);
            base.HandleBuyButtonClick();
            // The listener lives only as long as the base call, so that another room's purchase
            // doesn't set off Announce here.
            first.Stop();
            // The base call may leave the generator unbought; then there is nothing to show.
            if (!IsBought) return;
            // The same key calls Echoes from now on.
            Pointer.TellOfNew(_buyButton.Object);
            HandlePurchaseGeneratorClick();
        }
        else if (IsPurchaseMaxUnits()) HandleBuyMaxUnitsClick();
        else HandleBuyUnitClick();
    }

    /// <summary>
    /// A generator that is new to the player gets the card, and OpensInSight stays as it is.
    /// Otherwise the flag is set here, before UpgradeSimulator starts the presentation, because
    /// WelcomeCrew raises OpenedInSight only if it finds the flag set. Without a simulation
    /// WelcomeCrew would not be called to clear it, so it becomes false.
    /// </summary>
    void Announce()
    {
        if (IsGeneratorUnlockedThisStage() && generatorUIDataAsset is { } look) PanelManager.Instance?.GetPanel<NewSimulationPanel>()?.Show(Entity, look);
        else OpensInSight = simulation != null;
    }

    protected virtual void HandlePurchaseGeneratorClick()
    {
        // Holds crew purchases back through isComingToLight until the room calls WelcomeCrew.
        // Without a simulation it returns at once, and the flag isn't set.
        UpgradeSimulator(startingSimulation: true);
        UpdateSimulatedCrew(force: false);
        simulation?.OnPurchase();
    }

    protected virtual void HandleBuyUnitClick()
    {
        Entity.IncrementGeneratorUnit(1);
        UpdateSimulatedCrew(force: false);
    }

    protected virtual void HandleBuyMaxUnitsClick()
    {
        // Counted anew at the press, as the money may have changed since the label was written.
        var units = AffordableUnits;
        if (units <= 0) return;
        // Price and target are read before the units go up; afterwards both would answer for the
        // next purchase.
        var paid = TotalCrewUnitCost(units);
        // With 20 units, 5 bought and the target at 25, the bar runs full. Past the last target
        // the comparison with null is false.
        if (Units + units == NextTarget?.generatorUnitAmount) _crewMemberUISlider.MaxUnitBuySequence(1);
        Entity.IncrementGeneratorUnit(units);
        // Past a mark, the second half of a double click would spend far more than the key has said.
        var next = TotalCrewUnitCost(AffordableUnits);
        // Example: 100 paid, next price 400, 3000 in hand. 400 is above 3 * 100 and above 0.1 *
        // 3000, so the button is marked as new; with 5000 in hand it is not. If no further unit
        // can be paid, next is 0 and the test fails.
        if (next > Jump * paid && next > SmallChange * _currencyService.GetCurrencyAmount(Entity.generatorBalanceData.generatorUnitCurrencyId))
            Pointer.TellOfNew(_buyButton.Object);
        _crewMemberUISlider.UpdateCurrentUnitsBarFillAmount(Progression(Units));
        UpdateSimulatedCrew(force: false);
    }

    protected override void HandleCollectClick()
    {
        // Asked before the base call, which may change the answer.
        var paid = _entity?.CanCollect() == true;
        base.HandleCollectClick();
        if (!paid) return;
        simulation?.OnCollect();
        // The amount is cut to the int range: a payout of 5e12 becomes 2147483647.
        DooberManager.Instance?.CreateDoober(NerithIdManager.GameCurrencyId!, _collectButton!.Transform, useTextToDisplayAmount: false,
            amountRewarded: 1, int.CreateSaturating(Entity.payoutAmount), storeDoober: false);
    }

    protected virtual void HandleAutomateClick()
    {
        if (_entity is not null) PanelManager.Instance?.GetPanel<GeneratorAutomationPanel>()?.Show(_entity);
    }

    void TrySubscribeFtuGoalCompleteAction()
    {
        // With no action service no goal could be heard to lift the lock, so it isn't set.
        crewPurchaseLockedForFTU = _actionService is not null && !FTUHand.IsFtuGoalComplete(FTUHand.HandTarget.Generator_Zero_PurchaseCrew);
        if (crewPurchaseLockedForFTU) lessonListeners = new ActionListeners(_actionService!).On<FtuGoalCompleteAction>(OnFtuGoalComplete);
    }

    void UnsubscribeFtuGoalCompleteAction()
    {
        lessonListeners?.Stop();
        crewPurchaseLockedForFTU = false;
    }

    public void OnFtuGoalComplete(FtuGoalCompleteAction action)
    {
        if (action.handTarget != FTUHand.HandTarget.Generator_Zero_PurchaseCrew) return;
        // The lock must be lifted before the redraw, because SetupPurchaseButton reads it for the
        // tints. A view that isn't initialised yet is not redrawn here.
        UnsubscribeFtuGoalCompleteAction();
        if (viewInitialised) UpdateButtonsOnce();
    }

    /// <summary>The controls at which the tutorial's hand may point.</summary>
    public bool TryGetFTUGeneratorTransforms(out FTUHand.GeneratorTransforms transforms)
    {
        // Here unlock and purchaseCrew are the same control, as one button does both.
        transforms = new()
        {
            unlock = _buyButton.Transform,
            purchaseCrew = _buyButton.Transform,
            crewDetails = _crewUIPurchaseDisplay.Transform,
            collectCredit = _collectButton?.Transform,
            automate = _automateButton.Transform,
        };
        if (_collectButton == null) NerithLog.LogError("Unable to Validate Transform collectCredit");
        return _collectButton != null;
    }
}
