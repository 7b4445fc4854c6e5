namespace Bellhaven.EffectControlSystem;

/// <summary>Names one option of a condition.</summary>
public class ConditionItem
{
    public BECSConditionType conditionType;
    public string conditionName = "";
    public string optionName = "";
    /// <summary>Have no effect.</summary>
    public string[] conditionNames = [], optionNames = [];
    /// <summary>Have no effect.</summary>
    public int conditionIndex, optionIndex;

    public Type? type => ConditionManager.ReturnType(conditionType);
    public string conditionKey => ConditionManager.KeyOf(conditionType, conditionName);
    public string? stringOption => ConditionManager.ReturnStringOption(this)?.option;
    public int? layerOption => ConditionManager.ReturnLayerOption(this)?.option;

    /// <summary>An item that names nothing known is never satisfied.</summary>
    internal bool IsSatisfiedBy<T>(T value) => value switch
    {
        string text => stringOption == text,
        int layers => layerOption == layers,
        _ => false,
    };
}
