/*
 * Plays gifts from a local backend through to the player's balance: targeted offers, which wait in
 * a credit panel, and support codes, which the backend must redeem before they pay. Tests write
 * JSON gifts into the backend, reload the content so that the game meets them, then click Take and
 * compare balances. Delays, failures, garbled answers, power cuts and kills are set between those
 * steps to show that a gift is neither lost nor paid twice. The backend's settings therefore have
 * to be in place before the click or reload that they are to disturb.
 */
using Platform;
using QvNet;

namespace Tests.Offers;

/// <summary>Gifts from the backend: those for players of a kind, and the codes of customer support.</summary>
public class GiftTests : OfferTest
{
    /// <summary>
    /// Written with single quotes for legibility; Code turns them into the double quotes of JSON,
    /// so no text in here may hold an apostrophe.
    /// </summary>
    const string Take = "UI/CreditPanel/Take", Template = "'UseI2LocForPanelTitle':false,'PanelTitle':'Tea','UseI2LocForPanelText':false,'PanelText':'For you'";
    const double AtFirst = 50;

    static LocalBackend Backend => LocalBackend.Current;

    /// <summary>
    /// The comma is added only when entries follow, to keep the JSON valid. DropsCode(7) thus
    /// yields the template's four fields, then the id of Drops with "7" as a string.
    /// </summary>
    static string Code(string entries = "") => $"{{{Template}{(entries == "" ? "" : ",")}{entries}}}".Replace('\'', '"');
    static string DropsCode(object amount) => Code($"'{Drops}':'{amount}'");

    /// <summary>
    /// Puts the data in as raw JSON, which lets "[1]" stand where an object belongs. Unless a test
    /// gives its own filter, the gift is aimed at players by the preference "tea", which the tests
    /// set to 1 beforehand.
    /// </summary>
    static string Targeted(string data, string filter = "'UserPrefKey':'tea','FilterOperator':4") =>
        $"{{'UserSegments':[{{'Filters':[{{{filter}}}]}}],'Data':{data}}}".Replace('\'', '"');

    /// <summary>
    /// Needs a started game, because the code is filed under the id of the signed-in user.
    /// </summary>
    static void Give(string code) => Backend.GiveCode(QvNetAPI.User!.UserId!, code);

    /// <summary>
    /// Switching to the main content again makes the game look at the backend's gifts anew, so
    /// tests change the backend first and call this afterwards.
    /// </summary>
    void Reload()
    {
        Game.Get<IStartup>().SwitchContent("mg_content");
        Game.WaitForLoad();
    }

    void AssertNoGiftComes()
    {
        Game.Play(0.5);
        // Other panels may queue up, so they are closed one by one, with half a second for the
        // next to appear. The loop ends once nothing is on top, and a gift panel on the way fails
        // the test.
        while (Game.TopPanel is { } panel)
        {
            Assert.False(panel is CreditPanel or CustomerSupportPanel);
            panel.Close();
            Game.Play(0.5);
        }
    }

    [Fact]
    public void Aunt_Verbenas_present_comes_back_until_it_is_taken_and_is_taken_once()
    {
        Game.MeetsOffers = true;
        Game.StartAt("mg_stage003");
        Assert.Empty(Game.Get<ITargetedOffersService>().AvailableTargetedOffers);
        NextStage();
        Assert.Contains("From Aunt Verbena", Words(GoOnTo<CreditPanelGlobal>()));
        Game.Picture("gift-verbena");
        // Escape only puts the gift off: after the reload the same panel has to come again.
        Game.Escape();
        Game.ClearScreen();
        Reload();
        GoOnTo<CreditPanelGlobal>();
        Game.Click(Take);
        // The power goes straight after the click, so the balance and the note that the gift was
        // taken must both already be kept when the game is killed and restarted.
        Game.CutPower();
        AssertNoGiftComes();
        Assert.Equal((AtFirst + 5, 30), (Game.Balance(Drops), Game.Balance(Nuts)));

        Game.Restart(kill: true);
        AssertNoGiftComes();
        LoggedErrors.Expect("TargetedOffer");
        (Backend.TroubleAt, Backend.Garbled) = ("/TargetedOffer", true);
        // A garbled list of offers must not make the game forget what was taken, neither now nor
        // when the next reload gets a readable answer.
        Reload();
        AssertNoGiftComes();
        Backend.Garbled = false;
        Reload();
        AssertNoGiftComes();
        Assert.Equal((AtFirst + 5, 30), (Game.Balance(Drops), Game.Balance(Nuts)));
    }

