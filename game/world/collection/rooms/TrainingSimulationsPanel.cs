namespace Nerith;

/// <summary>Holds the cards of one section of the rooms' screen.</summary>
public class TrainingSimulationsPanel : NerithEntityPanel<IUpgradeableCurrency, TrainingSimulationView>;
