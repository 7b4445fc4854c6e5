namespace Nerith;

/// <summary>How many Echoes stand still in a room, and how those leave who look in when it is full.</summary>
public class ExcessCrewSettings
{
    public int stationaryCrewLimit = 3;
    /// <summary>From the middle of the room, towards the shaft.</summary>
    public float offScreenPositionX = -2;
    /// <summary>Seconds.</summary>
    public float timeToWaitOnScreen = 1, timeToMoveOffScreen = 2;
}
