/*
 * Holds no behaviour, just the two enums from which a frame takes its FTUHandTarget and
 * FTUHandOrientation.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>The controls and directions that frames can name for the tutorial hand.</summary>
public class FTUHand : Component
{
    /// <summary>
    /// NONE is 0, which is also what a new StorySequenceFrame holds, so a frame has no direction
    /// until one is chosen.
    /// </summary>
    public enum HandOrientation { NONE, PointUp, PointDown, PointLeft, PointRight }

    /// <summary>The controls that the hand can point at. Finished steps are stored under these names.</summary>
    public enum HandTarget
    {
        /// <summary>
        /// The members carry no explicit numbers, so their order sets their values: Episodes is 4
        /// now, and a name put in before it would make it 5 and shift all that follow. NONE must
        /// stay first to remain the default.
        /// </summary>
        NONE,
        Currency_Zero, Currency_One, Currency_Two,
        Episodes, EpisodeEnd, Goal0, Goal1, Goal2,
        Events, Generators, Characters, Store, Settings, Leaderboards, ChangeHoloCrew,
        Generator_Zero_Unlock, Generator_Zero_PurchaseCrew, Generator_Zero_CollectCredit, Generator_Zero_Automate,
        Generator_One_Unlock, Generator_One_PurchaseCrew, Generator_One_CollectCredit, Generator_One_Automate,
        Generator_Two_Unlock, Generator_Two_PurchaseCrew, Generator_Two_CollectCredit, Generator_Two_Automate,
        EpisodeEnd_Confirm,
        Generator_Collection_Zero_Upgrade, Generator_Collection_Zero_ViewAll,
        Generator_Collection_One_Upgrade, Generator_Collection_One_ViewAll,
        Generator_Collection_Two_Upgrade, Generator_Collection_Two_ViewAll,
        Generator_Collection_Upgrade_Confirm,
        Character_Collection_Automater, Character_Collection_Purchase, Character_Collection_Confirm,
        Store_Character_Zero, Store_Character_One, Store_Character_Two, Store_Character_Confirm,
        Store_Crate_Common, Store_Crate_Epic, Store_Crate_Timed, Store_Crate_Confirm,
        Store_Currency_Soft_Zero, Store_Currency_Soft_One, Store_Currency_Soft_Two, Store_Currency_Soft_Confirm,
        Store_Currency_Time_Zero, Store_Currency_Time_One, Store_Currency_Time_Two, Store_Currency_Time_Confirm,
        /// <summary>
        /// A name added after these leaves the numbers of the others as they are.
        /// </summary>
        Character_Requirement_Upgrade, Ad_Watch_Bonus, Generator_Automation_Confirm, Generator_Collection_Driveheart_Upgrade,
    }
}
