using System.Collections;
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets the player move the world like a list: it follows a drag, glides on, and springs back from its ends.</summary>
/// <remarks>It also holds the veil that dims the world behind whatever is being presented.</remarks>
public partial class CameraPan : NerithBehaviour, IInjectable, IScroll, IPointerClick
{
    /// <summary>The sprites below these make up what can be looked at.</summary>
    [Data] Transform[] boundsIncludedObjects = [];
    /// <summary>Added to the centre and to the half-extents: the lower and left ends stay, the others move by twice as much.</summary>
    [Data] Vector3 boundsPadding;
    /// <summary>A negative number sets no limit.</summary>
    [Data] Vector3 maxBoundsExtents = new(-1);
    [Data] Transform defaultCameraPosition;
    /// <summary>How far a drag may pull past an end. This band lies inside the bounds.</summary>
    [Data] Vector2 elasticSize;
    /// <summary>Smoothing time of the way back, in seconds.</summary>
    [Data] float elasticity = 0.1f;
    /// <summary>Share of the speed that is left after a second of gliding.</summary>
    [Data] float decelerationRate = 0.135f;
    [Data] bool lockHorizontal = true, lockVertical;
    /// <summary>World units for a notch of the wheel.</summary>
    [Data] float scrollTest = 1;
    [Data] SpriteRenderer? generatorFadeImage;
    [Data] float fadeTime = 0.25f;
    [Data] float generatorFadeInAlpha;

    bool wasDragging;
    Vector2 previousPosition, velocity;
    float currentScrollDelta;
    Camera? _mainCamera;
    bool _hasSetup;
    ActionListeners? listeners;
    /// <summary>What the player was looking at before a visit elsewhere.</summary>
    float? home;
    Tween? wayHome;

    /// <summary>The world point of a click that no control took.</summary>
    public event Action<Vector3>? OnTouch;

    Transform View => _mainCamera!.Transform;

    /// <summary>The camera's place. Setting it ends all movement.</summary>
    public Vector2 Point
    {
        get => View.LocalPosition.AsVector2();
        set
        {
            Tween.Kill(_mainCamera!);
            Tween.Kill(View);
            StayHere();
            ResetVelocity();
            SetPosition(value);
        }
    }

    public bool IsTweening => Tween.IsRunning(_mainCamera!) || Tween.IsRunning(View);

    public void Setup(Camera mainCamera)
    {
        _mainCamera = mainCamera;
        if (generatorFadeImage != null)
        {
            generatorFadeImage.Object.SetParent(mainCamera.Object);
            generatorFadeImage.Transform.LocalPosition = Vector3.One;
        }
        _hasSetup = true;
    }

