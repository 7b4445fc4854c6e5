namespace Nerith;

/// <summary>Reads the codes of customer support, which are meant for one player and always hold something.</summary>
sealed class ContentCodeReader(IEntityResolver entityResolver) : GiftableCreditDataBuilder(entityResolver)
{
    protected override string MissingKeyError => "Content code template keys invalid, does not contain: ";
    /// <summary>No error: the code waits at the backend until its content is played.</summary>
    protected override string? UnknownCurrencyError => null;
    protected override bool KnowsTargeting => false;

    public override GiftableCreditData Build(string jsonData, string qvNetID)
    {
        var data = base.Build(jsonData, qvNetID);
        if (data is { ValidData: true, GiftableCurrencies: [] }) data.MarkDataInvalid("No currencies added to content code");
        return data;
    }
}
