using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The look of somebody who stands in a room as a plain picture.</summary>
[Unused]
public class ActorUIData : BaseUIData
{
    [Data] string actorId = "";
    [Data] Sprite? sprite;

    public override string Id => actorId;
    public Sprite? Sprite => sprite;
}

[Unused]
public class ActorUIDataAsset : BaseUIDataAsset<ActorUIData>
{
    public Sprite? Sprite => data.Sprite;
}

[Unused]
public class CrewActorUIDataAsset : ActorUIDataAsset;

[Unused]
public class SimulatedCrewActorUIDataAsset : CrewActorUIDataAsset;

[Unused]
public class AssignedCrewActorUIDataAsset : CrewActorUIDataAsset
{
    public UpgradeableCurrencyUIDataAsset? upgradeableCurrencyDataAsset;
}
