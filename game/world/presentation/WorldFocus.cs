using System.Collections;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Presents one view of the world: the camera goes there, all else is dimmed, and header and footer step aside.</summary>
/// <remarks>Several views may be presented at once; the interface comes back when the last of them is done.</remarks>
public class WorldFocus(Component view, IActionService actions)
{
    const float HomeSeconds = 0.6f;

    static readonly HashSet<WorldFocus> running = [];

    /// <summary>Calls of <see cref="Begin"/> that wait for their <see cref="End"/>.</summary>
    int holds;
    Tween? glide;
    Routine? ending, looking;

    public bool IsRunning => running.Contains(this);
    public static bool IsAnyRunning => running.Count > 0;

    static CameraPan? Panner => CameraManager.Instance?.Panner is { } pan && pan != null && pan.IsActive ? pan : null;

    /// <summary>The presentation lasts until <see cref="End"/> was called as often as this.</summary>
    /// <param name="isVisit">The player didn't ask to be taken there, and is taken home afterwards.</param>
    /// <returns>The camera's move.</returns>
    public Tween? Begin(float glideSeconds, bool isVisit = false)
    {
        holds++;
        ending?.Stop();
        running.Add(this);
        Announce(playing: true);
        PanelManager.Instance?.SetStandardUIContentVisiblity(false);
        SetLayer(view.Object, inFront: true);
        Panner?.FadeGeneratorPanel(true);
        var height = view.Transform.Position.Y;
        return glide = isVisit ? Panner?.Visit(height, glideSeconds) : Panner?.GlideToHeight(height, glideSeconds);
    }

    /// <summary>Begins a presentation that ends when the camera has arrived, or was sent elsewhere.</summary>
    /// <param name="lookSeconds">How long the player may look once it has arrived, on a visit.</param>
    public void BeginForGlide(float glideSeconds, float lookSeconds = 0)
    {
        if (Begin(glideSeconds, isVisit: lookSeconds > 0) is not { } move) End();
        else if (lookSeconds == 0) move.OnComplete(End).OnKill(End);
        else move.OnComplete(() => looking = view.StartRoutine(EndAfter(lookSeconds))).OnKill(End);
    }

    IEnumerator EndAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        End();
    }

    public void End()
    {
        if (holds == 0 || --holds > 0) return;
        if (view.IsActive) ending = view.StartRoutine(Brighten());
        else EndAtOnce();
    }

    IEnumerator Brighten()
    {
        if (running.Count == 1) yield return Panner?.FadeGeneratorPanel(false);
        Finish();
    }

    /// <summary>Ends the presentation of a view that is cleaned up or goes away.</summary>
    public void EndAtOnce()
    {
        if (!IsRunning) return;
        holds = 0;
        ending?.Stop();
        looking?.Stop();
        glide.KillTween();
        Finish();
    }

    public static void EndAll()
    {
        foreach (var focus in running.ToArray()) focus.EndAtOnce();
    }

    void Finish()
    {
        running.Remove(this);
        SetLayer(view.Object, inFront: false);
        if (running.Count > 0) return;
        Panner?.ClearGeneratorPanel();
        PanelManager.Instance?.SetStandardUIContentVisiblity(true);
        Panner?.GlideHome(HomeSeconds);
        Announce(playing: false);
    }

    void Announce(bool playing)
    {
        if (actions.Get<UpgradeableCurrencyVFXUpdatedAction>() is not { } action) return;
        action.Initialise(playing);
        actions.Dispatch(action);
    }

    /// <summary>Lifts all that is drawn below an object in front of the dimming, or puts it back.</summary>
    public static void SetLayer(SceneObject root, bool inFront)
    {
        var layer = inFront ? Utils.Constants.SORTINGLAYER_FOREGROUND : Utils.Constants.SORTINGLAYER_DEFAULT;
        foreach (var renderer in root.InChildren<Renderer>(inactive: true)) renderer.SortingLayerName = layer;
        foreach (var canvas in root.InChildren<Canvas>(inactive: true)) canvas.SortingLayerName = layer;
    }

    [BeforeFirstScene(0)]
    static void Reset() => running.Clear();
}