    [Fact]
    public void A_bad_gift_or_one_for_others_hides_no_other()
    {
        LoggedErrors.Expect("is no object", "The targeted offer 3 is dropped");
        Game.StartAt();
        QvPlayerPrefs.SetInt("tea", 1);
        // Gift 10 is marked as taken beforehand and must stay hidden. Id 99 belongs to no gift and
        // should vanish from the list.
        QvPlayerPrefs.SetString(Utils.Prefs.IgnoredTargetedOfferIds, "99,10");
        string[] gifts =
        [
            Targeted(Code()), Targeted(Code($"'{Drops}':'12.5','Platforms':'iOS, android'")), Targeted("[1]"), Targeted(DropsCode(-5)),
            Targeted(Code("'Regions':'XXX'")), Targeted(Code("'Platforms':'iOS'")), Targeted(Code(), "'UserPrefKey':'coffee','FilterOperator':1,'FilterValue':'1'"),
            Targeted(Code(), "'UserPrefKey':'tea','FilterOperator':0,'FilterValue':'2'"), $$"""{"UserSegments":[],"Data":{{Code()}}}""", Targeted(DropsCode(1000)),
        ];
        // Ids count from 1, so the third gift, the bare array, is the "offer 3" of the expected
        // error.
        foreach (var (i, gift) in gifts.Index()) Backend.Offers[$"{i + 1}"] = gift;
        Reload();
        Assert.Contains("Drops", Words(GoOnTo<CreditPanelGlobal>()));
        Game.Click(Take);
        // The exact word list proves that a gift without currencies, number 1, shows just its
        // message.
        Assert.Equal(["Tea", "For you", "Take it"], Words(Await<CreditPanelGlobal>()));
        Game.Picture("gift-message");
        Game.Click(Take);
        AssertNoGiftComes();
        // Only gifts 2 and 1 got through, in that order, and their ids were appended after 10,
        // while 99 was dropped. The balance is 50 + 12.5.
        Assert.Equal((AtFirst + 12.5, "10,2,1"), (Game.Balance(Drops), QvPlayerPrefs.GetString(Utils.Prefs.IgnoredTargetedOfferIds)));
    }

    [Fact]
    public void A_code_pays_once_and_only_when_the_backend_has_struck_it_off()
    {
        LoggedErrors.Expect("must be finite and above 0", "No currencies added");
        Game.StartAt();
        Backend.Codes["sorry"] = Code($"'{Drops}':'7','{Nuts}':'20','shrd_currency_timeskip_tier1':'1'");
        foreach (var code in new[] { DropsCode("NaN"), Code(), Code("'ev-LR_currency_soft':'5'") }) Give(code);
        Reload();
        GoOnTo<CustomerSupportPanel>();
        Game.Picture("gift-code");
        // Unlike the targeted gift, this panel must withstand Escape, for Take is clicked on it
        // straight afterwards.
        Game.Escape();
        (Backend.TroubleAt, Backend.FailWith) = ("/ContentCode/Redeem", 500);
        // The backend answers with error 500, so the code is not struck off and nothing may be
        // paid.
        Game.Click(Take);
        AssertNoGiftComes();
        Assert.Equal(AtFirst, Game.Balance(Drops));

        Backend.FailWith = null;
        Reload();
        GoOnTo<CustomerSupportPanel>();
        Game.Click(Take);
        // Payment follows the backend's answer, not the click, so it has to be awaited before the
        // kill.
        Game.WaitUntil(() => Game.Balance(Drops) > AtFirst);
        Game.Restart(kill: true);
        AssertNoGiftComes();
        Assert.Equal((AtFirst + 7, 20), (Game.Balance(Drops), Game.Balance(Nuts)));

        // The broken gifts are struck off; the one for an outing waits.
        List<QvNet.Models.ContentCode>? open = null;
        QvNetAPI.ContentCodeController.Get((_, codes, _) => open = codes);
        Game.WaitUntil(() => open is not null);
        Assert.Contains("ev-LR", Assert.Single(open!).Json);
    }

