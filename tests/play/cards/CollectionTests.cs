/*
 * Checks the screens that list crew and rooms: filters and how they are kept, marks for new cards,
 * order, the numbers on a room's card, and the separate screens of an outing. Tests start with
 * StartWith or at a given stage, open a screen from the footer and compare the names or words on
 * it. A filter is saved in QvPlayerPrefs and so carries over from one opening to the next, and
 * over a restart.
 */
using Engine.Core;

namespace Tests.Cards;

public class CollectionTests : CardTest
{
    const string FilterKey = "CharacterCollectionFilterSettings", Smudge = "mg_worker_12";

    /// <summary>
    /// Sorted by name, so comparisons with it say who is on the screen but not in what order.
    /// </summary>
    static string[] Listed(Component screen) => [.. screen.InChildren<CollectionView>().Select(card => card.DisplayName()).Order()];

    [Fact]
    public void The_crew_are_filtered_and_the_choice_is_kept()
    {
        StartWith(Pim, Gus, Bram, Hen, "shrd_prize_01");
        // Cards and money for one upgrade: Gus is the only one ready to improve further on.
        Game.Gain(Gus, 2);
        Game.Gain(Nuts, 25);
        Assert.Equal("""{"showLocked":true,"viewMode":0,"filterOptions":0}""", QvPlayerPrefs.GetString(FilterKey));

        var crew = OpenCrew();
        Game.Play(0.3);
        Game.Picture("crew");
        Assert.Contains("Odile", Listed(crew));
        // Whoever was not met yet has a card, but the name is not to be read on it.
        Assert.DoesNotContain("Odile", Words(crew));
        string[] met = ["Bram", "Gus", "Hob Nettle", "Pim", "Tin Hen"];
        // All are available here, but only who was met has a card with a level, and can be looked at.
        Assert.Equal(met, crew.InChildren<CollectionView>().Where(card => Game.Sees("Progress", card.Object)).Select(card => card.DisplayName()).Order());
        Assert.Equal(met, crew.InChildren<CollectionView>().Where(card => card.Get<PushButton>()!.Interactable).Select(card => card.DisplayName()).Order());
        // A section's second text has the form met/total, of which the part before the slash
        // counts. Summed over the sections, it must give the five who were met.
        Assert.Equal(met.Length, crew.InChildren<CharacterCollectionSection>().Sum(section => int.Parse(Words(section)[1].Split('/')[0])));
        Game.Escape();
        OpenCrew();
        // This switch hides those who were not met yet.
        Game.Click("Everyone");
        Assert.Equal(met, Listed(crew));
        Game.Click("Filter");
        Game.WaitFor("Ready to improve");
        // Escape must close only the list of filters and leave the screen of the crew on top.
        Game.Escape();
        Assert.Equal((crew, false), (Game.TopPanel, Game.Sees("Ready to improve")));
        Game.Click("Filter");
        Game.Click("Ready to improve");
        Assert.Equal(["Gus"], Listed(crew));
        // The two choices hold together: Gus is ready but does not belong to this group, so nobody
        // is left. Lifting the first choice brings back the group's own Bram and Pim.
        Game.Click("Casting off");
        Assert.Empty(Listed(crew));
        Game.Picture("crew-nobody");
        Game.Click("Ready");
        Game.Click("All cards");
        Assert.Equal(["Bram", "Pim"], Listed(crew));

        Game.Restart();
        Game.ClearScreen();
        crew = OpenCrew();
        // The choice is read back after the restart, with nothing clicked again.
        Assert.Equal(["Bram", "Pim"], Listed(crew));

        // No filter hides a card that the tab announces: neither a newcomer nor the wearer of a new costume.
        Game.Click("Filter");
        Game.Click("Prizes");
        // Nobody passes now, so those listed after the next welcome are there in spite of the
        // filter.
        Assert.Empty(Listed(crew));
        Game.Escape();
        Welcome("mg_worker_02", "shrd_prize_02", Scarf);
        Assert.Equal(["Aunt Verbena", "Odile", "Pim"], Listed(OpenCrew()));
        Game.Play(0.4);
        Game.Picture("crew-news");
        Game.Escape();
        // The exception lasts for one opening. The two newcomers now fall under the filter again,
        // while Pim, whose costume was new, is still listed.
        Assert.Equal(["Pim"], Listed(OpenCrew()));
    }

