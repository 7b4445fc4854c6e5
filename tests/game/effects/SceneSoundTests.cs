/*
 * Presses prototypes and opens panels through the running game, then compares Heard, the inherited
 * list of clips, with the exact sequence expected. A sound too many therefore fails a test just as
 * a missing one does.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.Effects;

/// <summary>The shared prototypes and authored scenes must play these sounds without any code.</summary>
public class SceneSoundTests : EffectTest
{
    /// <summary>
    /// The frame before the move lets the clone wake first; the position is the point at which the
    /// test presses.
    /// </summary>
    SceneObject Place(string prototype)
    {
        Controller.Object.Add<Canvas>();
        var made = EngineObject.Clone(Assets.Load<SceneObject>(prototype)!, Controller.Object);
        Frames();
        made.Transform.Position = new(540, 960, 0);
        return made;
    }

    [Theory]
    [InlineData("ui/button", true, "sfx_tap")]
    [InlineData("ui/keys/small-dusk", false, "sfx_locked")]
    [InlineData("ui/switch", true, "sfx_toggle")]
    public void A_press_is_heard(string prototype, bool usable, string clip)
    {
        // A prototype without a PushButton is left as it is. The unusable key must still answer,
        // with sfx_locked.
        Place(prototype).Get<PushButton>()?.Interactable = usable;
        Host.Devices.MoveTo(540, 960);
        foreach (var down in new[] { true, false })
        {
            Host.Devices.Button(down);
            Frames(2);
        }
        Assert.Equal([clip], Heard);
    }

    [Fact]
    public void A_panel_draws_its_curtain_once_however_often_it_comes_into_sight()
    {
        Scenes.Load("ui/panels");
        Frames(2);
        var quit = PanelManager.Instance!.GetPanel<QuitPanel>()!;
        quit.Show();
        Pass(0.5);
        // Two showings yield one sfx_panel_in, and the instant hide between them adds no sound.
        quit.InstantHide();
        quit.Show();
        Pass(0.5);
        quit.Close();
        Pass(0.5);
        Assert.Equal(["sfx_panel_in", "sfx_panel_out"], Heard);
    }
}
