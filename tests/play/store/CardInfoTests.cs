/*
 * Checks what the info panels say about a card, and which picture a room's card has at each level.
 * The first test starts with one improved crew member and shows three cards in turn, two of which
 * the player has not met. The second improves a room and compares its picture before and after.
 */
namespace Tests.Store;

public class CardInfoTests : StoreTest
{
    [Fact]
    public void A_card_is_told_with_its_rank_its_bonuses_and_a_lock_until_it_is_met()
    {
        StartWith(Pim);
        Improve(Pim);
        var crew = Panel<UpgradeableCurrencyCharacterInfoPanel>();
        (UpgradeableCurrencyInfoPanelBase Panel, string Card, string[] Head, string[] Bonuses)[] cases =
        [
            (crew, Pim, ["Common", "Pim"], ["The Galley pays", "x3", "Each click at casting off", "x12"]),
            (crew, "mg_worker_12", ["Legendary", "Smudge"], ["Pace of every room", "x2"]),
            (Panel<UpgradeableCurrencyGeneratorInfoPanel>(), "mg_card_generator06", ["Uncommon", "Glasshouse"], ["The Glasshouse pays", "x1"]),
        ];
        foreach (var (panel, card, head, bonuses) in cases)
        {
            Game.ClearScreen();
            panel.Show(new(Card(card)));
            Game.Play(0.4);
            Game.Picture("info-" + card);
            AssertReads(panel, head);
            // The words of all bonus lines are read in one row, so each name is followed by its
            // amount.
            Assert.Equal(bonuses, panel.InChildren<UpgradeableCurrencyInfoModifierItem>().SelectMany(Words));
            // Only Pim has been met, so the other two cards must show the lock.
            Assert.Equal(card != Pim, Game.Sees("Lock", panel.Object));
            Game.Click("UI/GenericButtonText/Okay");
            // The panel has to be gone before the next round, as the first two cases share one.
            Game.WaitUntil(() => Game.TopPanel is null);
        }
    }

    [Fact]
    public void A_rooms_card_shows_the_room_as_it_is()
    {
        const string bakery = "mg_card_generator03";
        StartWith(bakery);
        // Improve runs after each check, so level 1 is compared before the first improvement and
        // level 2 after it. The last call, after level 2, is no longer checked.
        for (var level = 1; level <= 2; level++, Improve(bakery))
            Assert.Equal($"room-bakery-{level}", PayoutLook.Of(Card(bakery)).Picture!.Name);
    }
}
