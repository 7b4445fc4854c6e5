namespace Playing;

/// <summary>What the game's tutorials keep closed in the first three chapters.</summary>
/// <param name="stage">Counts from 0.</param>
/// <param name="claimed">Jobs claimed in it.</param>
/// <param name="firstRoomEntrusted">The first in the stage's list.</param>
public readonly record struct Locks(int stage, int claimed, bool firstRoomEntrusted)
{
    public bool CanBuyByTheHandful => stage > 0 || claimed >= 4;
    public bool HasStore => stage > 1 || stage == 1 && claimed >= 2;
    public bool HasCrewScreen => stage > 2 || stage == 2 && claimed >= 3;
    public bool HasRoomScreen => stage > 2 || stage == 2 && claimed >= 4;

    public bool CanEntrust(string room) => stage switch
    {
        0 => false,
        1 => claimed == 2 ? room == "mg_generator01" : claimed > 2 && room != "mg_generator03",
        2 => room == "mg_generator01" || firstRoomEntrusted && claimed >= 3,
        _ => true,
    };

    /// <summary>The entrusting panel improves the crew it asks for, before the crew screen opens.</summary>
    public bool CanImprove(IUpgradeableCurrency card) => card.IsGenerator() ? HasRoomScreen : HasCrewScreen;
}
