namespace Playing;

/// <summary>Tells what the game's tutorials keep closed in the first three chapters.</summary>
/// <param name="Stage">Counts from 0.</param>
/// <param name="Claimed">Jobs claimed in this chapter.</param>
/// <param name="FirstRoomEntrusted">Whether the first room in the stage's list is entrusted.</param>
public readonly record struct Locks(int Stage, int Claimed, bool FirstRoomEntrusted)
{
    public bool CanBuyByTheHandful => Stage > 0 || Claimed >= 4;
    public bool HasStore => Stage > 1 || Stage == 1 && Claimed >= 2;
    public bool HasCrewScreen => Stage > 2 || Stage == 2 && Claimed >= 3;
    public bool HasRoomScreen => Stage > 2 || Stage == 2 && Claimed >= 4;

    public bool CanEntrust(string room) => Stage switch
    {
        0 => false,
        1 => Claimed == 2 ? room == "mg_generator01" : Claimed > 2 && room != "mg_generator03",
        2 => room == "mg_generator01" || FirstRoomEntrusted && Claimed >= 3,
        _ => true,
    };

    /// <summary>The entrusting panel can improve whom it asks for as soon as the crew screen opens.</summary>
    public bool CanImprove(IUpgradeableCurrency card) => card.IsGenerator() ? HasRoomScreen : HasCrewScreen;
}
