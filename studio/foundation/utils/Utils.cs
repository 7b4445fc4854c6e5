using Engine.Core;
using Vantor.Implementation;

namespace Bellhaven;

/// <summary>Small helpers that many features of the game share.</summary>
public static partial class Utils
{
    /// <summary>Colour names for the log.</summary>
    public static readonly string LogInformation = "Cyan";
    public static readonly string LogTranslationInformation = "Purple";
    public static readonly string LogInformationalWarning = "Yellow";
    public static readonly string LogInformationalErrorCheck = "Blue";
    public static readonly string LogSuccess = "Green";
    public static readonly string LogError = "Red";

    /// <summary>The format of dates in offers.</summary>
    public static readonly string dateTimeFormat = "yyyy/MM/dd HH:mm";
    public static readonly bool useVerboseLogging;

    public static bool IsDebug => App.IsDebug;
    public static bool ShowDebug => App.IsDebug;
    public static bool UseVerboseLogging => false;

    public static void QuitApplication() => App.Quit();

    /// <summary>Number of the episode that the main game has reached; the first is 1.</summary>
    public static int GetCurrentMainGameStage() => QvPlayerPrefs.GetInt(Prefs.MainGameCurrentStage) + 1;

    /// <summary>The time left of the running cycle.</summary>
    public static long GetDurationLeftInMilliseconds(IBaseCollectorEntity collector) =>
        (long)(collector.duration * (1 - (float)(collector.generatorState?.progress ?? 0)));

    public static IReadOnlyList<SceneObject> GetDontDestroyOnLoadRootObjects() => Scenes.Kept.Roots;

    /// <summary>Colours each line by itself; the result ends with a line break.</summary>
    public static string ColourText(string text, string? colour) => string.IsNullOrEmpty(colour)
        ? text
        : string.Concat(text.Split('\n').Select(line => $"<color={colour}>{line}</color>\n"));

    /// <summary>The id whose picture stands for the goal; empty for goals that are about nothing in particular.</summary>
    public static string GetGoalTypeSpriteId(IGoal? goal) => goal?.goalData switch
    {
        AutomateGeneratorTypeGoalData data => data.generatorId,
        BuyGeneratorTypeGoalData data => data.generatorId,
        GetGeneratorUnitsForGeneratorTypeGoalData data => data.generatorId,
        CollectUpgradeableCurrencyTypeGoalData { any: true } => "",
        CollectCurrencyTypeGoalData data => data.currencyId,
        GetUpgradesForCurrencyTypeGoalData data => data.currencyId,
        SpendCurrencyTypeGoalData data => data.currencyId,
        CollectFromCollectorTypeGoalData { any: false } data => data.collectorId,
        CollectFromGeneratorTypeGoalData { any: false } data => data.generatorId,
        _ => "",
    };

    public static string? GetRewardSpriteId(IReward reward) =>
        reward is ICurrencyReward ? (reward.rewardData as ICurrencyRewardData)?.currencyId : reward.rewardData.id;

    /// <summary>Turns the progress of one step among several into that of them all.</summary>
    public static float CalculateProgress(float progress, float curView, float numViews) => curView / numViews + progress / numViews;

    public static Action<float> PartialProgressAction(Action<float> onProgress, float curView, float numViews) =>
        progress => onProgress(CalculateProgress(progress, curView, numViews));
}
