using Engine.Controls;
using Engine.Core;
using Nerith.Offers;

namespace Nerith;

/// <summary>A gift's words, its tiles and the key that takes it.</summary>
public class CreditPanelView : NerithBehaviour
{
    [Data] PushButton redeemButton;
    [Data] OfferRewardElement offerRewardElementPrefab;
    [Data] Label titleText, mainText;
    [Data] LocalisedText titleTextI2Loc, mainTextI2Loc;
    [Data] SceneObject contentParent;
    /// <summary>Hidden for a gift that is only a message.</summary>
    [Data] SceneObject? contentGroupParent;
    [Data] GridLayout gridLayoutGroup;
    /// <summary>The room for the tiles, and its height for one row, two and so on. What is below the last is scrolled to.</summary>
    [Data] LayoutElement? tileRoom;
    [Data] float[] tileRoomHeights = [];
    /// <summary>The number of currencies from which on the grid has all its columns.</summary>
    [Data] int numCurrenciesToDisplayGridLayout;
    [Data] int maxColumns = 2, minColumns = 1;
    [Data] Transform dooberSpawnPoint;

    readonly List<OfferRewardElement> offerRewardElementList = [];
    CurrencyAmount[] doobersRewarded = [];

    public PushButton RedeemButton => redeemButton;
    public Transform DooberSpawnPoint => dooberSpawnPoint;

    public void ConfigureView(IEntityResolver entityResolver, GiftableCreditData giftableCreditData)
    {
        foreach (var element in offerRewardElementList)
        {
            element.Object.SetActive(false);
            Destroy(element.Object);
        }
        offerRewardElementList.Clear();
        Write(titleText, titleTextI2Loc, giftableCreditData.PanelTitle, giftableCreditData.UseI2LocKeyForTitle);
        Write(mainText, mainTextI2Loc, giftableCreditData.PanelText, giftableCreditData.UseI2LocKeyForText);

        var currencies = giftableCreditData.GiftableCurrencies;
        contentGroupParent?.SetActive(currencies.Count > 0);
        gridLayoutGroup.Columns = currencies.Count < numCurrenciesToDisplayGridLayout ? minColumns : maxColumns;
        foreach (var currency in currencies)
        {
            var element = Clone(offerRewardElementPrefab, contentParent);
            offerRewardElementList.Add(element);
            element.SetResolver(entityResolver);
            element.Configure(currency, isFullScreen: false);
        }
        var rows = (currencies.Count + gridLayoutGroup.Columns - 1) / gridLayoutGroup.Columns;
        if (rows > 0) tileRoom?.Preferred = tileRoom.Preferred with { Y = tileRoomHeights[Math.Min(rows, tileRoomHeights.Length) - 1] };
        doobersRewarded = [.. currencies];
    }

    static void Write(Label label, LocalisedText localised, string? words, bool isTerm)
    {
        // The last gift's term would come back over plain words.
        localised.Term = isTerm ? words! : "";
        if (!isTerm) label.Text = words ?? "";
    }

    /// <summary>Lets the gift's currencies fly to their counters, once.</summary>
    public void CreditPanelClosed()
    {
        RewardFlights.Start(doobersRewarded, dooberSpawnPoint);
        doobersRewarded = [];
    }
}
