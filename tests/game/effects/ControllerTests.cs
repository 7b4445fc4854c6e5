/*
 * Pins down how an EffectController admits, counts, pauses, mutes and ends effects, and how the
 * manager and bulk actions reach it. Most tests build a Whistle with the limit, cooldown or sound
 * they need, start it, let time pass and compare the controller's activeEffects with the sources
 * that sound. StartOften leaves 0.25 seconds after each start, and the expected counts depend on
 * that step. The default whistle lasts 2.5 seconds, so short runs of starts overlap.
 */
using Bellhaven.EffectControlSystem;
using Engine.Core;

namespace Tests.Effects;

public class ControllerTests : EffectTest
{
    /// <summary>
    /// The second start comes 0.25 seconds after the first: a cooldown of 1 refuses it and one of
    /// 0.2 lets it in. With a limit of 1, stopOldest leaves two heard but one running, while
    /// ignoreMax alone leaves both running.
    /// </summary>
    [Theory]
    [InlineData("the cooldown", 3, 1, false, false, false, 1, 1)]
    [InlineData("the limit", 1, 0, false, false, false, 1, 1)]
    [InlineData("room for both", 2, 0.2f, false, false, false, 2, 2)]
    [InlineData("the oldest goes", 1, 0, true, true, false, 2, 1)]
    [InlineData("beyond the limit", 1, 0, false, true, false, 2, 2)]
    [InlineData("not while it plays", 5, 0, true, true, true, 1, 1)]
    public void A_second_start_is_admitted_by(
        string what, int limit, float cooldown, bool stopOldest, bool ignoreMax, bool notTwice, int heard, int running)
    {
        var whistle = Whistle(limit, cooldown);
        StartOften(whistle, 1);
        Controller.StartEffect(whistle, stopOldestInstance: stopOldest, ignoreMaxDoubleup: ignoreMax, dontPlayIfPlaying: notTwice);
        Assert.Equal((what, heard, running, running), (what, Heard.Count, Controller.activeEffects.Count, Sounding.Length));
        // The controller runs an instance of its own, so the effect handed in is not found among
        // the active ones.
        Assert.DoesNotContain(whistle, Controller.activeEffects);
    }

    [Fact]
    public void A_cooldown_counts_from_the_start_of_the_run_and_not_from_the_latest_start()
    {
        // Starts come at 0, 0.25, 0.5, 0.75, 1 and 1.25 seconds. Those at 0.25 and 0.5 are
        // refused, and from 0.75 on each is more than 0.6 after the first, which makes four.
        // Counted from the latest start, there would be two.
        StartOften(Whistle(limit: 9, cooldown: 0.6f), 6);
        Assert.Equal(4, Heard.Count);
    }

    [Fact]
    public void A_sound_gives_its_source_back_for_the_next()
    {
        Controller.StartEffect(Whistle(sound: "room_open"));
        // The sound ends between 1.15 and 1.25 seconds, so the two checks stand on either side of
        // its end.
        Pass(1.15);
        Assert.True(Controller.isActive);
        Pass(0.1);
        Assert.False(Controller.isActive);
        Controller.StartEffect(Whistle(), overrideVolume: 0.3f);
        // One source in all means that the second sound took over the first one's, with a clip and
        // volume of its own.
        Assert.Equal(("sfx_cast_off", 0.3f), (Assert.Single(Sources).Clip!.Name, Sources[0].Volume));
    }

    [Fact]
    public void While_time_stands_still_keys_go_on_sounding_and_delays_wait()
    {
        Clock.Scale = 0;
        var late = Whistle();
        late.audioEffects = [Noise("goose", delay: 0.1f)];
        Controller.StartEffect(late);
        // Thirty starts take 7.5 seconds, far longer than the delay of 0.1, and yet no goose is
        // heard among the taps. One source serves them all.
        StartOften(new EffectItem("Tap", "UI").Effect()!, 30);
        Assert.Equal(Enumerable.Repeat("sfx_tap", 30), Heard);
        Assert.Single(Sources);

        // The late effect never counted as running, so no name reaches it.
        Controller.StopEffects(new EffectItem("Whistle"));
        // The delay begins to run down only now, so 0.15 seconds are enough for it.
        Clock.Scale = 1;
        Pass(0.15);
        Assert.Equal("sfx_goose", Heard[^1]);
    }

    /// <summary>
    /// A count of 2 out of three leaves the newest. Both 0 and null mean no limit, and end all
    /// three.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(0, 0)]
    [InlineData(null, 0)]
    public void A_stop_ends_the_oldest_first(int? count, int left)
    {
        StartOften(Whistle(limit: 3), 3);
        var newest = Controller.activeEffects[^1];
        Controller.StopEffects(new EffectItem("Whistle"), count);
        Assert.Equal(Enumerable.Repeat(newest, left), Controller.activeEffects);
        Assert.Equal(left, Sounding.Length);
    }

    [Fact]
    public void A_pause_holds_the_sound_and_its_end()
    {
        Controller.StartEffect(Whistle(sound: "room_open"));
        Pass(0.5);
        Controller.PauseEffects();
        // The pause is longer than the whole sound, so an end that was not held would come during
        // it. Then 0.5 and 0.65 seconds of playing make 1.15, just before the end, and 0.1 more
        // leads past it.
        Pass(3);
        Assert.Empty(Sounding);
        Controller.ResumeEffects();
        Pass(0.65);
        Assert.Single(Sounding);
        Pass(0.1);
        Assert.Empty(Controller.activeEffects);
    }

