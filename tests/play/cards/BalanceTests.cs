/*
 * Checks that a price shown in red for want of money turns normal when the player comes back from
 * the store with enough. The same screen object must be on top again, so it has to refresh itself
 * rather than be built anew.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.Cards;

public class BalanceTests : CardTest
{
    /// <summary>
    /// Goes by the colour itself: clearly red, with hardly any green or blue.
    /// </summary>
    static bool IsInRed(Label price) => price.Colour is { R: > 0.4f, G: < 0.1f, B: < 0.1f };

    [Theory]
    [InlineData(Gus, "Gus"), InlineData(Hen, "Tin Hen"), InlineData("mg_card_generator02", null)]
    public void What_was_bought_on_the_way_counts_when_the_card_shows_again(string card, string? detailed)
    {
        StartWith(card);
        // Enough cards but no money, so that the price alone stands in the way of the upgrade.
        Game.Gain(card, 40);
        SetBalance(Nuts, 0);
        SetBalance(Drops, 0);
        // Rooms have no page for a character, so a null name leads to the list of rooms instead.
        if (detailed is null) Game.Click("Footer/Rooms");
        else Game.Click(OpenCrew().GetCharacterByName(detailed)!);
        Game.Play(0.4);
        var screen = (Component)Game.TopPanel!;
        Assert.Contains(screen.InChildren<Label>(), IsInRed);

        Panel<UpgradeRequirementsPanel>().Show(Card(card));
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        Game.Click("UI/ZerriumUpsellPanel/More");
        Settled<StorePanel>();
        Game.Gain(Nuts, 25_000);
        // One Escape for the store and one for the panel beneath it, with half a second for each
        // to close.
        for (var i = 0; i < 2; i++)
        {
            Game.Escape();
            Game.Play(0.5);
        }
        Game.Picture("bought-on-the-way-" + card);
        Assert.Same(screen, Game.TopPanel);
        Assert.DoesNotContain(screen.InChildren<Label>(), IsInRed);
    }
}
