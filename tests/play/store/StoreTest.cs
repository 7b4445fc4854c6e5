/*
 * Gives store tests the moves of a shopper, made by clicking as a player would. OpenStore comes
 * first, then Choose opens a tile's panel and waits until it has settled, and Confirm presses that
 * panel's key.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.Store;

/// <summary>The running game, and a player who goes shopping.</summary>
public abstract class StoreTest : Cards.CardTest
{
    protected static StorePanel Store => Panel<StorePanel>();

    protected void OpenStore()
    {
        Game.ClearScreen();
        Game.Click("Footer/Store");
        Settled<StorePanel>();
    }

    protected T Choose<T>(SceneObject? tile) where T : StoreItemPanel
    {
        // A tile can hold several buttons; the last one opens its panel.
        Game.Click(tile!.InChildren<PushButton>()[^1]);
        return Settled<T>();
    }

    protected void Confirm(StoreItemPanel panel) => Game.Click(panel.ConfirmButtonTransform.Object);

    /// <summary>
    /// Single fails if there is more than one price. Of the price's labels the last holds the
    /// amount.
    /// </summary>
    protected static string PriceOn(SceneObject? tileOrPanel) => tileOrPanel!.InChildren<SimpleCostDisplay>().Single().InChildren<Label>()[^1].Text;

    /// <summary>Whether the thing lies wholly in the part of the list that shows.</summary>
    protected static bool IsInView(SceneObject thing)
    {
        // Only heights are compared, and touching the edge still counts as in view.
        var (window, box) = (Sight.Box(Store.InChildren<ScrollView>().Single().Viewport.Object), Sight.Box(thing));
        return box.Low.Y >= window.Low.Y && box.High.Y <= window.High.Y;
    }

    protected void SetOffline(bool offline)
    {
        // The backend and the game's own idea of the connection are switched together, so that
        // they agree.
        Platform.LocalBackend.Current.Offline = offline;
        Utils.NetworkConnection.UpdateHasConnection(!offline);
        Game.Frames(2);
    }
}
