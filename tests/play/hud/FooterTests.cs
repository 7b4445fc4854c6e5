/*
 * Plays the game through its own keys and checks what the footer and header show and open. A test
 * starts the game at a stage, sets up rooms, cards or currency, clicks scene objects by their
 * path, lets game time pass and then reads the outcome from the panels on screen or from what is
 * visible. Time must pass between a change and its check, because badges and panels follow the
 * state of the game with a delay. Several tests first assert the opposite state, so that the final
 * check proves a change.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.Hud;

public class FooterTests : HudTest
{
    [Fact]
    public void A_tab_opens_its_screen_in_place_of_the_last_and_closes_it_again()
    {
        Game.StartAt("mg_stage004");
        Game.Click("Footer/Rooms");
        Await<GeneratorCollectionPanel>();
        Game.Picture("tab-rooms");

        Game.Click("Footer/Crew");
        // The list must hold this one panel, so a rooms panel left open beneath the crew would
        // fail here too.
        Assert.Equal([Await<CharacterCollectionBasePanel>()], PanelManager.Instance!.GetActivePanels());
        Game.Click("Footer/Crew");
        Game.WaitUntil(() => Game.TopPanel is null);
    }

    [Theory]
    [InlineData("Footer/Crew", "mg_worker_01")]
    [InlineData("Footer/Rooms", "mg_card_generator01")]
    public void A_badge_shows_for_as_long_as_a_card_can_be_improved(string tab, string id)
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        Meet(id);
        Game.ClearScreen();
        // A look at the newcomer takes its own badge away.
        Game.Click(tab);
        Game.Play(1);
        Game.Click(tab);
        Game.Play(1);
        Assert.False(HasBadge());

        // Gives just what the first upgrade asks for. A bigger gift could also pay for the next
        // one and keep the badge lit after Upgrade.
        foreach (var needed in Card(id).GetLevelUpgradeData(0)!.upgradeRequirements) Game.Gain(needed.requirementId, needed.requiredAmount);
        Game.Play(1);
        Game.Picture("badge");
        Assert.True(HasBadge());

        Card(id).Upgrade();
        Game.Play(1);
        Assert.False(HasBadge());

        // Looks afresh at each call, so the three checks see three different moments.
        bool HasBadge() => Game.Sees($"{tab}/Badge");
    }

    [Theory, InlineData("mg_worker_09"), InlineData("mg_upgradeable_col_01")]
    public void The_arrow_on_the_crew_leads_to_who_can_be_improved(string id)
    {
        Game.StartAt("mg_stage004");
        // Two cards are met but only the second is made affordable, so the crew has to pick the
        // right one to lead to.
        Meet("mg_worker_01");
        Meet(id);
        Game.ClearScreen();
        Afford(id);
        Game.Click("Footer/Crew");
        Game.Play(1);
        Game.Picture($"ready-{id}");
        // Single fails both when no visible view shows the card and when more than one does.
        var card = Scenes.FindAll<NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>>().Single(view => view.EntityOrNull?.staticDataId == id && Sight.Shows(view.Object));
        // Being in the list is not enough: the card's middle must lie in this band of the screen,
        // so the list has to have moved to it.
        Assert.InRange(Sight.Middle(card.Object).Y, 400, 1500);
    }

    [Theory, InlineData("mg_worker_09"), InlineData("mg_upgradeable_col_01")]
    public void The_mark_on_the_crew_tells_of_newcomers_here_alone_and_leads_to_them(string id)
    {
        Game.StartAt("mg_stage004");
        // An outing leaves it so when its crew was not looked at.
        QvPlayerPrefs.SetBool(Utils.Constants.NEW_CHARACTER_OBTAINED, true);
        // The first click opens the rooms and the second closes them, so the footer has been used
        // once with the flag set before the badge is checked.
        Game.Click("Footer/Rooms");
        Game.Click("Footer/Rooms");
        Game.Play(1);
        Assert.False(Game.Sees("Footer/Crew/Badge"));

        Meet(id);
        Game.ClearScreen();
        Assert.True(Game.Sees("Footer/Crew/Badge"));
        Game.Click("Footer/Crew");
        Game.Play(1);
        var card = Scenes.FindAll<NerithUpgradeableCurrencyViewBase<IUpgradeableCurrency>>().Single(view => view.EntityOrNull?.staticDataId == id && Sight.Shows(view.Object));
        Assert.InRange(Sight.Middle(card.Object).Y, 400, 1500);
    }

    [Fact]
    public void The_settings_key_warns_for_as_long_as_no_copies_can_be_made_and_says_why()
    {
        Game.StartAt();
        // The image is off at the start, so it is found only when inactive objects are searched as
        // well.
        var warning = Game.WaitFor("Footer/Settings").InChildren<Image>(inactive: true).Single(image => image.Name == "Warning");
        Assert.False(warning.On);

        Utils.NetworkConnection.UpdateHasConnection(false);
        Game.Frames(2);
        Game.Picture("cloud-warning");
        Assert.True(warning.On);
        Game.Click("Footer/Settings");
        // Waits for a panel other than the settings to come on top, which is the one that says
        // why.
        Game.WaitUntil(() => Game.TopPanel is not (null or SettingsPanel), 2);

        // No frame is played before the check, so the warning has to go out within this very call.
        Utils.NetworkConnection.UpdateHasConnection(true);
        Assert.False(warning.On);
    }

    [Fact]
    public void The_plus_of_a_counter_opens_the_store_where_it_is_sold()
    {
        Game.StartAt("mg_stage004");
        var store = Panel<StorePanel>();
        (string, StorePanel.IStoreGroup)[] sections = [("Soft", store.SoftCurrency), ("Premium", store.Zerrium), ("Game", store.TimeSkips)];
        // The store stays open from one round to the next, so the later counters must move an open
        // store to their section.
        foreach (var (counter, section) in sections)
        {
            Game.Click(Game.WaitFor($"Header/{counter}").InChildren<PushButton>().Single());
            Await<StorePanel>();
            Assert.InRange(Sight.Middle(section.Items![0]).Y, 250, 1700);
        }
    }

    [Theory]
    [InlineData("Header/Soft/Add", "Footer/Settings"), InlineData("Header/Soft/Add", "a question"), InlineData("Footer/Store", "Footer/Settings"), InlineData("Footer/Store", "a question")]
    public void Who_goes_back_to_the_store_closes_what_lay_over_it(string way, string over)
    {
        Game.StartAt("mg_stage004");
        Game.Click("Footer/Store");
        var store = Await<StorePanel>();
        // "a question" is no path but a marker for the first crate, whose click brings a panel up
        // over the store.
        Game.Click(over == "a question" ? store.Crates.Items![0] : Game.WaitFor(over));
        Game.WaitUntil(() => Game.TopPanel is not StorePanel);
        Game.Play(1);
        Game.Click(way);
        Game.Play(1);
        // The same store must be the only panel left; a second one, or one still lying over it,
        // fails.
        Assert.Equal([store], PanelManager.Instance!.GetActivePanels());
        Assert.True(Sight.Shows(store.Object));
        Game.Escape();
        Game.WaitUntil(() => Game.TopPanel is null);
    }

    [Fact]
    public void The_amount_key_changes_how_many_echoes_a_click_calls()
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        Game.Gain(Glints, 1e6);
        Game.Click("Home/Amount");
        Game.Picture("amount");
        Press(Rooms[0], "Buy");
        Assert.Equal(2, Echoes(Rooms[0]));
    }

    [Fact]
    public void What_cannot_be_used_yet_answers_with_a_sound()
    {
        Game.StartAt();
        Game.Get<ICurrencyService>().SetCurrencyAmount(Glints, 0, null);
        Game.Play(1);
        SceneObject[] off = [.. ((string[])["Footer/Rooms", "PostPlace", "OutingPlace", "Jobs/Job0", "Home/Amount"]).Select(key => Game.WaitFor(key)), Key(Rooms[0], "Buy").Object];
        // The pause and the cleared list keep the sound of one key from counting for the next.
        Assert.All(off, key =>
        {
            Game.Play(1);
            Game.Heard.Clear();
            Game.ClickAt(Sight.Middle(key));
            Assert.Contains("sfx_locked", Game.Heard);
        });
    }

    [Fact]
    public void The_noticeboards_key_is_not_there_outside_an_outing()
    {
        Game.StartAt();
        Assert.False(Game.CanClick("Footer/Outing"));
    }
}
