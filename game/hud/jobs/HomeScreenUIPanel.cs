namespace Nerith;

/// <summary>Holds the one view of the stage that is played.</summary>
public class HomeScreenUIPanel : NerithEntityGroup<IStage, HomeScreenUIView>;
