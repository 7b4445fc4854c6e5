using Engine.Core;

namespace Nerith;

// Where the control of each target is.
partial class FTUHand
{
    /// <summary>The controls of one room. Its buy button is both of the first two.</summary>
    public struct GeneratorTransforms
    {
        public Transform? unlock, purchaseCrew, crewDetails, collectCredit, automate;
    }

    public delegate void GetGeneratorTransformOutDelegate<T>(ref T transforms, int index);

    // Controls that are always there. A currency is pointed at by its button when the step is forced.
    [Data] Transform? currencyZeroView, currencyZeroButton, currencyOneView, currencyOneButton, currencyTwoView, currencyTwoButton;
    [Data] Transform? episodes, episodeEnd, episodeEndConfirm, goalZero, goalOne, goalTwo;
    [Data] Transform? events, generators, characters, store, settings, leaderboards, changeHoloCrew;
    [Data] Transform? characterCollectionPurchaseUpgradeButton, characterRequirementUpgrade, generatorAutomationConfirm;
    [Data] Transform? storeCurrencyTimeConfirm, adWatchBonus;

    GeneratorTransforms generatorZero, generatorOne, generatorTwo;

    /// <summary>The world hands over the controls of its first three rooms whenever it has built them.</summary>
    public void UpdatedGeneratorTransforms(GetGeneratorTransformOutDelegate<GeneratorTransforms> loadGeneratorUiAction, int generatorCount)
    {
        generatorZero = generatorOne = generatorTwo = default;
        if (generatorCount > 0) loadGeneratorUiAction(ref generatorZero, 0);
        if (generatorCount > 1) loadGeneratorUiAction(ref generatorOne, 1);
        if (generatorCount > 2) loadGeneratorUiAction(ref generatorTwo, 2);
    }

    static bool IsInWorld(HandTarget target) => target is >= HandTarget.Generator_Zero_Unlock and <= HandTarget.Generator_Two_Automate;

    Transform? FindInSight(HandTarget target, bool forced) =>
        Find(target, forced) is { Object.ActiveInScene: true } control ? control : FTUTargetMarker.Find(target);

    Transform? Find(HandTarget target, bool forced) => target switch
    {
        HandTarget.Currency_Zero => forced ? currencyZeroButton : currencyZeroView,
        HandTarget.Currency_One => forced ? currencyOneButton : currencyOneView,
        HandTarget.Currency_Two => forced ? currencyTwoButton : currencyTwoView,
        HandTarget.Episodes => episodes,
        HandTarget.EpisodeEnd => episodeEnd,
        HandTarget.EpisodeEnd_Confirm => episodeEndConfirm,
        HandTarget.Goal0 => goalZero,
        HandTarget.Goal1 => goalOne,
        HandTarget.Goal2 => goalTwo,
        HandTarget.Events => events,
        HandTarget.Generators => generators,
        HandTarget.Characters => characters,
        HandTarget.Store => store,
        HandTarget.Settings => settings,
        HandTarget.Leaderboards => leaderboards,
        HandTarget.ChangeHoloCrew => changeHoloCrew,
        HandTarget.Character_Collection_Purchase => characterCollectionPurchaseUpgradeButton,
        HandTarget.Character_Requirement_Upgrade => characterRequirementUpgrade,
        HandTarget.Generator_Automation_Confirm => generatorAutomationConfirm,
        HandTarget.Store_Currency_Time_Confirm => storeCurrencyTimeConfirm,
        HandTarget.Ad_Watch_Bonus => adWatchBonus,
        _ when IsInWorld(target) => InWorld(target - HandTarget.Generator_Zero_Unlock),
        _ => null,
    };

    /// <summary>Each room has four targets in a row.</summary>
    Transform? InWorld(int place)
    {
        var room = (place / 4) switch { 0 => generatorZero, 1 => generatorOne, _ => generatorTwo };
        return (place % 4) switch { 0 => room.unlock, 1 => room.purchaseCrew, 2 => room.collectCredit, _ => room.automate };
    }

    void BringIntoView(Transform control, HandTarget target) => control.InParents<ScrollPanel>()?.SnapToTarget(control.RectTransform);
}
