/*
 * Works out the ascension power of a stage by running a base value through the modifier service.
 */
namespace Vantor.Implementation;

public class EconomyService : IEconomyService, IInjectable
{
    const int DEFAULT_ASCENSION_POWER = 1;

    IModifierService _modifierService;

    public virtual void Inject(IResolver resolver) => _modifierService = resolver.Resolve<IModifierService>();
    public virtual void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);
    public virtual void Cleanup() => _modifierService = null!;

    /// <summary>
    /// The formula changes the value through ref, leaving out excludedModifiers. With
    /// applyModifiers false the given power comes back as it is, 1 by default.
    /// </summary>
    public virtual double GetAscensionPower(IStage stage, bool applyModifiers = true, double ascensionPower = DEFAULT_ASCENSION_POWER,
        IModifier[]? excludedModifiers = null)
    {
        if (applyModifiers) _modifierService.ApplyModifiers<AscensionPowerModifierFormula>(stage, ref ascensionPower, excludedModifiers);
        return ascensionPower;
    }
}
