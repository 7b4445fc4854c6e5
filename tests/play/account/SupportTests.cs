/*
 * Writes to support and opens the help pages through the panels, then compares the outcome with
 * the tickets and log lines. OpenHelp reaches the support panel by way of the settings, and
 * PostAndBeTold posts a letter that is expected to be refused. Refusals are provoked through the
 * shared LocalBackend and the connection state, which stay as set until the test changes them
 * back.
 */
using Corvelle.Services.PlayerID;
using Engine.Controls;
using Engine.Core;
using Platform;
using QvNet;
using QvNet.Models;

namespace Tests.Account;

public class SupportTests : PlayTest
{
    const string Okay = "UI/GenericButtonText/Okay";

    static LocalBackend Backend => LocalBackend.Current;
    /// <summary>
    /// Read from the backend at each use, so a check sees the tickets of that moment.
    /// </summary>
    static SupportTicket[] Tickets => [.. Backend.TicketsOf(QvNetAPI.User!.UserId!).Select(ticket => WebJson.Read<SupportTicket>(ticket)!)];

    SceneObject OpenHelp()
    {
        Game.Click("Footer/Settings");
        Game.Click("UI/SettingsPanel/Help");
        var help = Game.WaitFor<SupportPanel>().Object;
        Game.Play(0.5);
        return help;
    }

    TextField Field(string name) => Game.WaitFor($"Letter/{name}").Get<TextField>()!;

    /// <summary>
    /// Expects a refusal explained by the given term. It dismisses the message and leaves the
    /// letter open, so the caller can correct it and post again.
    /// </summary>
    void PostAndBeTold(string term)
    {
        Game.Click("Letter/Post");
        Game.WaitFor(term);
        Game.Play(0.5);
        Game.Picture("letter-refused");
        Game.Click(Okay);
        Game.Play(0.5);
    }

    [Fact]
    public void A_letter_outlasts_each_refusal_and_arrives_as_one_ticket()
    {
        // Markup, an apostrophe and a line break are in the text because the ticket must carry it
        // unchanged.
        const string message = "The kettle <b>won't</b> stop whistling.\nIt began on Tuesday, just after the goose had been.";
        Game.StartAt();
        OpenHelp();
        Game.Picture("support");
        Game.Click("UI/SupportPanel/Write");
        Game.Play(0.5);
        Game.Picture("letter-empty");
        Game.Type(Field("Message"), message);
        Game.Type(Field("Email"), "nobody");
        PostAndBeTold("UI/CustomerMessageToolPanel/IncorrectValidation");

        // Replaces "nobody". The spaces around the address must be gone in the ticket.
        Game.Type(Field("Email"), " keeper@example.org ");
        (Backend.TroubleAt, Backend.FailWith) = ("/Support", 500);
        PostAndBeTold("UI/CustomerMessageToolPanel/Error");
        // The backend is still set to fail with 500, so this also shows that the missing
        // connection is named before the backend's error.
        Utils.NetworkConnection.UpdateHasConnection(false);
        PostAndBeTold("UI/NoNetworkPanel/Body");
        Assert.Empty(Tickets);

        Utils.NetworkConnection.UpdateHasConnection(true);
        Backend.FailWith = null;
        Game.Click("Letter/Post");
        Game.WaitFor("UI/CustomerMessageToolPanel/Confirmed");
        Game.Play(0.5);
        Game.Picture("letter-sent");
        // A letter that was sent cannot be posted again, which keeps the tickets at one.
        Assert.False(Game.CanClick("Letter/Post"));
        var ticket = Assert.Single(Tickets);
        Assert.Equal((message, "keeper@example.org", PlayerID.GetPlayerID()), (ticket.Message, ticket.Email, ticket.MetaDataContent!.GameUserId));

        Game.Click("Letter/Close");
        Game.Click("UI/SupportPanel/Write");
        // A new letter starts empty and can be posted, although the last one had locked its key.
        Assert.Equal("", Field("Message").Text);
        Assert.True(Game.TryWait(() => Game.CanClick("Letter/Post"), 1));
    }

    [Fact]
    public void The_help_pages_follow_the_language_and_the_consent_is_kept()
    {
        LoggedErrors.Expect("Failed to convert config for support link", "Failed to obtain support link");
        Game.StartAt();
        Backend.Configurations["SupportPageUrl"] = """{ "English": "https://help.invalid/en", "Fallback": "https://help.invalid/" }""";
        (Backend.TroubleAt, Backend.FailWith) = ("/Configuration", 500);
        var help = OpenHelp();
        Assert.False(Game.Sees("Pages", help));
        // The panel stays open: once the backend answers, the key must appear by itself, and the
        // click is given time for that.
        Backend.FailWith = null;
        Game.Click("Pages", help, seconds: 6);
        Game.Picture("support-pages");
        Assert.Contains(Log.Lines, line => line.Text == "Opens https://help.invalid/en");

        (string Config, bool Shows, bool Works)[] cases =
        [
            ("[]", true, false), ("""{ "Fallback": "see https://help.invalid" }""", true, true), ("{}", true, false),
            ("""{ "Fallback": "http://help.invalid" }""", true, false), ("""{ "Fallback": "" }""", false, false),
        ];
        foreach (var (config, shows, works) in cases)
        {
            Backend.Configurations["SupportPageUrl"] = config;
            // Switching the language makes the open panel read the configuration again. The five
            // cases alternate between Welsh and English, starting with Welsh; those with an
            // address give only a Fallback, so the language does not alter the result.
            Terms.Language = Terms.Language == "English" ? "Welsh" : "English";
            Game.Play(0.5);
            // The configuration stands on both sides so that a failure names its case. An empty
            // Fallback hides the key, an unusable value leaves it visible but dead, and an https
            // address is found even inside other words.
            Assert.Equal((config, shows, works), (config, Game.Sees("Pages", help), Game.CanClick("Pages", help)));
        }
        Terms.Language = "English";

        // Taken from the game instead of assumed; two clicks must lead back to it.
        var consent = QvAdManager.HasGDPRConsent;
        Game.Click("AdTracking", help);
        Assert.Equal((!consent, !consent), (QvAdManager.HasGDPRConsent, Game.Sees("AdTracking/On", help)));
        Game.Click("AdTracking", help);
        Assert.Equal(consent, QvAdManager.HasGDPRConsent);
    }
}
