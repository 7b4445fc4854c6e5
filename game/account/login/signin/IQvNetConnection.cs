namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>Makes this installation speak for the backend user of a player.</summary>
public interface IQvNetConnection
{
    Action<QvNetLoginResponse>? QvNetConnectionResponse { get; set; }
    bool IsConnected { get; }
    void ConnectAccountToQvNet();
}
