using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The look of somebody who stands in a room as a plain picture.</summary>
public class ActorUIData : BaseUIData
{
    [Data] string actorId = "";
    [Data] Sprite? sprite;

    public override string Id => actorId;
    public Sprite? Sprite => sprite;
}

public class ActorUIDataAsset : BaseUIDataAsset<ActorUIData>
{
    public Sprite? Sprite => data.Sprite;
}

public class CrewActorUIDataAsset : ActorUIDataAsset;

public class SimulatedCrewActorUIDataAsset : CrewActorUIDataAsset;

[Unused]
public class AssignedCrewActorUIDataAsset : CrewActorUIDataAsset
{
    public UpgradeableCurrencyUIDataAsset? upgradeableCurrencyDataAsset;
}
