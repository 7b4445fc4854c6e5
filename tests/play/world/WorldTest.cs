/*
 * Gives the world tests their shared steps: finding rooms and keys, pressing them, and granting
 * cards and money. Press works through the mouse, while Meet, Improve and Entrust change the cards
 * and rooms directly. Rooms and Pan are looked up at each use, so they stay right after a change
 * of chapter. Key also finds hidden buttons, and fails unless exactly one name begins with the
 * given word.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.World;

/// <summary>The running game, with the controls of its rooms at hand.</summary>
public abstract class WorldTest : PlayTest
{
    protected const string Glints = "mg_currency_game", Nuts = "mg_currency_soft";

    protected static WorldGeneratorView[] Rooms => Scenes.Find<WorldGeneratorPanel>()!.entityViews;
    protected static CameraPan Pan => CameraManager.Instance!.Panner!;

    /// <param name="key">"Buy", "Collect" or "Entrust".</param>
    protected static PushButton Key(WorldGeneratorView room, string key) => room.InChildren<PushButton>(inactive: true).Single(button => button.Name.StartsWith(key));

    protected static string[] Words(Component part) => [.. part.InChildren<Label>().Select(label => label.Text.Trim())];
    protected static void AssertFits(Label label)
    {
        // One unit of excess width is tolerated: in a rectangle 100 wide, text of 101 passes and
        // text of 102 fails.
        Assert.True(label.ShownSize >= 26, $"\"{label.Text}\" has size {label.ShownSize}");
        Assert.True(label.ShownExtent.X <= label.RectTransform.Rect.Width + 1, $"\"{label.Text}\" is {label.ShownExtent.X} wide in {label.RectTransform.Rect.Width}");
    }

    protected static int Echoes(WorldGeneratorView room) => room.Entity.generatorEntitySavedData.generatorUnit;

    protected void Press(WorldGeneratorView room, string key)
    {
        // A running focus moves the view, so it must end before the view is brought to the room.
        // The frames let the view settle before the click and the click take effect after it.
        Game.WaitUntil(() => !WorldFocus.IsAnyRunning);
        Pan.GlideToHeight(room.Transform.Position.Y, 0);
        Game.Frames(2);
        Game.Click(Key(room, key));
        Game.Frames(2);
    }

    protected void Open(WorldGeneratorView room)
    {
        Game.Gain(Glints, room.Entity.costToBuy);
        Press(room, "Buy");
        Game.ClearScreen();
    }

    protected IUpgradeableCurrency Card(string id) => Game.Get<ICurrencyService>().GetCurrency<IUpgradeableCurrency>(id)!;

    protected void Meet(string id)
    {
        // Made available first, then gained, and marked as obtained last.
        Card(id).SetAvailability(true);
        Game.Gain(id, 1);
        Card(id).SetObtained(true);
    }

    /// <summary>Gains what the card's next level costs.</summary>
    protected void Afford(string id)
    {
        foreach (var needed in Card(id).GetLevelUpgradeData(Card(id).level)!.upgradeRequirements) Game.Gain(needed.requirementId, needed.requiredAmount);
    }

    protected void Improve(string id)
    {
        Afford(id);
        Card(id).Upgrade();
    }

    protected void Entrust(WorldGeneratorView room)
    {
        // Just the first requirement is met. A card already at the needed level skips the loop,
        // and the room itself must have been opened before.
        var needed = room.Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0];
        Meet(needed.upgradeableCurrencyId);
        while (Card(needed.upgradeableCurrencyId).level < needed.upgradeableCurrencyLevel) Improve(needed.upgradeableCurrencyId);
        Game.Gain(Glints, room.Entity.costToAutomate);
        room.Entity.Automate();
    }
}
