namespace Nerith;

/// <summary>Settings for the units that a room has no place for.</summary>
public class ExcessCrewSettings
{
    public int stationaryCrewLimit = 3;
    public float offScreenPositionX = -2;
    /// <summary>Seconds.</summary>
    public float timeToWaitOnScreen = 1, timeToMoveOffScreen = 2;
}
