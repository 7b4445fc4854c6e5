/*
 * Checks that a save kept from a later chapter brings back both the chapter and the balance.
 */
namespace Tests;

public class ShortcutTests : PlayTest
{
    [Fact]
    public void A_test_can_begin_in_a_later_chapter_and_go_on_from_its_kept_save()
    {
        var kept = Path.Combine(Game.SharedFolder, "..", "kept");
        Game.StartAt("mg_stage003");
        Game.Gain("mg_currency_soft", 77);
        var nuts = Game.Balance("mg_currency_soft");
        Game.KeepSave(kept);
        Game.Start();
        // Changes the balance after the save, so that the old sum can only come from the copy.
        Game.Gain("mg_currency_soft", 1);
        Game.TakeSave(kept);
        Game.Start();
        Assert.Equal(("mg_stage003", nuts), (Game.Content.currentStageId, Game.Balance("mg_currency_soft")));
    }
}
