/*
 * Holds the options of a condition as a list and finds them by name through a table built from
 * that list when first needed.
 */
namespace Bellhaven.EffectControlSystem;

/// <summary>Named values by which the elements of an effect choose among their options.</summary>
public class Condition<T>(BECSConditionType conditionType, string conditionName, List<ConditionOption<T>> optionsList)
{
    public BECSConditionType conditionType = conditionType;
    public string conditionName = conditionName;
    public List<ConditionOption<T>> optionsList = optionsList;

    Dictionary<string, ConditionOption<T>>? options;

    /// <summary>
    /// The table is rebuilt when its count differs from the list's. Of options with one name the
    /// first counts; without DistinctBy, ToDictionary would throw on the second. Three options with
    /// two names give a table of two, so it is then built anew at each read.
    /// </summary>
    public Dictionary<string, ConditionOption<T>> Options => options?.Count == optionsList.Count ? options
        : options = optionsList.DistinctBy(static option => option.optionName).ToDictionary(static option => option.optionName);
}

public class ConditionString(BECSConditionType conditionType, string conditionName, List<ConditionOption<string>> optionsList)
    : Condition<string>(conditionType, conditionName, optionsList)
{
    public ConditionString() : this(BECSConditionType.String, "", []) { }
}

public class ConditionLayer(BECSConditionType conditionType, string conditionName, List<ConditionOption<int>> optionsList)
    : Condition<int>(conditionType, conditionName, optionsList)
{
    public ConditionLayer() : this(BECSConditionType.Layer, "", []) { }
}
