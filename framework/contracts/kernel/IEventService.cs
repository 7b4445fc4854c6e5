namespace Vantor.Framework;

/// <summary>Finds the settings of live events, and the authored content behind one run of an event.</summary>
public interface IEventService : IService, IInjectable
{
    IEventSettings[] GetAllEventSettings();
    IEventSettings? GetEventSettings(string? uniqueEventContentId);
    string[] GetUniqueEventContentIds(string contentId);
    /// <summary>Null for the main game.</summary>
    string? GetEventContentId(string? uniqueEventContentId);
}
