/*
 * Shared ground for the tests of cards: starting with cards already met, setting balances, and
 * opening the screens of the crew. StartWith comes first; OpenCrew and OpenDetails then click
 * their way through the footer. SwitchTo and GoOnOuting change the content and end with a clear
 * screen, so panels found before must be looked up again.
 */
using Engine.Core;

namespace Tests.Cards;

/// <summary>The running game, with the screens of rooms and crew at hand.</summary>
public abstract class CardTest : World.WorldTest
{
    protected const string Drops = "shrd_currency_hard", Pim = "mg_worker_01", Gus = "mg_worker_03", Bram = "mg_worker_04";
    protected const string Hen = "mg_upgradeable_col_01", Scarf = "mg_workercostume_01";

    protected static T Panel<T>() where T : class, IPanel => PanelManager.Instance!.GetPanel<T>()!;

    /// <summary>
    /// Sets the balance outright instead of adding to it, so tests can start from zero whatever the
    /// stage brought along.
    /// </summary>
    protected void SetBalance(string currency, double amount) => Game.Get<ICurrencyService>().SetCurrencyAmount(currency, amount, null);

    /// <summary>Starts where every screen is open to the player, with these cards already met.</summary>
    protected void StartWith(params string[] cards)
    {
        Game.StartAt("mg_stageXX");
        Welcome(cards);
    }

    /// <summary>
    /// Meeting a card brings up announcements, which are cleared so that the next click reaches the
    /// footer.
    /// </summary>
    protected void Welcome(params string[] cards)
    {
        foreach (var card in cards) Meet(card);
        Game.ClearScreen();
    }

    protected CharacterCollectionBasePanel OpenCrew()
    {
        Game.Click("Footer/Crew");
        return Game.WaitFor<CharacterCollectionBasePanel>();
    }

    /// <summary>
    /// Starts from the footer, so no panel may cover it when this is called.
    /// </summary>
    protected T OpenDetails<T>(string name) where T : BaseUpgradeDetailsPanel
    {
        Game.Click(OpenCrew().GetCharacterByName(name)!);
        return Settled<T>();
    }

    /// <summary>
    /// A panel can be found while it is still opening. The 0.4 seconds let it come to rest before
    /// it is read or clicked.
    /// </summary>
    protected T Settled<T>() where T : Component
    {
        var panel = Game.WaitFor<T>();
        Game.Play(0.4);
        return panel;
    }

    /// <summary>Whether the words stand there one after the other.</summary>
    protected static void AssertReads(Component part, params string[] words) => Assert.Contains(string.Join('|', words), string.Join('|', Words(part)));

    /// <summary>
    /// Starts the last planned run by hand for one day, so the test does not depend on an outing
    /// being due today.
    /// </summary>
    protected void GoOnOuting()
    {
        var suffix = Platform.LiveEventPlan.Current.RunsAround(Game.Date, coming: 1)[^1].Suffix;
        var run = Game.Get<IEventService>().GetEventSettings("ev-LR_run" + suffix)!;
        run.StartEvent(Game.Now, Game.Now + 86_400_000);
        SwitchTo(run.eventSettingsData.uniqueEventContentId);
    }

    protected void SwitchTo(string content)
    {
        Game.Get<IStartup>().SwitchContent(content);
        Game.WaitForLoad();
        Game.ClearScreen();
    }
}
