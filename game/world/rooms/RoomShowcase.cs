using Engine.Core;

namespace Nerith;

/// <summary>Shows a room at one level with no game behind it, for previews.</summary>
public class RoomShowcase : Component
{
    [Data] Simulation room;
    [Data] int level;
    [Data] int echoes;
    [Data] bool automated;
    [Data] GeneratorAlignment alignment;

    protected override void HandleFirstFrame()
    {
        var shown = Clone(room, Object);
        shown.OnLoad(level, automated, alignment);
        shown.HoloCrewController.UpdateLumaroomCrew(echoes);
    }
}