    [Fact]
    public void A_filter_chosen_just_now_holds_for_newcomers_too()
    {
        StartWith(Pim, Gus);
        var crew = OpenCrew();
        Game.Click("Everyone");
        Game.Click("Casting off");
        // Both are newcomers, yet Gus disappears: a filter chosen while the screen is open
        // outweighs the exception for new cards.
        Assert.Equal(["Pim"], Listed(crew));
        Game.Click(crew.GetCharacterByName("Pim")!);
        Settled<CharacterUpgradeDetailsPanel>();
        Game.Escape();
        // Coming back from a character's page must not count as a new opening, which would bring
        // Gus back.
        Assert.Equal(["Pim"], Listed(crew));
    }

    [Fact]
    public void Who_is_still_to_come_is_announced_for_the_chapter_that_brings_them()
    {
        Game.StartAt("mg_stage003");
        var crew = CharacterCollectionBasePanel.GetCharacterCollectionPanel()!;
        crew.Show();
        Game.Play(0.3);
        Game.Picture("crew-to-come");
        // Parcels hold Gus from the fourth chapter on, but a job of this one brings him.
        Assert.Equal(["Gus: Chapter 3", "Fern: Chapter 4", "Isko: Chapter 5", "Hob Nettle: Chapter 6"],
            new[] { "Gus", "Fern", "Isko", "Hob Nettle" }.Select(name => $"{name}: {Words(CardNamed(name)).Single(word => word.StartsWith("Chapter"))}"));

        // Fails unless exactly one card has the name, so a card shown twice would be noticed too.
        Component CardNamed(string name) => crew.InChildren<CollectionView>().Single(card => card.DisplayName() == name);
    }

    [Fact]
    public void A_choice_that_can_not_be_read_counts_as_none()
    {
        StartWith();
        // Broken JSON is put in place before the restart, as the game reads the choice anew then.
        // Those not met are listed again, as they are without a choice.
        QvPlayerPrefs.SetString(FilterKey, "{\"showLocked\":");
        Game.Restart();
        Game.ClearScreen();
        Assert.Contains("Odile", Listed(OpenCrew()));
    }

    [Fact]
    public void A_card_at_its_last_level_counts_no_more_cards()
    {
        StartWith(Pim);
        // Pays for and takes one level at a time until there is none left.
        while (!Card(Pim).isMaxLevel)
        {
            Afford(Pim);
            Card(Pim).Upgrade();
        }
        // Surplus cards that no upgrade can use. A count of the form have/needed would make no
        // sense now, so no word may hold a slash.
        Game.Gain(Pim, 451);
        Game.ClearScreen();
        var words = Words(OpenCrew().GetCharacterByName("Pim")!);
        Assert.Contains("Could not be better", words);
        Assert.DoesNotContain(words, word => word.Contains('/'));
    }

    [Fact]
    public void A_card_is_new_until_the_screen_was_closed_once()
    {
        StartWith(Pim);
        Assert.Single(Words(OpenCrew()), "New");
        // The mark goes when the screen is closed, not when the card is first seen.
        Game.Escape();
        Assert.DoesNotContain("New", Words(OpenCrew()));
    }

