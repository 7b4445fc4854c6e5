namespace Vantor.Framework;

/// <summary>A record of the player's progress, kept in a file of its own.</summary>
public interface ISavedData
{
    /// <summary>Game time in milliseconds.</summary>
    long timeCreated { get; }
    long timeModified { get; }
    /// <summary>Asked of a record just read: false for values that no game can have saved. Its file counts as damaged then.</summary>
    bool isSound => true;
    /// <summary>Only marks the record; the next save pass writes it.</summary>
    void Save();
    void Delete();
    void Reset();
}

/// <summary>The player's own record.</summary>
public interface IUserSavedData
{
    bool isNew { get; set; }
    /// <summary>The content being played: the main game's id, or that of one run of an event.</summary>
    string contentInstanceId { get; set; }
    /// <summary>Time of the last activity in the current content; 0 when it was never played.</summary>
    long GetLastActivityTime();
    void SetLastActivityTime(long timestamp);
}
