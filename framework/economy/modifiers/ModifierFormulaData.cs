using Engine.Core;

namespace Vantor.Implementation;

public abstract class ModifierFormulaData : IModifierFormulaData
{
    [Data, ReadOnly] string _id = "";
    /// <summary>Words apart by single blanks, such as "base * Payout"; a group without modifiers leaves a product as it is.</summary>
    [Data] string _formula = "";

    protected ModifierFormulaData() { }

    protected ModifierFormulaData(string id, string formula)
    {
        _id = id;
        _formula = formula;
    }

    public abstract Type[] targetModifiableTypes { get; }
    public virtual string id => _id;
    public virtual string formula => _formula;
    public abstract IEntity CreateEntity(string instanceId);
}

public abstract class ModifierFormulaDataAsset<T> : StaticDataAsset<T> where T : ModifierFormulaData;
