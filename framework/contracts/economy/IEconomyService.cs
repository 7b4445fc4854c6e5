/*
 * Gives a stage's ascension power, with modifiers unless told otherwise.
 */
namespace Vantor.Framework;

public interface IEconomyService : IService
{
    double GetAscensionPower(IStage stage, bool applyModifiers = true, double ascensionPower = 1.0, IModifier[]? excludedModifiers = null);
}
