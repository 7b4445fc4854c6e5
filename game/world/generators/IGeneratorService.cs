namespace Nerith;

/// <summary>Answers other features about the generators that are loaded.</summary>
public interface IGeneratorService : IService, IInjectable
{
    /// <summary>Null when none earns anything; of equals the first.</summary>
    IGeneratorEntity? GetHighestEarningGenerator();
    bool HasActiveAutomatedGenerator();
    /// <summary>The modifiable id of the stage's first generator that a character improves; null for those who improve all, or none.</summary>
    string? GetAffectedGeneratorInCurrentStage(IUpgradeableCurrency character);
    /// <summary>Whether the room is in no chapter from the present one on.</summary>
    bool HasStayedBehind(string generatorId);
}
