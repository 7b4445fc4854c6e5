/*
 * Subscribes to the connection's status on waking and unsubscribes on destruction; otherwise the
 * event would go on calling a destroyed key.
 */
namespace Nerith;

/// <summary>A key that works only while the backend answers.</summary>
public class ConnectionAwarePushButton : PushButton
{
    protected override void HandleWake()
    {
        base.HandleWake();
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
        // The event reports only later changes, so the present state is read once here.
        Interactable = Utils.NetworkConnection.HasQvNetConnection;
    }

    protected override void HandleDestroy()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        base.HandleDestroy();
    }

    void OnConnectionStatusChanged(bool connected) => Interactable = connected;
}
