namespace Nerith;

/// <summary>Holds the one view of the stage that is being played. It stands in the middle of the ship.</summary>
public class WorldStagePanel : NerithEntityPanel<IStage, WorldStageView>;
