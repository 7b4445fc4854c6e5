using Engine.Core;

namespace Nerith;

/// <summary>Names the interface databases. Those of events are added as they are loaded.</summary>
public class UIDatabaseContainerData : DataAsset
{
    [Data] UIDatabase? global_uiDatabase, mg_uiDatabase;
    public EventUIDatabasesAsset? eventUiDatabases;

    readonly List<UIDatabaseEvent> event_uiDatabases = [];

    public UIDatabase? MainGame_uiDatabase_Internal => mg_uiDatabase;
    public UIDatabase? Global_uiDatabase_Internal => global_uiDatabase;
    public IReadOnlyList<UIDatabaseEvent> Event_UiDatabases => event_uiDatabases;

    /// <summary>A database replaces that of the same theme, which an earlier load has brought.</summary>
    public void AddToEventDatabase(UIDatabaseEvent database)
    {
        event_uiDatabases.RemoveAll(former => former.EventThemeID == database.EventThemeID);
        event_uiDatabases.Add(database);
    }
}
