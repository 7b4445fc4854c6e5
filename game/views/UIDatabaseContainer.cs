using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How the things of one content look.</summary>
public class UIDatabase : DataAsset
{
    public UIRecolourData? recolourData;
    public List<GeneratorUIData> generators = [];
}

public class GeneratorUIData
{
    public string id = "";
    public Sprite? icon;
}

public class UpgradeableCurrencyUIData
{
    /// <summary>Stands for what a card improves, in place of the room's icon.</summary>
    public Sprite? alternativeInfluenceSprite;
}

/// <summary>Finds how something looks: first in the live event, then in the main game, then among what all share.</summary>
public class UIDatabaseContainer : Singleton<UIDatabaseContainer>
{
    [Data] UIDatabase? global_uiDatabase, mg_uiDatabase, event_uiDatabase;

    UIDatabase? CurrentEvent => EventManager.IsInEvent ? event_uiDatabase : null;

    public static UIDatabase? GetCurrentUIDatabase() => Exists ? Instance!.CurrentEvent ?? Instance.mg_uiDatabase : null;

    public GeneratorUIData? GetGenerator(string id, bool useEventContext) =>
        new[] { useEventContext ? CurrentEvent : null, mg_uiDatabase, global_uiDatabase }
            .Select(database => database?.generators.Find(generator => generator.id == id)).FirstOrDefault(found => found is not null);
}
