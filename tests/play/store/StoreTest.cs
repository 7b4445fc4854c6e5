using Bellhaven;
using Engine.Core;
using Nerith;
using Vantor.Framework;

namespace Tests;

/// <summary>Goes shopping as a player does.</summary>
public abstract class StoreTest : PlayTest
{
    protected const string Drops = "shrd_currency_hard", Nuts = "mg_currency_soft", Glints = "mg_currency_game";

    protected static StorePanel Store => PanelManager.Instance!.GetPanel<StorePanel>()!;

    protected void OpenStore()
    {
        Game.Click("Footer/Store");
        Game.WaitFor<StorePanel>();
        Game.Play(0.3);
    }

    protected T Open<T>(SceneObject? tile) where T : Panel
    {
        Game.Click(tile!.InChildren<PushButton>()[^1]);
        return Settled<T>();
    }

    protected T Settled<T>() where T : Component
    {
        var panel = Game.WaitFor<T>();
        Game.Play(0.35);
        return panel;
    }

    protected void Confirm(StoreItemPanel panel) => Game.Click(panel.ConfirmButtonTransform.Object);

    /// <summary>What stands on the key of a tile or panel.</summary>
    protected static string PriceOn(SceneObject? thing) => thing!.InChildren<SimpleCostDisplay>().Single().InChildren<Engine.Controls.Label>()[^1].Text;

    /// <summary>Without the introductions that would follow.</summary>
    protected void Meet(params string[] cards)
    {
        foreach (var card in cards) Game.Get<ICurrencyService>().AddCurrencyAmount(new(card, 1, true), null);
        Game.ClearScreen();
    }

    protected void EntrustGalley()
    {
        Meet("mg_worker_01");
        Game.Gain(Glints, 1000);
        var galley = Game.Container.Resolve<IGeneratorEntity>("mg_generator01")!;
        galley.Buy();
        galley.Automate();
        Game.ClearScreen();
    }

    /// <summary>Deals all its cards, and closes it.</summary>
    protected void Unwrap()
    {
        Settled<RewardsPanel>();
        for (var clicks = 0; !Game.Sees("UI/RewardsPanel/Done"); clicks++)
        {
            Assert.True(clicks < 20);
            Game.ClickAt(new(540, 900));
            Game.Play(0.3);
        }
        Game.Click("UI/RewardsPanel/Done");
    }
}
