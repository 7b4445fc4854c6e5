/*
 * Pins down how tweens and sequences move a transform over time, and then how curves, eases and
 * rotations compute their values. A test starts tweens on the shared transform t, Course drives
 * the frames and samples x, and callbacks made by Tell append to told, so that motion and
 * callbacks can both be compared with literal lists. xUnit builds a new instance for each test
 * case, which gives each one a fresh t and an empty told.
 */
using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace Tests;

public class TweenTests : HostTest
{
    readonly Transform t = new SceneObject("moved").Transform;
    readonly List<string> told = [];

    /// <summary>
    /// Rounded to three decimals, so that float error gathered over the frames does not break the
    /// exact comparisons.
    /// </summary>
    float X => MathF.Round(t.LocalPosition.X, 3);

    /// <summary>
    /// Adds the word when the callback runs, not when it is made, so the order in told is the order
    /// of the calls.
    /// </summary>
    Action Tell(string what) => () => told.Add(what);

    /// <summary>Values of x after each of some steps of 0.1 s.</summary>
    List<float> Course(int steps)
    {
        List<float> course = [];
        for (var i = 0; i < steps; i++)
        {
            Host.Frame(0.1);
            course.Add(X);
        }
        return course;
    }

    [Fact]
    public void A_joined_tween_starts_when_the_one_before_it_moves()
    {
        // Y takes the first 0.1 s, then the delay of the first scale tween lasts until 0.3. The
        // joined x move waits for that delay too, so x is still 0 at 0.3 and reaches 2 at 0.5. The
        // second join adds its own 0.1 on top and ends at 0.5 as well.
        new Sequence()
            .Append(t.TweenLocalY(1, 0.1).Ease(Ease.Linear))
            .Append(t.TweenScaleY(2, 0.1).Delay(0.2))
            .Join(t.TweenLocalX(2, 0.2).Ease(Ease.Linear))
            .Join(t.TweenScaleX(3, 0.1).Delay(0.1))
            .Call(Tell("end"));
        Assert.Equal([0, 0, 0, 1, 2], Course(5));
        Assert.Equal(3, t.LocalScale.X);
        Assert.Equal(["end"], told);
    }

    [Fact]
    public void Ends_are_told_once_and_only_when_wanted()
    {
        Tween Move() => t.TweenLocalX(1, 1).Ease(Ease.Linear).OnComplete(Tell("complete")).OnKill(Tell("kill"));
        var first = Move();
        // Complete jumps to the end value and tells "complete" but not "kill". The second call
        // finds the tween inactive and tells nothing.
        first.Complete();
        first.Complete();
        Assert.Equal((1, false), (X, first.IsActive));
        Assert.Equal(["complete"], told);

        told.Clear();
        t.LocalPosition = default;
        Move().Complete(callbacks: false);
        Assert.Equal(1, X);
        Assert.Empty(told);

        t.LocalPosition = default;
        Move();
        Assert.True(Tween.IsRunning(t));
        // Five of the ten steps bring x to 0.5. Kill leaves it there, so two more frames change
        // nothing.
        Course(5);
        Tween.Kill(t);
        Assert.Equal([0.5f, 0.5f], Course(2));
        Assert.Equal(["kill"], told);
        Assert.False(Tween.IsRunning(t));
    }

    [Fact]
    public void A_yoyo_of_two_loops_ends_where_it_began()
    {
        t.TweenLocalX(2, 0.2).Ease(Ease.Linear).Loops(2, Loop.Yoyo).OnComplete(Tell("end"));
        Assert.Equal([1, 2, 1, 0], Course(4));
        Assert.Equal(["end"], told);
        // Two yoyo loops end at the start value, so completing at once gives 0 and not 5.
        t.TweenLocalX(5, 1).Loops(2, Loop.Yoyo).Complete();
        Assert.Equal(0, X);
    }

