/*
 * Checks that animator states and clip events drive effects, with an animator and a scene written
 * just for this test. The files must be in place before the restart and the loading of the scene.
 */
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Motion;

namespace Tests.Effects;

public class ClipSoundTests : EffectTest
{
    /// <summary>
    /// A folder of the test's own, so the sounds have to be copied into it first.
    /// </summary>
    protected override string ContentFolder => Path.Combine(DataFolder, "content");

    [Fact]
    public void States_and_clips_start_and_stop_effects()
    {
        SoundContentTests.CopySounds(ContentFolder);
        // Entering Asleep starts Nap and leaving it stops Nap. The clip calls PlayEffect at 0.3
        // seconds, which the EffectCue on the same node answers with Goose.
        File.WriteAllText(Path.Combine(ContentFolder, "nap.animator.xml"), """
            <animator>
              <trigger name="Wake"/>
              <state name="Asleep" clip="asleep">
                <EffectAnimationTrigger><effectTriggerItems><item>
                  <effect bankName="World" effectName="Nap"/>
                  <triggers><item onState="Enter"/><item onState="Exit"><actionTrigger doAction="Stop"/></item></triggers>
                </item></effectTriggerItems></EffectAnimationTrigger>
              </state>
              <state name="Awake"/>
              <to state="Awake" when="Wake"/>
              <clip name="asleep"><event at="0.3" call="PlayEffect"/></clip>
            </animator>
            """);
        File.WriteAllText(Path.Combine(ContentFolder, "cat.xml"), """
            <scene><node name="Cat">
              <EffectController/><Animator controller="nap"/><EffectCue><effect bankName="World" effectName="Goose"/></EffectCue>
            </node></scene>
            """);
        Restart();
        Scenes.Load("cat");
        Pass(0.5);
        Assert.Equal(["sfx_nap", "sfx_goose"], Sounding.Select(source => source.Clip!.Name));
        // Wake leads out of Asleep, so Nap is stopped while Goose, started by the clip, runs on.
        Scenes.Find<Animator>()!.SetTrigger("Wake");
        Frames();
        Assert.Equal("Goose", Assert.Single(Scenes.Find<EffectController>()!.activeEffects).effectName);
    }
}
