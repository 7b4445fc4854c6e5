using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Effects that belong together. The name of its file is the name of the bank.</summary>
[Preload]
public class EffectBank : DataAsset
{
    const string EFFECT_BANK_PATH = "Effects/";

    public List<Effect> effects = [];

    /// <summary>The effects by name. Of two with the same name the first counts.</summary>
    public Dictionary<string, Effect> EffectDict
    {
        get
        {
            if (field is not null) return field;
            field = [];
            foreach (var effect in effects)
            {
                effect.bankName = Name;
                field.TryAdd(effect.effectName, effect);
            }
            return field;
        }
    }

    public static EffectBank? LoadBank(string? bankName) =>
        string.IsNullOrEmpty(bankName) ? null : AssetBundleResourceLoader.Load<EffectBank>(EFFECT_BANK_PATH + bankName);
}