    [Fact]
    public void A_kept_sequence_plays_backwards_to_its_rewind_callback()
    {
        var sequence = new Sequence().Wait(0.1).Append(t.TweenLocalX(2, 0.2).Ease(Ease.Linear)).Wait(0.1);
        sequence.Keep().OnRewind(Tell("rewound"));
        // The sequence is 0.4 s long, with the move between 0.1 and 0.3. Played back from its end,
        // x is 2, 1, 0 at 0.3, 0.2 and 0.1. The rewind callback comes after the leading wait has
        // been undone too, hence the two further frames.
        sequence.Complete();
        Assert.Equal(2, X);
        sequence.PlayBackwards();
        Assert.Equal([2, 1, 0], Course(3));
        Assert.Empty(told);
        Course(2);
        Assert.Equal(["rewound"], told);
        sequence.Play();
        Assert.Equal([0, 1, 2], Course(3));
    }

    [Fact]
    public void A_looped_sequence_repeats_its_tweens_and_calls()
    {
        var sequence = new Sequence().Append(t.TweenLocalX(1, 0.1).Ease(Ease.Linear)).Call(Tell("half"))
            .Append(t.TweenLocalX(2, 0.1).Ease(Ease.Linear));
        sequence.Loops(2).OnComplete(Tell("end"));
        // Half a step first, so that the samples fall inside the tweens: at 0.15, 0.25, 0.35 and
        // past the end at 0.45 s. The second loop starts x from 0 again, which gives 0.5 at 0.25.
        Host.Frame(0.05);
        Assert.Equal([1.5f, 0.5f, 1.5f, 2], Course(4));
        Assert.Equal(["half", "half", "end"], told);
    }

    [Fact]
    public void A_sequence_ends_with_the_call_that_kills_it_and_runs_an_endless_tween_once()
    {
        var sequence = new Sequence().Append(t.TweenLocalX(1, 0.1).Loops(-1));
        // The kill comes from inside the sequence's own update. Nothing behind it may run, neither
        // the call nor the move to 9, which has no length and would show at once.
        sequence.Call(() => sequence.Kill()).Call(Tell("after")).Append(t.TweenLocalX(9, 0));
        Assert.Equal([1, 1], Course(2));
        Assert.Empty(told);
    }

    [Fact]
    public void A_callback_may_put_a_waiting_tween_into_a_sequence()
    {
        var sequence = new Sequence().Wait(0.2);
        Tween? last = null;
        // The lambda reads last when it runs, so last can be assigned below. Appended behind the
        // wait of 0.2 s, the move reaches 1 at 0.3 s and not at 0.1.
        t.TweenScale(2, 0).OnComplete(() => sequence.Append(last!));
        last = t.TweenLocalX(2, 0.2).Ease(Ease.Linear);
        Assert.Equal([0, 0, 1, 2], Course(4));
    }

    [Fact]
    public void The_start_is_read_after_the_delay()
    {
        t.TweenLocalX(3, 0.2).Ease(Ease.Linear).Delay(0.1);
        // Moved during the delay: a start read at creation would be 0 and give 1.5 at 0.2 s, while
        // one read after the delay gives 2.
        t.LocalPosition = new(1, 0, 0);
        Assert.Equal([1, 2, 3], Course(3));
    }

    [Fact]
    public void Blended_moves_add_up()
    {
        // Each tween adds its share of the frame instead of setting x: 1 + 10 in the first 0.1 s,
        // then 1 more from the longer one.
        t.TweenBy(new(2, 0, 0), 0.2).Ease(Ease.Linear);
        t.TweenBy(new(10, 0, 0), 0.1).Ease(Ease.Linear);
        Assert.Equal([11, 12, 12], Course(3));
    }

