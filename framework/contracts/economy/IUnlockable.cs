namespace Vantor.Framework;

public interface IUnlockable
{
    IUnlockableSavedData unlockableSavedData { get; }
    /// <summary>Shown and usable.</summary>
    bool available { get; }
    /// <summary>Owned at least once.</summary>
    bool obtained { get; }
    void SetAvailability(bool isAvailable);
    void SetObtained(bool isObtained);
}

public interface IUnlockableSavedData : ISavedData
{
    bool available { get; }
    bool obtained { get; }
    /// <summary>File time (UTC) of the last change of <see cref="obtained"/>.</summary>
    long dateObtained { get; }
    void SetAvailability(bool isAvailable);
    void SetObtained(bool isObtained);
}
