/*
 * Reports what a player does in the game: actions, test groups, achievements, awards, currency
 * moves and quests. Constructors hand the base an event name and store most texts through Put,
 * which cuts them and turns null into an empty text. The base merges these fields into the record
 * when it is built.
 */
namespace Corvelle.Services.Ostrel;

[Unused]
public class ActionEvent : OstrelEvent
{
    public ActionEvent(string? name, string? source) : base("action")
    {
        Put("name", name);
        Put("source", source);
    }
}

[Unused]
public class ABTestEvent : OstrelEvent
{
    const int TEST_NAME_SIZE = 64, GROUP_NAME_SIZE = 64;

    public ABTestEvent(string? testName, string? groupName) : base("abTest")
    {
        Put("testName", testName, TEST_NAME_SIZE);
        Put("groupName", groupName, GROUP_NAME_SIZE);
    }
}

[Unused]
public class AchievmentEvent : OstrelEvent
{
    public AchievmentEvent(string? name, int points) : base("achievement")
    {
        Put("name", name);
        // Put takes texts, so the number goes in directly and stays a number.
        Fields["points"] = points;
    }
}

[Unused]
public class AwardEvent : OstrelEvent
{
    public AwardEvent(string? itemType, string? itemSubtype, string? itemName, string? displayName, int purchases, int itemsPerPurchase,
        string? source, string? subsource) : base("award")
    {
        Put("itemType", itemType);
        Put("itemName", itemName, ITEM_NAME_SIZE);
        Put("source", source);
        Put("subsource", subsource);
        // These two skip Put: null becomes an empty text, but the length is kept.
        Fields["itemSubtype"] = itemSubtype ?? "";
        Fields["itemDisplayName"] = displayName ?? "";
        Fields["itemAmount"] = purchases;
        Fields["itemCount"] = itemsPerPurchase;
    }
}

/// <summary>Says all it has to say by its lists of currencies.</summary>
[Unused]
public class CurrencyEvent() : OstrelEvent("currency");

/// <summary>
/// Holds the four fields that the start and the end of a quest share; the derived classes choose
/// the event name.
/// </summary>
[Unused]
public class QuestEvent : OstrelEvent
{
    public QuestEvent(string eventName, string? questName, string? chainName, int chainStepNumber, int chainTotalSteps) : base(eventName)
    {
        Put("name", questName);
        Put("chainName", chainName);
        Fields["chainStepNumber"] = chainStepNumber;
        Fields["chainTotalSteps"] = chainTotalSteps;
    }
}

[Unused]
public class QuestBeginEvent(string? questName, string? chainName, int chainStepNumber, int chainTotalSteps)
    : QuestEvent("questBegin", questName, chainName, chainStepNumber, chainTotalSteps);

/// <summary>
/// The outcome shows in the event name, not in a field: success gives "questEnd", otherwise
/// "questFail".
/// </summary>
[Unused]
public class QuestEndEvent(string? questName, string? chainName, int chainStepNumber, int chainTotalSteps, bool success)
    : QuestEvent(success ? "questEnd" : "questFail", questName, chainName, chainStepNumber, chainTotalSteps);
