using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Two arrows that point to what wants the player above and below the screen, and lead the camera there.</summary>
public class DoinkerManager : Singleton<DoinkerManager>, IInjectable
{
    public float cameraTimeToFocus = 0.5f;
    /// <summary>Shares of the screen's height, at its upper and lower edge, that count as out of sight.</summary>
    public float upDoinkerOffset = 0.15f, downDoinkerOffset = 0.15f;

    [Data] SceneObject doinkersUp, doinkersDown;

    readonly List<Transform> notifications = [];
    Camera? mainCamera;
    Tween? move;
    ActionListeners? listeners;

    bool currentlyMoving => move is { IsActive: true };

    public void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AdvanceStageStateAction>(_ => ClearNotifications())
            .On<PreClearContentAction>(_ => ClearNotifications());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    public void AddNotification(Transform point)
    {
        if (!notifications.Contains(point)) notifications.Add(point);
    }

    public void RemoveNotification(Transform point) => notifications.Remove(point);
    public void ClearNotifications() => notifications.Clear();

    public void DoinkerUpPressed() => MoveTo(Nearest(up: true));
    public void DoinkerDownPressed() => MoveTo(Nearest(up: false));

    protected override void HandleFrame()
    {
        if (mainCamera == null) mainCamera = CameraManager.Instance?.MainCamera;
        if (mainCamera == null && notifications.Count > 0) Log.Error("Camera not found");
        doinkersUp.SetActive(Nearest(up: true) != null);
        doinkersDown.SetActive(Nearest(up: false) != null);
    }

    /// <summary>Finds the nearest in a direction; of two that are equally near, the one that came first.</summary>
    Transform? Nearest(bool up)
    {
        if (mainCamera == null) return null;
        var (nearest, least) = ((Transform?)null, float.MaxValue);
        foreach (var point in notifications)
        {
            if (point == null) continue;
            var height = mainCamera.WorldToView(point.Position).Y;
            var beyond = up ? height - (1 - upDoinkerOffset) : downDoinkerOffset - height;
            if (beyond > 0 && beyond < least) (nearest, least) = (point, beyond);
        }
        return nearest;
    }

    void MoveTo(Transform? target)
    {
        if (target != null && !currentlyMoving) move = CameraManager.Instance?.Panner?.GlideToHeight(target.Position.Y, cameraTimeToFocus);
    }
}
