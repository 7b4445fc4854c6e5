/*
 * Gathers the conditions of all known banks into two tables, one for texts and one for layers, and
 * looks up conditions and their options there. GetBanks must run before any lookup: it registers
 * the loaded banks and has LoadAllConditions fill the tables. Lookups go from an item or a name to
 * a key, from the key to a condition, and from there to the option.
 */
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Knows every condition by its key, such as "String_Tone". Of two with one key the first counts.</summary>
public static class ConditionManager
{
    public const string BANK_PATH = "Effects/Conditions/";

    /// <summary>
    /// The order matters: when two banks hold a condition with one key, the bank that stands first
    /// here wins.
    /// </summary>
    public static readonly List<ConditionBank> allbanks = [];
    public static readonly Dictionary<string, ConditionString> allStringConditions = [];
    public static readonly Dictionary<string, ConditionLayer> allLayerConditions = [];

    [BeforeFirstScene(0)]
    static void Reset() => allbanks.Clear();

    public static void GetBanks()
    {
        foreach (var bank in Assets.Loaded<ConditionBank>()) bank.AddBankToManager();
        LoadAllConditions();
    }

    public static void LoadBanks() => allbanks.ForEach(static bank => AssetBundleResourceLoader.Load<ConditionBank>(BANK_PATH + bank.Name));

    /// <summary>
    /// Fills both tables from nothing, so it can be called again after banks change. The tables are
    /// keyed by the name at this moment; a condition renamed later is found under its old key until
    /// the next call.
    /// </summary>
    public static void LoadAllConditions()
    {
        LoadBanks();
        allStringConditions.Clear();
        allLayerConditions.Clear();
        foreach (var bank in allbanks)
        {
            foreach (var condition in bank.StringConditions) allStringConditions.TryAdd(ReturnConditionKey(condition), condition);
            foreach (var condition in bank.LayerConditions) allLayerConditions.TryAdd(ReturnConditionKey(condition), condition);
        }
    }

    public static string ReturnConditionKey<T>(Condition<T> condition) => KeyOf(condition.conditionType, condition.conditionName);

    /// <summary>
    /// Tables and lookups both build their keys here, so a change of form reaches both. The type is
    /// part of the key, and "Tone" gives "String_Tone" or "Layer_Tone".
    /// </summary>
    internal static string KeyOf(BECSConditionType type, string conditionName) => $"{type}_{conditionName}";

    public static Type? ReturnType(BECSConditionType conditionType)
    {
        if (conditionType == BECSConditionType.String) return typeof(string);
        if (conditionType == BECSConditionType.Layer) return typeof(int);
        BECSLog.Warning("Type has not been set with a return value. Returning null");
        return null;
    }

    /// <summary>
    /// The way back from a value's type: int means layers, and anything else counts as text, with a
    /// warning unless it is string.
    /// </summary>
    public static BECSConditionType ReturnType(Type valueType)
    {
        if (valueType == typeof(int)) return BECSConditionType.Layer;
        if (valueType != typeof(string)) BECSLog.Warning($"Type not one of the accepted types. Returning default: {BECSConditionType.String}");
        return BECSConditionType.String;
    }

    public static BECSConditionType ReturnType<T>() => ReturnType(typeof(T));

    public static ConditionString? ReturnStringCondition(ConditionItem item) => ReturnStringCondition(item.conditionKey, nameIsKey: true);

    /// <summary>
    /// With nameIsKey the text is used as it stands, such as "String_Tone"; without it "Tone" gets
    /// its prefix first. An unknown key gives null.
    /// </summary>
    public static ConditionString? ReturnStringCondition(string conditionName, bool nameIsKey = false) =>
        allStringConditions.GetValueOrDefault(nameIsKey ? conditionName : KeyOf(BECSConditionType.String, conditionName));

    public static ConditionLayer? ReturnLayerCondition(ConditionItem item) => ReturnLayerCondition(item.conditionKey, nameIsKey: true);

    public static ConditionLayer? ReturnLayerCondition(string conditionName, bool nameIsKey = false) =>
        allLayerConditions.GetValueOrDefault(nameIsKey ? conditionName : KeyOf(BECSConditionType.Layer, conditionName));

    public static ConditionOption<string>? ReturnStringOption(ConditionItem item) =>
        ReturnStringOption(ReturnStringCondition(item), item.optionName);

    public static ConditionOption<string>? ReturnStringOption(string conditionName, string optionName) =>
        ReturnStringOption(ReturnStringCondition(conditionName), optionName);

    /// <summary>
    /// The other forms for texts end here. A condition that was not found arrives as null and gives
    /// null, so callers need no check between the two steps.
    /// </summary>
    public static ConditionOption<string>? ReturnStringOption(ConditionString? condition, string optionName) =>
        condition?.Options.GetValueOrDefault(optionName);

    public static ConditionOption<int>? ReturnLayerOption(ConditionItem item) => ReturnLayerOption(ReturnLayerCondition(item), item.optionName);

    public static ConditionOption<int>? ReturnLayerOption(string conditionName, string optionName) =>
        ReturnLayerOption(ReturnLayerCondition(conditionName), optionName);

    public static ConditionOption<int>? ReturnLayerOption(ConditionLayer? condition, string optionName) =>
        condition?.Options.GetValueOrDefault(optionName);
}