    [Theory, Trait("Length", "Long")]
    [InlineData("killed before it arrives"), InlineData("killed before the answer"), InlineData("answer garbled"), InlineData("taken elsewhere")]
    public void A_code_pays_exactly_once_whatever_comes_between_the_click_and_the_gift(string mishap)
    {
        Game.StartAt();
        Backend.Codes["sorry"] = DropsCode(7);
        Reload();
        GoOnTo<CustomerSupportPanel>();
        // Tells the mishaps in which the backend gets to redeem the code from those in which the
        // answer is held back by the long delay.
        var arrives = mishap is "killed before the answer" or "answer garbled";
        (Backend.TroubleAt, Backend.Garbled, Backend.Delay) = ("/ContentCode/Redeem", mishap == "answer garbled", 600);
        Game.Click(Take);
        if (arrives)
        {
            // The power is cut before the gift's own save.
            Game.Get<IActionService>().Subscribe<CurrencyChangedAction>(_ => Game.CutPower(), int.MaxValue);
            // Lifted only after the power cut is subscribed, so that the answer cannot pay the
            // gift before the cut is ready.
            Backend.Delay = 0;
        }
        else if (mishap == "taken elsewhere")
        {
            using var db = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(Game.SharedFolder, "backend.db")};Pooling=False");
            db.Open();
            // Without a condition this marks every code as redeemed, as if another device had been
            // quicker. Pooling is off so that the file is released at the end of the block.
            using var redeem = new Microsoft.Data.Sqlite.SqliteCommand("UPDATE codes SET redeemed = date", db);
            redeem.ExecuteNonQuery();
        }
        Game.Frames(5);

