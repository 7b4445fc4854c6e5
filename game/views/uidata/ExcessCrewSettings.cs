namespace Nerith;

/// <summary>What becomes of the units for which a room has no place.</summary>
public class ExcessCrewSettings
{
    public int stationaryCrewLimit = 3;
    public float offScreenPositionX = -2;
    /// <summary>Seconds.</summary>
    public float timeToWaitOnScreen = 1, timeToMoveOffScreen = 2;
}