    [Fact]
    public void Rooms_are_sorted_by_chapter_and_tell_who_helps_them()
    {
        StartWith(Pim, Scarf, "shrd_prize_01", "shrd_prize_02");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.Gain("mg_card_generator01", 3);
        Game.Gain(Nuts, 25);
        Game.Click("Footer/Rooms");
        var screen = Settled<GeneratorCollectionPanel>();
        Game.Picture("rooms");
        // Only the expected side is sorted, so the screen itself must show the rooms in this
        // order.
        Assert.Equal(Rooms.Select(room => room.Entity.staticDataId).Order(), screen.CurrentSimulations.Select(card => card.GetGeneratorID()));
        Assert.False(screen.GetGeneratorByName("Mending Loft")!.IsInThisEpisode());
        Assert.StartsWith("1 of ", Words(screen).Single(text => text.EndsWith(" opened")));

        var galley = screen.CurrentSimulations[0];
        // The three numbers must agree: 16 every 4 seconds is 4 a second.
        AssertReads(galley, "4/s", "16", "4s");
        Assert.Contains("Lvl 1", Words(galley));
        Assert.Contains("Not at work just now", Words(screen.CurrentSimulations[1]));
        Assert.DoesNotContain(CardTexts.None, Words(screen));
        Game.Click(galley.ViewAllButton);
        var details = Settled<GeneratorDetailsPopupPanel>();
        Game.Picture("room-details");
        // Read as one run of words, so each helper must stand directly before the effect and
        // factor that belong to it.
        AssertReads(details, "Pim", "This room pays more", "x2", "x3", "Pim's Sunday scarf", "This room pays more", "x2", "x2");
        Assert.Equal(5, details.InChildren<TrainingSimulationModifierDataView>().Length);

        Game.Escape();
        Game.Click(galley.UpgradeButton);
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        // The upgrade doubles the payout from 16 to 32.
        Assert.Equal(32, Rooms[0].Entity.payoutAmount);

        // Smudge makes it three times as quick. The numbers still agree.
        Game.ClearScreen();
        Game.Gain(Smudge, 1);
        Game.ClearScreen();
        Improve(Smudge);
        Game.ClearScreen();
        Game.Click("Footer/Rooms");
        // Three times as quick turns 4 seconds into 1.33, and 32 in that time is 24 a second.
        AssertReads(Settled<GeneratorCollectionPanel>().CurrentSimulations[0], "24/s", "32", "1.33s");
        Game.Picture("rooms-quick", 1080);
    }

    [Fact]
    public void The_arrow_on_the_tab_leads_to_the_room_that_can_be_improved()
    {
        const string arrow = "Footer/Rooms/Badge";
        Game.StartAt("mg_stage006");
        var (first, last) = ("mg_card_generator01", "mg_card_generator10");
        foreach (var room in (string[])[first, last]) Afford(room);
        Game.Frames(2);
        // Cards and money are there, but the rooms are not open yet, so there is nothing the arrow
        // could lead to.
        Assert.False(Game.Sees(arrow));
        foreach (var room in Rooms) Open(room);
        Assert.True(Game.Sees(arrow));

        Game.Click("Footer/Rooms");
        var screen = Settled<GeneratorCollectionPanel>();
        // Looks the view up anew at each call, as the screen is closed and opened again in
        // between.
        TrainingSimulationView Shown(string card) => screen.CurrentSimulations.Single(view => view.TrainingSimulationCurrency.instanceId == card);
        Assert.True(Game.CanClick(Shown(first).UpgradeButton));
        Game.Click(Shown(first).UpgradeButton);
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        Game.ClearScreen();

        Game.Click("Footer/Rooms");
        Game.Play(0.4);
        Game.Picture("rooms-at-the-arrow");
        // With the first room improved, only the last is left for the arrow, and opening the
        // screen must bring its button within reach without scrolling.
        Assert.True(Game.CanClick(Shown(last).UpgradeButton));
    }

    [Fact]
    public void A_room_that_is_not_entrusted_says_so_in_place_of_its_rate()
    {
        StartWith();
        Open(Rooms[0]);
        Game.Click("Footer/Rooms");
        var galley = Settled<GeneratorCollectionPanel>().CurrentSimulations[0];
        Game.Picture("rooms-by-hand");
        Assert.Contains("By hand", Words(galley));
        Game.Click(galley.ViewAllButton);
        var details = Settled<GeneratorDetailsPopupPanel>();
        Game.Picture("room-details-by-hand");
        AssertReads(details, "By hand", "not entrusted");
        // The text for a missing value must not show on either screen: a room worked by hand has
        // words of its own instead of a rate.
        Assert.DoesNotContain(CardTexts.None, Words(galley).Concat(Words(details)));
    }

