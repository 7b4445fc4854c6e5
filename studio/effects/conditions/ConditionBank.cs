using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Conditions that belong together. Only those in memory when the <see cref="EffectManager"/> wakes count.</summary>
[Preload]
public class ConditionBank : DataAsset
{
    public List<ConditionString> StringConditions = [];
    public List<ConditionLayer> LayerConditions = [];

    public void AddBankToManager()
    {
        if (!ConditionManager.allbanks.Contains(this)) ConditionManager.allbanks.Add(this);
    }
}