        Game.Restart(kill: true);
        if (mishap == "killed before it arrives")
        {
            GoOnTo<CustomerSupportPanel>();
            Assert.Equal(AtFirst, Game.Balance(Drops));
            Game.Click(Take);
        }
        AssertNoGiftComes();
        // A second kill checks that whatever the first restart made good was stored and is not
        // made good again.
        Game.Restart(kill: true);
        AssertNoGiftComes();
        // Gives 57 in three cases and 50 when the code was redeemed elsewhere.
        Assert.Equal(AtFirst + (mishap == "taken elsewhere" ? 0 : 7), Game.Balance(Drops));
    }

    [Fact]
    public void A_late_answer_grants_the_code_that_was_sent()
    {
        Game.StartAt();
        Give(DropsCode(1));
        Reload();
        GoOnTo<CustomerSupportPanel>();
        (Backend.TroubleAt, Backend.Delay) = ("/ContentCode/Redeem", 600);
        Game.Click(Take);
        // The new code replaces the one on show while the request for the first is still under
        // way.
        Give(DropsCode(100));
        Reload();
        Assert.Contains("× 100", Words(GoOnTo<CustomerSupportPanel>()));
        Backend.Delay = 0;
        Game.WaitUntil(() => Game.Balance(Drops) > AtFirst);
        // The answer must pay the 1 drop that was sent, giving 51; paying the code now on show
        // would give 150.
        Assert.Equal(AtFirst + 1, Game.Balance(Drops));
        Game.Click(Take);
        AssertNoGiftComes();
        Assert.Equal(AtFirst + 101, Game.Balance(Drops));
    }

    [Fact, Trait("Length", "Long")]
    public void Nuts_are_not_lost_to_an_outing_which_has_none()
    {
        Game.StartAt("mg_stage006");
        var (schedule, nuts) = (Game.Get<IEventSchedulerQvNetService>(), Game.Balance(Nuts));
        QvPlayerPrefs.SetInt("tea", 1);
        Backend.Offers["1"] = Targeted(Code($"'{Nuts}':'100'"));
        // Only the title holds a capital "Tea", so the replacement renames this gift and leaves
        // its filter alone.
        Backend.Offers["2"] = Targeted(Code("'Platforms':'Android'").Replace("Tea", "Anywhere"));
        Give(Code($"'{Nuts}':'7'"));
        Reload();
        GoOnTo<CustomerSupportPanel>();
        (Backend.TroubleAt, Backend.Delay) = ("/ContentCode/Redeem", 600);
        Game.Click(Take);
        Game.ClearScreen();

        schedule.EnterScheduledEventContent();
        Game.WaitForLoad();
        // The answer for the 7 nuts is let through only inside the outing, where there are no nuts
        // to add them to. They have to be kept until the return.
        Backend.Delay = 0;
        Assert.Contains("Anywhere", Words(GoOnTo<CreditPanelGlobal>()));
        Game.Click(Take);
        AssertNoGiftComes();

        schedule.ReturnToMainContent();
        Game.WaitForLoad();
        GoOnTo<CreditPanelGlobal>();
        Game.Click(Take);
        // Both sources count: 100 from the targeted gift, which stayed hidden during the outing,
        // and 7 from the code.
        Assert.Equal(nuts + 107, Game.Balance(Nuts));
    }

    [Fact]
    public void A_content_code_is_read_or_refused_for_its_first_fault()
    {
        Game.StartAt();
        var reader = new GiftableCreditDataBuilder(Game.Get<IEntityResolver>());
        // An amount without a flag counts as available, and the flag is read in any letter case.
        Assert.Equal([new(Drops, 100, true), new(Nuts, 12.7, false)], reader.Build(Code($"'{Drops}':'100','{Nuts}':'12.7:FALSE'"), "1").GiftableCurrencies);
        (string Code, string Error)[] refused =
        [
            ("""{"UseI2LocForPanelTitle":true}""", "does not contain: PanelTitle"),
            (Code("'Regions':null"), "Regions: Content code value is null"),
            (Code().Replace("false", "0"), "UseI2LocForPanelTitle value requires bool"),
            (Code().Replace("Tea", ""), "PanelTitle value contains an invalid string"),
            (Code().Replace("false", "true"), "PanelTitle I2Loc Key does not exist: Tea"),
            (Code().Replace("false", "true").Replace("Tea", "{0}"), "I2Loc Key does not exist"),
            (Code($"'{Drops}':5"), "value or key is an invalid string"),
            (Code("'mg_stage001':'5'"), "Unable to discern"),
            (DropsCode("100:true:1"), "must be formatted as amount:availability"),
            (DropsCode("many"), "amount value: many to double"),
            (DropsCode("1:yes"), "availability value: yes to bool"),
            (DropsCode(0), "above 0"), (DropsCode("-1:true"), "above 0"), (DropsCode("1e999"), "finite"),
        ];
        // The builder reports faults in its result instead of throwing. Replacing false by true
        // makes the template's texts translation keys, so "Tea" is then looked up and missed;
        // "1e999" is too large for a double and parses as infinity, which the finite check
        // refuses.
        Assert.All(refused, each =>
        {
            var data = reader.Build(each.Code, "1");
            Assert.False(data.ValidData);
            Assert.Contains(each.Error, data.DataGenerationErrorMessage);
        });
    }
}
