/*
 * Guards the rule that a running scene needs no new memory per frame. It fills a scene with
 * routines, animators, figures and endless tweens, lets them run until all is built, and then
 * counts the bytes this thread allocates over as many frames again. All motions loop, so none ends
 * and none is started anew during the count.
 */
using Engine.Core;
using Engine.Motion;

namespace Tests;

public class SteadyTests : ContentTest
{
    class Idler : Component
    {
        /// <summary>
        /// One wait object serves all idlers and each turn of their loops; making it inside the
        /// loop would allocate every 0.05 seconds.
        /// </summary>
        static readonly object pause = Wait.Seconds(0.05);

        protected override void HandleWake() => StartRoutine(Run());

        System.Collections.IEnumerator Run()
        {
            while (true) yield return pause;
        }

        protected override void HandleFrame() => Transform.LocalAngles += new System.Numerics.Vector3(0, 0, 90 * Clock.Delta);
        /// <summary>
        /// Empty on purpose of the test: an overridden step is still a handler that the fixed steps
        /// have to call.
        /// </summary>
        protected override void HandleFixedStep() { }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        // The animator moves the object itself and also turns its child "below", which Idler turns
        // as well, so both paths write in the same frames.
        Write(("a.animator.xml", """
            <animator><state name="a" clip="a"/><clip name="a" length="1" loop="true"><track pos="0:0 0|1:9 9"/><track node="below" active="0:true" rot="0:0|1:90"/></clip></animator>
            """), ("f.figure.xml", """<figure><bone name="hip"/><clip name="default" length="1"><track node="hip" rot="0:0|1:90"/></clip></figure>"""));
        for (var i = 0; i < 50; i++)
        {
            var o = new SceneObject("o");
            new SceneObject("below", o).Add<Idler>();
            o.Add<Animator>().Controller = Assets.Load<AnimatorController>("a");
            o.Add<Engine.Drawing.FigureRenderer>().Figure = Assets.Load<Figure>("f");
            o.Transform.TweenScale(2, 0.3).Loops(-1, Loop.Yoyo);
            new Sequence().Append(o.Transform.TweenX(2, 0.3)).Wait(0.1).Loops(-1);
        }
        // Makes whatever is built on first use and passes the loop points of clips and tweens
        // once, so that only the steady state is counted.
        Frames(120);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(120);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
