using System.Collections;

namespace Nerith;

/// <summary>The header's three counters.</summary>
public class NerithCurrencyPanel : NerithEntityGroup<ICurrency, NerithCurrencyView>
{
    static readonly string[] currencyOrder = ["game", "hard", "soft"];

    public override IEnumerator CreateEntityViews(ICurrency[] entities, Action<float>? onProgress)
    {
        List<ICurrency> ordered = [];
        foreach (var word in currencyOrder)
            if (Array.Find(entities, currency => currency.instanceId.Contains(word)) is { } currency) ordered.Add(currency);
            else NerithLog.LogError($"The header has no {word} currency to show.");
        return base.CreateEntityViews([.. ordered], onProgress);
    }
}
