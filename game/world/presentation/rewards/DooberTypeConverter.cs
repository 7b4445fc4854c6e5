namespace Nerith;

/// <summary>Tells from an id which kind of icon flies for it.</summary>
public static class DooberTypeConverter
{
    public const DooberType DefaultDooberType = DooberType.Generator;

    /// <summary>The first key that an id contains decides.</summary>
    static readonly (string Key, DooberType Type)[] currencyIdSetContains =
    [
        ("currency_game", DooberType.Game), ("currency_soft", DooberType.Soft), ("currency_hard", DooberType.Hard),
        ("worker", DooberType.Character), ("global", DooberType.Character), ("associate", DooberType.Character),
        ("prize", DooberType.Character), ("upgradeable_col", DooberType.Character),
    ];

    public static DooberType CurrencyIdToDooberType(string currencyId)
    {
        ArgumentNullException.ThrowIfNull(currencyId);
        foreach (var (key, type) in currencyIdSetContains)
            if (currencyId.Contains(key, StringComparison.Ordinal))
                return type;
        return DefaultDooberType;
    }
}
