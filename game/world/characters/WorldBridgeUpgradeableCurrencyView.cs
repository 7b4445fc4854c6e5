using System.Numerics;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>A crew member in the bridge area, where they wait while their own room is not open.</summary>
public class WorldBridgeUpgradeableCurrencyView : WorldUpgradeableCurrencyView
{
    /// <summary>The character who leaves to make the rounds as soon as any generator is automated.</summary>
    [Data] string brannickId = "";
    [Data] CurrencySpriteFadeController fadeController;

    IGeneratorService _generatorService;

    bool noAutomatedGenerators => !_generatorService.HasActiveAutomatedGenerator();
    bool MakesTheRounds => Entity.staticDataId == brannickId && !noAutomatedGenerators;

    /// <summary>The first modifier tells whose room is whose: a further one for all generators keeps nobody here.</summary>
    bool IsInOwnRoom => relatedToBoughtGeneratorInEpisode && !Entity.IsCollector() && Entity.upgradeableCurrencyData.modifierDatas is [{ affectAll: false }, ..];

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _generatorService = resolver.Resolve<IGeneratorService>();
        Subscribe();
    }

    protected override void Subscribe()
    {
        if (_actionService is null) return;
        activeListeners ??= new ActionListeners(_actionService)
            .On<AutomateGeneratorStateAction>(OnGeneratorAutomated)
            .On<StageInitializedAction>(OnStageInitialized);
    }

    protected override bool IsCorrespondingAreaForAnchor(GenericArea area, GenericAreaPanel areaPanel) =>
        base.IsCorrespondingAreaForAnchor(area, areaPanel) && area.IsBridge && areaPanel.IsBridge;

    protected override void UpdateView() => DisplayCharacter(Entity.obtained && !Entity.IsCostume() && !MakesTheRounds && !IsInOwnRoom);

    protected override void OnStageInitialized(StageInitializedAction action)
    {
        base.OnStageInitialized(action);
        if (_entity?.upgradeableCurrencyData is null) return;
        UpdateView();
        AttachToAnchor();
    }

    void OnGeneratorAutomated(AutomateGeneratorStateAction action)
    {
        if (_entity is not null) UpdateView();
    }

    protected override void OnCurrencyObtained(CurrencyObtainedAction action)
    {
        base.OnCurrencyObtained(action);
        // Live events have no introductions to wait for.
        if (ReferenceEquals(action.currency, _entity) && EventManager.IsInEvent && hasGlobalCurrencyEffect) UpdateView();
    }

    protected override void PlayUpgradeEffectIfNeeded(IPanel closedPanel)
    {
        if (!ReleasesUpgrade(closedPanel)) return;
        if (IsInOwnRoom) readyToDoUpgradeEffects = false;
        else StartEffects();
    }

    protected override void PlayUnlockEffectIfNeeded(IPanel? closedPanel)
    {
        if (!ReleasesUnlock(closedPanel)) return;
        // Somebody with a room in this stage is presented there instead.
        if (!relatedToGenInEpisode) StartEffects();
        readyToDoUnlockEffects = false;
        UpdateView();
    }

    protected override void StartEffects()
    {
        if (MakesTheRounds && ParentAreaPanel.BrannickAutomationTransform is { } brannickAnimationTransform)
        {
            Transform.Position = brannickAnimationTransform.Position;
            Transform.LocalPosition += Vector3.UnitY;
        }
        base.StartEffects();
        fadeController.TweenFadeIn();
    }
}
