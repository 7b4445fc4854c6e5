using Engine.Controls;
using Engine.Core;
using StorySequence;

namespace Nerith;

// Finds the control of each target.
partial class FTUHand
{
    /// <summary>The heights of the screen between which a control of the world is in the open.</summary>
    const float AboveFooter = 300, BelowBubble = 1180;
    const float GlideSeconds = 0.6f;

    /// <summary>The controls of a room. Its buy button is both of the first two.</summary>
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

    /// <summary>The crew member whose card the hand points at: the name on the card, or its id.</summary>
    [Data] string automaterName = "Brannick";

    GeneratorTransforms generatorZero, generatorOne, generatorTwo;
    CollectionView? automaterCard;

    static PanelManager Panels => PanelManager.Instance!;
    static TrainingSimulationView[] RoomCards => Panels.GetPanel<GeneratorCollectionPanel>()?.CurrentSimulations ?? [];

    /// <summary>The world hands over the controls of its first three rooms whenever it has built them.</summary>
    public void UpdatedGeneratorTransforms(GetGeneratorTransformOutDelegate<GeneratorTransforms> loadGeneratorUiAction, int generatorCount)
    {
        generatorZero = generatorOne = generatorTwo = default;
        if (generatorCount > 0) loadGeneratorUiAction(ref generatorZero, 0);
        if (generatorCount > 1) loadGeneratorUiAction(ref generatorOne, 1);
        if (generatorCount > 2) loadGeneratorUiAction(ref generatorTwo, 2);
    }

    static bool IsInWorld(HandTarget target) => target is >= HandTarget.Generator_Zero_Unlock and <= HandTarget.Generator_Two_Automate;

    /// <summary>Whether the hand would point at this key, also where the player has found it alone.</summary>
    public bool IsKeyOf(HandTarget target, PushButton key) =>
        key.InParents<FTUTargetMarker>() is { } marker && marker.target == target || Find(target, forced: true) is { } control && FTUTargetCopy.ButtonOf(control) == key;

    /// <summary>
    /// What the hand would ask for is done: a room that is entrusted collects by itself, a claimed job has left the list, and a good mood came from a newsreel.
    /// </summary>
    public bool IsNeedless(HandTarget target) => loadedContent?.currentStage is { } stage && target switch
    {
        HandTarget.Goal0 => stage.activeGoals is not [{ canClaim: true }, ..],
        HandTarget.Ad_Watch_Bonus => standardContent?.videoAdBoost is { isActive: true },
        _ => IsInWorld(target) && RoomPlace(target) is (var room, >= 2) && stage.generatorEntities.ElementAtOrDefault(room)?.IsAutomated() == true,
    };

    public bool Sees(HandTarget target) => FindInSight(target, forced: true) != null;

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
        >= HandTarget.Store_Character_Zero and <= HandTarget.Store_Currency_Time_Confirm => InStore(target),
        HandTarget.Ad_Watch_Bonus => adWatchBonus,
        HandTarget.Generator_Collection_Upgrade_Confirm or HandTarget.Character_Collection_Confirm => ImproveKey(target),
        HandTarget.Character_Collection_Automater => automaterCard?.Transform,
        HandTarget.Generator_Collection_Driveheart_Upgrade =>
            Array.Find(RoomCards, card => card.GetGeneratorID() == NerithIdManager.DriveheartId)?.UpgradeButton.Transform,
        >= HandTarget.Generator_Collection_Zero_Upgrade and <= HandTarget.Generator_Collection_Two_ViewAll =>
            OnRoomCard(target - HandTarget.Generator_Collection_Zero_Upgrade),
        _ when IsInWorld(target) => InWorld(target),
        _ => null,
    };

    /// <summary>Each room has four targets in a row.</summary>
    static (int Room, int Key) RoomPlace(HandTarget target) => Math.DivRem(target - HandTarget.Generator_Zero_Unlock, 4);

    Transform? InWorld(HandTarget target)
    {
        var (index, key) = RoomPlace(target);
        var room = index switch { 0 => generatorZero, 1 => generatorOne, _ => generatorTwo };
        return key switch { 0 => room.unlock, 1 => room.purchaseCrew, 2 => room.collectCredit, _ => room.automate };
    }

    /// <summary>Rooms and crew are improved on one panel.</summary>
    static Transform? ImproveKey(HandTarget target) =>
        Panels.GetPanel<UpgradeRequirementsPanel>() is { Card: { } card } panel && card.IsGenerator() == (target == HandTarget.Generator_Collection_Upgrade_Confirm)
            ? panel.FTUTargetObject.Transform : null;

    /// <summary>Each card has two targets in a row.</summary>
    static Transform? OnRoomCard(int place) =>
        RoomCards.ElementAtOrDefault(place / 2) is { } card ? (place % 2 == 0 ? card.UpgradeButton : card.ViewAllButton).Transform : null;

    /// <summary>Clears the player's filter first, which may hide the card.</summary>
    CollectionView? FindAutomaterCard()
    {
        var crew = CharacterCollectionBasePanel.GetCharacterCollectionPanel();
        (crew as CharacterCollectionSectionedPanel)?.SetDefaultFilterSettings();
        return crew?.GetCharacterByName(automaterName);
    }

    /// <summary>The words before the hand speak of its control, so the world's camera sets off when the tutorial begins.</summary>
    public void LookAhead(IEnumerable<IStorySequenceFrame> frames)
    {
        if (frames.FirstOrDefault(frame => frame.FTUHand) is { FTUHandTarget: var target } && IsInWorld(target) && Find(target, true) is { } control)
            BringIntoView(control, target);
    }

    static void BringIntoView(Transform control, HandTarget target)
    {
        if (!IsInWorld(target)) Scroll(control.RectTransform);
        else if (control != null && CameraManager.Instance is { Panner: { } pan, MainCamera: var camera }
            && camera.WorldToScreen(control.Position).Y is < AboveFooter or > BelowBubble)
            pan.GlideToHeight(control.Position.Y + camera.Size / 5, GlideSeconds);
    }

    /// <summary>Scrolls the control to the middle of its list.</summary>
    static void Scroll(RectTransform control)
    {
        if (control.InParents<ScrollView>() is not { Vertical: true, Content: { } rows } list) return;
        Layout.Now(rows);
        list.NormalisedPosition = list.NormalisedPosition with { Y = ScrollRectScrollTo.ScrollToRectVertical(list, control, 0.5f, 1) };
    }
}
