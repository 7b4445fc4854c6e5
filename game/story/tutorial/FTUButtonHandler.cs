/*
 * Decides which keys of header and footer respond, from the index of the chapter and the jobs
 * claimed in it, and tints the locked ones. Each claimed job and each finished load runs
 * HandleButtonsInteractability, which compares those two numbers with the Opening of a key and
 * lets Apply and Set carry out the answer. Which keys are open is not stored but worked out afresh
 * each time. Event content opens everything, including the leaderboard, which the chapters keep
 * locked.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Opens the keys of header and footer one by one during the first three chapters, as jobs are claimed.</summary>
public class FTUButtonHandler : NerithCanvasView
{
    const string UnitIconGroup = "UnitIcon_Recolour", ButtonGroup = "ConsumerBar-Buttons_Recolour", IconGroup = "ConsumerBar-Icons_Recolour";

    /// <summary>The moment from which on a key works: the index of the chapter, and the jobs claimed in it.</summary>
    readonly record struct Opening(int Chapter, int Goals);

    /// <summary>
    /// Chapters count from 0: the switch opens in the first chapter with 4 claimed jobs, the store
    /// in the second with 2.
    /// </summary>
    static readonly Opening toggleOpens = new(0, 4), storeOpens = new(1, 2), firstCurrencyOpens = new(1, 3);
    static readonly Opening charactersOpen = new(2, 3), generatorsOpen = new(2, 4), otherCurrenciesOpen = new(2, 7);

    /// <summary>
    /// Any of these keys and pictures may be missing; Set passes over what is null.
    /// </summary>
    [Data] PushButton? currencyZeroButton, currencyOneButton, currencyTwoButton;
    [Data] PushButton? generatorScreenButton, characterScreenButton, storeScreenButton, leaderboardButton;
    [Data] GeneratorPurchaseUnitToggle? generatorPurchaseUnitToggle;
    [Data] Image? currencyZeroButtonImage, currencyOneButtonImage, currencyTwoButtonImage;
    [Data] Image? generatorScreenButtonImage, generatorScreenButtonIconImage, characterScreenButtonImage, characterScreenButtonIconImage;
    [Data] Image? storeScreenButtonImage, storeScreenButtonIconImage, leaderboardButtonImage, leaderboardButtonIconImage;
    /// <summary>The tints of the keys that are locked, and of the locked switch.</summary>
    [Data] Colour tintColour = new(0.6f, 0.6f, 0.6f), tintColourSecondary = new(0.6f, 0.6f, 0.6f);

    /// <summary>
    /// Content and stage arrive by separate actions. Until both are there,
    /// HandleButtonsInteractability leaves the keys as they are.
    /// </summary>
    IContent? _content;
    IStage? _stage;
    ActionListeners? listeners;

    protected override void OnInject(IResolver resolver)
    {
        // A second injection would otherwise leave two sets of listeners running.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => _content = action.content)
            .On<StageInitializedAction>(action => _stage = action.stage)
            .On<ClaimGoalStateAction>(_ => HandleButtonsInteractability())
            .On<AsyncLoadCompleteAction>(_ => HandleButtonsInteractability(), resolver.Resolve<IStartup>());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    public static int CheckNumberOfGoalsCompleted(IStage stage) => stage.stageSavedData.GetNumberOfCompletedGoals();

    public void HandleButtonsInteractability()
    {
        if (_content is null || _stage is null) return;
        var (chapter, goals) = (_content.currentStageIndex, CheckNumberOfGoalsCompleted(_stage));
        // A later chapter opens a key whatever its count. For the store at (1, 2), chapter 1 is
        // locked with 1 job and open with 2, and chapter 2 is open with 0.
        if (_content is IEventContent) UnlockEverything();
        else Apply(opening => chapter > opening.Chapter || chapter == opening.Chapter && goals >= opening.Goals, hasLeaderboard: false);
    }

    public void UnlockEverything() => Apply(_ => true, hasLeaderboard: true);

    /// <summary>
    /// The leaderboard has no Opening, so it goes by hasLeaderboard and not by isOpen.
    /// </summary>
    void Apply(Func<Opening, bool> isOpen, bool hasLeaderboard)
    {
        Set(currencyZeroButton, isOpen(firstCurrencyOpens), currencyZeroButtonImage, UnitIconGroup);
        Set(currencyOneButton, isOpen(otherCurrenciesOpen), currencyOneButtonImage, UnitIconGroup);
        Set(currencyTwoButton, isOpen(otherCurrenciesOpen), currencyTwoButtonImage, UnitIconGroup);
        Set(generatorScreenButton, isOpen(generatorsOpen), generatorScreenButtonImage, ButtonGroup, generatorScreenButtonIconImage);
        Set(characterScreenButton, isOpen(charactersOpen), characterScreenButtonImage, ButtonGroup, characterScreenButtonIconImage);
        Set(storeScreenButton, isOpen(storeOpens), storeScreenButtonImage, ButtonGroup, storeScreenButtonIconImage);
        Set(leaderboardButton, hasLeaderboard, leaderboardButtonImage, ButtonGroup, leaderboardButtonIconImage);
        // The switch is tinted through its own method and so bypasses Set; while locked it takes
        // tintColourSecondary, not tintColour.
        var toggles = isOpen(toggleOpens);
        generatorPurchaseUnitToggle?.SetInteractable(toggles);
        generatorPurchaseUnitToggle?.SetButtonTint(toggles ? ColourOf(UnitIconGroup) : tintColourSecondary, !toggles);
    }

    /// <summary>
    /// While locked, picture and icon share tintColour and the group is not looked up. When open,
    /// the icon takes its colour from IconGroup, whatever group the picture has.
    /// </summary>
    void Set(PushButton? button, bool open, Image? image, string group, Image? icon = null)
    {
        button?.Interactable = open;
        image?.Colour = open ? ColourOf(group) : tintColour;
        icon?.Colour = open ? ColourOf(IconGroup) : tintColour;
    }

    /// <summary>Keys have their colours painted in, so a content need not name any.</summary>
    static Colour ColourOf(string group) => UIColourController.Instance?.CurrentRecolourData?.Find(group) ?? Colour.White;
}