    public void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<StorySequenceCompletedAction>(OnStorySequenceCompleted);
    }

    protected override void Deinitialise()
    {
        _mainCamera = null;
        _hasSetup = false;
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => MoveCameraToDefaultPosition();

    /// <summary>Tutorials and explainers leave the camera where they put it.</summary>
    void OnStorySequenceCompleted(StorySequenceCompletedAction action)
    {
        var script = action.sequenceScript;
        if (script.Name.Contains("EXP") || script.Frames.FirstOrDefault()?.Set?.Name.Contains("FTU") == true) return;
        MoveCameraToDefaultPosition();
    }

    public void SetPosition(Vector2 point) => View.LocalPosition = new(point, 0);

    public void ResetVelocity() => velocity = Vector2.Zero;

    public void MoveCameraToDefaultPosition()
    {
        if (!_hasSetup) return;
        // The story of somebody new ends while the world already welcomes them.
        var isAway = home is not null && wayHome is null;
        StayHere();
        if (isAway) home = defaultCameraPosition.Position.Y;
        View.Position = defaultCameraPosition.Position;
        ResetVelocity();
    }

    public void MoveTo(Vector2 point, float duration)
    {
        Tween.Kill(View);
        var move = Tween.To(View, () => Point, SetPosition, point, duration);
        if (duration <= 0) move.Complete();
    }

    /// <summary>Glides up or down to a height of the world, as far as the bounds allow: beyond them it would spring back at once.</summary>
    public Tween GlideToHeight(float y, float duration)
    {
        StayHere();
        return View.TweenY(y - CalculateOffset(new(Point.X, y)).Y, duration);
    }

    /// <summary>Glides to a height for which the player has not asked, until <see cref="GlideHome"/>.</summary>
    public Tween Visit(float y, float duration)
    {
        var from = home ?? View.Position.Y;
        var glide = GlideToHeight(y, duration);
        home = from;
        return glide;
    }

    /// <summary>Ends a visit, unless the player or a lesson has moved on since.</summary>
    public void GlideHome(float duration)
    {
        if (home is { } height) wayHome = View.TweenY(height, duration).OnComplete(() => home = null);
    }

    /// <summary>Whatever looks for something on the screen says so first.</summary>
    public void StayHere()
    {
        wayHome.KillTween();
        wayHome = null;
        home = null;
    }

    /// <summary>Dims the world, or brightens it again. The routine ends with the fade.</summary>
    public Routine? FadeGeneratorPanel(bool fadeIn) => StartRoutine(Fade(fadeIn));

    IEnumerator Fade(bool fadeIn)
    {
        if (generatorFadeImage == null) yield break;
        Tween.Kill(generatorFadeImage);
        generatorFadeImage.TweenAlpha(fadeIn ? generatorFadeInAlpha : 0, fadeTime);
        yield return Wait.Seconds(fadeTime);
    }

    /// <summary>Takes the dimming away without a fade.</summary>
    public void ClearGeneratorPanel()
    {
        if (generatorFadeImage == null) return;
        Tween.Kill(generatorFadeImage);
        generatorFadeImage.Alpha = 0;
    }

    public void OnScroll(PointerEvent e) => currentScrollDelta += e.ScrollDelta.Y * scrollTest;

    public void OnPointerClick(PointerEvent e)
    {
        if (_hasSetup) OnTouch?.Invoke(_mainCamera!.ScreenToWorld(new(e.Position, 0)));
    }

    protected override void HandleFrame()
    {
        var scrolled = currentScrollDelta;
        currentScrollDelta = 0;
        if (!_hasSetup) return;
        if (wayHome is { Done: false } && (scrolled != 0 || InputHandler.Exists && ReadTouches(out var pull) && pull is not null)) StayHere();
        if (IsTweening)
        {
            previousPosition = Point;
            velocity = Vector2.Zero;
            wasDragging = false;
            return;
        }
        if (!InputHandler.Exists)
        {
            NerithLog.LogError("No InputHandler exists, unable to track touch");
            return;
        }

        var held = ReadTouches(out var drag);
        if (held) Hold(drag);
        else if (scrolled != 0) Scroll(scrolled);
        else Release();
        wasDragging = held;
        previousPosition = Point;
    }

    /// <summary>Whether anything touches the world.</summary>
    /// <param name="drag">The mean way of those that drag, in pixels; none while the game's time stands still.</param>
    static bool ReadTouches(out Vector2? drag)
    {
        var (input, active, dragging, sum) = (InputHandler.Instance!, false, 0, Vector2.Zero);
        for (var i = 0; i < input.TouchCount; i++)
        {
            var touch = input.GetTouch(i);
            active |= touch.Valid;
            if (!touch.Valid || !touch.Dragging) continue;
            dragging++;
            sum += touch.DeltaPosition * Clock.Scale;
        }
        drag = dragging > 0 ? sum / dragging : null;
        return active;
    }

    /// <summary>1 for each axis along which the camera may move.</summary>
    Vector2 Free => new(lockHorizontal ? 0 : 1, lockVertical ? 0 : 1);

    void Hold(Vector2? drag)
    {
        if (drag is not null) StayHere();
        var (point, offset) = (Point, CalculateOffset(Point));
        // The place where the hand would have the camera if there were no band to stretch.
        var wanted = point - offset + Free * new Vector2(RubberDeltaInverse(offset.X, elasticSize.X), RubberDeltaInverse(offset.Y, elasticSize.Y));
        if (drag is { } pixels)
        {
            if (lockHorizontal)
            {
                wanted.X = defaultCameraPosition.Position.X;
                pixels.X = 0;
            }
            else if (lockVertical)
            {
                wanted.Y = defaultCameraPosition.Position.Y;
                pixels.Y = 0;
            }
            wanted -= pixels * (2 * _mainCamera!.Size / _mainCamera.PixelHeight);
        }
        offset = CalculateOffset(wanted);
        point = wanted - offset + Free * new Vector2(RubberDelta(offset.X, elasticSize.X), RubberDelta(offset.Y, elasticSize.Y));
        SetPosition(point);

        var dt = Clock.RealDelta;
        if (!wasDragging) ResetVelocity();
        if (dt > 0) velocity = Vector2.Lerp(velocity, (point - previousPosition) / dt, Math.Clamp(dt * 10, 0, 1));
    }

    void Scroll(float units)
    {
        StayHere();
        var wanted = Point + Free * new Vector2(0, units);
        SetPosition(wanted - Free * CalculateOffset(wanted));
        ResetVelocity();
    }

    void Release()
    {
        var (point, offset) = (Point, CalculateOffset(Point));
        if (offset.LengthSquared() < 1e-10f && velocity.LengthSquared() < 1e-10f) return;
        if (!lockHorizontal) Glide(ref point.X, ref velocity.X, offset.X);
        if (!lockVertical) Glide(ref point.Y, ref velocity.Y, offset.Y);
        SetPosition(point);
    }

    void Glide(ref float value, ref float speed, float offset)
    {
        var dt = Clock.RealDelta;
        if (offset != 0) value = SmoothDamp(value, value - offset, ref speed, dt);
        else if (dt > 0)
        {
            speed *= MathF.Pow(decelerationRate, dt);
            if (MathF.Abs(speed) < 0.001f) speed = 0;
            value += speed * dt;
        }
    }

    /// <summary>A step of a critically damped spring that never passes its target.</summary>
    float SmoothDamp(float value, float target, ref float speed, float dt)
    {
        var omega = 2 / elasticity;
        var x = omega * dt;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = value - target;
        var pull = (speed + omega * change) * dt;
        speed = (speed - omega * pull) * decay;
        var left = (change + pull) * decay;
        if (change * left >= 0) return target + left;
        speed = 0;
        return target;
    }

    static float RubberDelta(float over, float size) => over == 0 ? 0 : over * size / (MathF.Abs(over) + size);

    static float RubberDeltaInverse(float over, float size)
    {
        // A fling may carry the camera further than any drag could; there the formula has its pole.
        over = Math.Clamp(over, -0.99f * size, 0.99f * size);
        return over == 0 ? 0 : over * size / (size - MathF.Abs(over));
    }
}
