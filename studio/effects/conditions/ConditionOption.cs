namespace Bellhaven.EffectControlSystem;

/// <summary>A value of a condition, and the name by which effects know it.</summary>
public class ConditionOption<T>(string optionName, T? option)
{
    /// <summary>Has no effect.</summary>
    public bool sameAsValue;
    public string optionName = optionName;
    public T? option = option;

    public ConditionOption() : this("", default) { }
}