    [Fact]
    public void With_its_target_a_tween_ends_silently()
    {
        var tween = t.TweenLocalX(1, 1).OnComplete(Tell("end")).OnKill(Tell("kill"));
        EngineObject.DestroyNow(t.Object);
        Course(2);
        Assert.False(tween.IsActive);
        Assert.Empty(told);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_endless_tween_cannot_be_completed()
    {
        // Ten steps make 1.0 s, which is three loops of 0.3 and a third of the fourth. That one
        // runs backwards, so x is 1 - 1/3 = 0.667. It stays there even when killed with complete,
        // as there is no last loop to jump to.
        var tween = t.TweenLocalX(1, 0.3).Loops(-1, Loop.Yoyo).Ease(Ease.Linear).OnKill(Tell("kill"));
        Course(10);
        tween.Complete();
        Assert.True(tween.IsPlaying);
        tween.Kill(complete: true);
        Assert.Equal(0.667f, X);
        Assert.Equal(["kill"], told);
    }

    [Fact]
    public void Whole_angles_turn_all_the_way()
    {
        // -720 is the same rotation as 0, so a tween along the shortest way would not move. After
        // an eighth of the time it has turned by -90, which reads as 270.
        t.TweenLocalAngles(new(0, 0, -720), 0.4).Ease(Ease.Linear);
        Host.Frame(0.05);
        Assert.Equal(270, t.LocalAngles.Z, 2);
        Course(4);
        Assert.Equal(0, t.LocalAngles.Z, 2);
    }

    [Fact]
    public void A_punch_swings_and_comes_to_rest()
    {
        t.PunchPosition(new(1, 0, 0), 1, vibrato: 3, elasticity: 0.5f).Ease(Ease.Linear);
        var course = Course(10);
        // Four half swings, each smaller; the backward ones count half.
        Assert.True(course[0] > 0.8f && course[3] is < 0 and > -0.4f && course[5] > 0.2f && course[8] < 0);
        Assert.Equal(0, course[9]);
    }

    /// <summary>
    /// Two plain keys follow 3t² - 2t³, so 0.25 gives 0.1875 - 0.03125 = 0.15625. A third number of
    /// 1 on both keys makes a straight line. Outside the keys the curve holds the value of the
    /// nearest one.
    /// </summary>
    [Theory]
    [InlineData("0:0 1:1", 0.25f, 0.15625f)]
    [InlineData("0:0 0.5:1 1:0", 0.25f, 0.5f)]
    [InlineData("0:0:1 1:1:1", 0.3f, 0.3f)]
    [InlineData("0:2 1:5", -1f, 2f)]
    [InlineData("0:2 1:5", 9f, 5f)]
    public void Curves_run_smoothly_through_their_keys(string text, float time, float value)
    {
        var curve = Curve.Parse(text);
        Assert.Equal(value, curve.At(time), 5);
        Assert.Equal(text, curve.ToString());
    }

    [Fact]
    public void Every_ease_runs_from_0_to_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // The ease before left x at 1, from where a tween to 1 would have no way to go.
            t.LocalPosition = default;
            t.TweenLocalX(1, 0.2).Ease(ease);
            var course = Course(2);
            Assert.True(course[1] == 1, $"{ease} ends at {course[1]}");
            if (ease.ToString().StartsWith("InOut", StringComparison.Ordinal)) Assert.Equal(0.5f, course[0]);
        }
    }

    /// <summary>
    /// The angles are compared as numbers, so 350 must come back as 350 and not as -10, though both
    /// are the same turn.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 90)]
    [InlineData(0, 200, 0)]
    [InlineData(30, 40, 50)]
    [InlineData(350, 120, 300)]
    [InlineData(90, 30, 0)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z)
    {
        t.LocalRotation = Transform.FromAngles(new Vector3(x, y, z));
        Assert.True((t.LocalAngles - new Vector3(x, y, z)).Length() < 0.05f, $"{t.LocalAngles}");
    }

    [Fact]
    public void Looking_at_a_point_turns_forward_to_it()
    {
        // Up is not at right angles to this direction and cannot be met exactly, so right must
        // stay level while up leans. In the second case it is at right angles and must be met.
        t.Rotation = Transform.Looking(new(1, 2, 3), Vector3.UnitY);
        Assert.True((t.Forward - Vector3.Normalize(new(1, 2, 3))).Length() < 1e-5f);
        Assert.True(t.Up.Y > 0.5f && MathF.Abs(t.Right.Y) < 1e-5f);
        t.Rotation = Transform.Looking(Vector3.UnitZ, Vector3.UnitX);
        Assert.True((t.Up - Vector3.UnitX).Length() < 1e-5f);
    }
}