    [Fact]
    public void A_muted_type_starts_muted_everywhere_and_returns_to_its_volume()
    {
        // The mute is set through a second controller, before the whistle starts on the first, to
        // show that it holds for both. The muted sound goes on playing at volume 0 and remembers
        // the 0.4 it was given.
        new SceneObject().Add<EffectController>().MuteEffects([Effect.EffectType.UI]);
        Controller.StartEffect(Whistle(), overrideVolume: 0.4f);
        Assert.Equal(0, Sounding[0].Volume);
        Manager.UnmuteEffects([Effect.EffectType.UI]);
        Assert.Equal(0.4f, Sounding[0].Volume);
        Assert.Empty(Manager.mutedEffectTypes);
    }

    [Fact]
    public void Switched_off_it_ends_what_plays_and_what_waits()
    {
        var whistle = Whistle(loop: true);
        whistle.audioEffects = [.. whistle.audioEffects, Noise("goose", delay: 0.2f)];
        Controller.StartEffect(whistle);
        // This comes before the goose's 0.2 seconds are over, so the goose must never be heard.
        // The controller also leaves the manager's list.
        Controller.Object.SetActive(false);
        Pass(1);
        Assert.Equal(["sfx_cast_off"], Heard);
        Assert.Empty(Sounding);
        Assert.Empty(Manager.effectControllers);
    }

    [Fact]
    public void The_last_custom_effect_of_a_name_takes_its_place_and_may_start_by_itself()
    {
        // The custom effects are taken up when the controller is switched on, so they have to be
        // set while it is off. Both are named Tap, and the second, which starts by itself, is the
        // one heard.
        Controller.On = false;
        Controller.customEffectItems = [Custom("goose", false), Custom("nap", true)];
        Controller.On = true;
        Assert.Equal(["sfx_nap"], Heard);

        static CustomEffectItem Custom(string sound, bool onEnable)
        {
            var effect = Whistle(sound: sound);
            (effect.effectName, effect.startOnEnable) = ("Tap", onEnable);
            return new() { effectName = "Tap", customEffect = effect };
        }
    }

    /// <summary>
    /// Upper and lower case matter: "EV-js_theme" fits no condition and gets the same track as an
    /// empty theme. Music plays without being listed among the active effects.
    /// </summary>
    [Theory]
    [InlineData("", "music_world")]
    [InlineData("ev-LR_theme", "music_regatta")]
    [InlineData("ev-JS_theme", "music_jam")]
    [InlineData("EV-js_theme", "music_world")]
    public void A_condition_chooses_the_option(string theme, string clip)
    {
        Controller.StartEffect(new EffectItem("WorldMusic", "Music"), theme);
        Assert.Equal([clip], Heard);
        Assert.Empty(Controller.activeEffects);
    }

    /// <summary>
    /// A bare name cast to an effect is searched for across banks, but an EffectItem without a bank
    /// finds no Tap. A wrong or unknown bank gives null without a warning.
    /// </summary>
    [Fact]
    public void An_effect_is_found_by_its_bank_or_by_its_name_alone()
    {
        Assert.Equal("UI", ((Effect?)"Tap")!.bankName);
        Assert.Null(new EffectItem("Tap").Effect());
        Assert.Null(new EffectItem("Tap", "World").Effect());
        Assert.Null(new EffectItem("Tap", "Nowhere").Effect());
        Assert.Empty(Warnings);
    }

    /// <summary>
    /// No controller has the category "shore". Stopping by it leaves the whistle alone, while
    /// pausing by it silences the whistle, which stays among the active effects.
    /// </summary>
    [Fact]
    public void An_unknown_category_stops_nothing_and_pauses_everything()
    {
        Controller.category = "ship";
        EffectBulkAction.StartEffectsOnControllerCategories(["ship"], [Whistle()]);
        EffectBulkAction.StopEffectsByControllerCategories(["shore"]);
        Assert.Single(Sounding);
        EffectBulkAction.PauseEffectsByControllerCategories(["shore"]);
        Assert.Empty(Sounding);
        Assert.Single(Controller.activeEffects);
    }

    /// <summary>
    /// Of three whistles, the count of 2 leaves one when no controllers are listed and the manager
    /// does the work. With the controller listed, the count is ignored and all three end.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_count_that_is_switched_off_holds_only_through_the_manager(bool listed, int left)
    {
        StartOften(Whistle(limit: 3), 3);
        new EffectInspectorSetAction
        {
            doAction = EffectAction.ActionToDo.Stop,
            stopInstances = 2,
            effectItems = ["Whistle"],
            targetControllers = listed ? [Controller] : [],
        }.DoAction();
        Assert.Equal(left, Controller.activeEffects.Count);
    }

    [Fact]
    public void A_sound_without_an_effect_is_cut()
    {
        // Played straight through the audio manager, the sound belongs to no effect. The source
        // returned shows that it did begin before the next frames cut it.
        Assert.NotNull(AudioManager.Play("nap", "Sounds"));
        Frames(2);
        Assert.Empty(Sounding);
    }
}