    [Fact]
    public void The_largest_numbers_fit_on_a_rooms_card()
    {
        StartWith(Pim);
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.Click("Footer/Rooms");
        var facts = Settled<GeneratorCollectionPanel>().CurrentSimulations[0].InChildren<RoomFacts>()[0].InChildren<Engine.Controls.Label>();
        // Written straight into the labels, since no play would reach such values here. Wide
        // digits test the width, and Zip pairs the texts with the labels in order.
        foreach (var (label, text) in facts.Zip(["888.88ab/s", "888.88ab", "59m 59s"])) label.Text = text;
        Game.Picture("rooms-largest", 1080);
        Assert.All(facts, AssertFits);
    }

    [Fact]
    public void Each_room_that_is_opened_for_the_first_time_is_announced()
    {
        Game.StartAt();
        var panel = Panel<NewSimulationPanel>();
        // The panels are asked for all at once, without waiting. They must queue and come one at a
        // time, in the order of the rooms.
        foreach (var room in Rooms.Skip(1)) panel.Show(room.Entity, UIDatabaseContainer.Instance!.GetGenerator(room.Entity.staticDataId)!);
        foreach (var name in new[] { "Mending Loft", "Bakery" })
        {
            Game.WaitFor(name, within: panel.Object);
            Game.Play(1.5);
            Game.Picture("new-room");
            Game.Click("UI/NewSimulationPanel/Confirm");
        }
        // Nothing may follow the last of them: a room announced twice would keep a panel on top.
        Game.WaitUntil(() => Game.TopPanel is null);
    }

    [Fact]
    public void An_outing_has_screens_of_its_own_and_those_of_the_ship_come_back()
    {
        StartWith(Pim, Scarf);
        GoOnOuting();
        Welcome("ev-LR_worker_02");
        // The type itself is checked: an outing shows its crew in a plain grid and not in the
        // sections of the ship.
        var crew = Assert.IsType<CharacterCollectionGridPanel>(OpenCrew());
        Game.Play(0.3);
        Game.Picture("outing-crew");
        Assert.Equal("Wick", crew.InChildren<CollectionView>()[0].CurrencyName);
        Game.Click("Footer/Rooms");
        Assert.Equal(4, Settled<GeneratorCollectionPanel>().InChildren<TrainingSimulationView>().Length);
        Assert.True(Game.Sees("This outing") && Game.Sees("0 of 4 opened"));
        Game.Picture("outing-rooms");

        SwitchTo("mg_content");
        // After the return, the ship's crew must be back with what they had, here Pim's costume.
        AssertReads(OpenDetails<CharacterUpgradeDetailsPanel>("Pim"), "Sunday best", "1 of 1");
        Game.Click("Footer/Rooms");
        Assert.Equal(Rooms.Length, Settled<GeneratorCollectionPanel>().CurrentSimulations.Length);
    }

    [Fact]
    public void In_a_section_those_who_can_be_improved_come_first_then_those_aboard()
    {
        StartWith("mg_worker_12", "shrd_prize_02");
        Afford("shrd_prize_02");
        var cards = OpenCrew().InChildren<CharacterCollectionSection>()
            .Single(section => section.InfluenceID == CharacterCollectionSectionedPanel.SpecialCharacterSectionKey).InChildren<CollectionView>();
        // Both were met, but only the first can be improved, so it must come before the other.
        // Order matters, so the cards are compared as they stand and not through Listed.
        Assert.Equal(["shrd_prize_02", "mg_worker_12"], cards.Take(2).Select(card => card.Entity.instanceId));
        // Whoever follows the two must be someone not met yet.
        Assert.All(cards.Skip(2), card => Assert.False(card.Entity.obtained));
    }
}
