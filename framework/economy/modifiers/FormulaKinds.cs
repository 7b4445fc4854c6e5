/*
 * Defines kinds of modifier formula, each as three classes: the formula entity, its static data
 * and the asset for that data. The data class lists in targetModifiableTypes what the formula may
 * work on, and CreateEntity passes on its id so that the entity can find its text when it is
 * injected. The entity classes add nothing to ModifierFormula, because the class itself is the
 * key: ModifierService binds a loaded formula under its class and finds it by that class. A new
 * kind therefore needs an entity class of its own, even when it shares its target with another
 * kind.
 */
namespace Vantor.Implementation;

// Only one formula of each kind may be loaded: values are modified by the kind, not by an id.

public class AscensionPowerModifierFormula(string instanceId, string staticDataId) : ModifierFormula(instanceId, staticDataId);

public class AscensionPowerModifierFormulaData : ModifierFormulaData
{
    public AscensionPowerModifierFormulaData() { }
    public AscensionPowerModifierFormulaData(string id, string formula) : base(id, formula) { }

    /// <summary>
    /// ModifierCache accepts a modifiable for this formula when its class implements IStage, as
    /// AffectModifiableType tests with IsAssignableFrom. The array is made once for each data
    /// object and not at each call.
    /// </summary>
    public override Type[] targetModifiableTypes { get; } = [typeof(IStage)];
    /// <summary>
    /// Both arguments are strings, so their order matters: the first names this one entity, the
    /// second is the key by which Inject resolves the formula data.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new AscensionPowerModifierFormula(instanceId, id);
}

public class AscensionPowerModifierFormulaDataAsset : ModifierFormulaDataAsset<AscensionPowerModifierFormulaData>;

public class CollectorPayoutModifierFormula(string instanceId, string staticDataId) : ModifierFormula(instanceId, staticDataId);

public class CollectorPayoutModifierFormulaData : ModifierFormulaData
{
    public CollectorPayoutModifierFormulaData() { }
    public CollectorPayoutModifierFormulaData(string id, string formula) : base(id, formula) { }

    /// <summary>
    /// Collector speed has the same target, so a collector can be filed under both formulas, and
    /// the groups of a modifier decide which of them it takes part in.
    /// </summary>
    public override Type[] targetModifiableTypes { get; } = [typeof(ICollectorEntity)];
    public override IEntity CreateEntity(string instanceId) => new CollectorPayoutModifierFormula(instanceId, id);
}

public class CollectorPayoutModifierFormulaDataAsset : ModifierFormulaDataAsset<CollectorPayoutModifierFormulaData>;

public class CollectorSpeedModifierFormula(string instanceId, string staticDataId) : ModifierFormula(instanceId, staticDataId);

public class CollectorSpeedModifierFormulaData : ModifierFormulaData
{
    public CollectorSpeedModifierFormulaData() { }
    public CollectorSpeedModifierFormulaData(string id, string formula) : base(id, formula) { }

    public override Type[] targetModifiableTypes { get; } = [typeof(ICollectorEntity)];
    public override IEntity CreateEntity(string instanceId) => new CollectorSpeedModifierFormula(instanceId, id);
}

public class CollectorSpeedModifierFormulaDataAsset : ModifierFormulaDataAsset<CollectorSpeedModifierFormulaData>;

public class GeneratorPayoutModifierFormula(string instanceId, string staticDataId) : ModifierFormula(instanceId, staticDataId);

public class GeneratorPayoutModifierFormulaData : ModifierFormulaData
{
    public GeneratorPayoutModifierFormulaData() { }
    public GeneratorPayoutModifierFormulaData(string id, string formula) : base(id, formula) { }

    public override Type[] targetModifiableTypes { get; } = [typeof(IGeneratorEntity)];
    public override IEntity CreateEntity(string instanceId) => new GeneratorPayoutModifierFormula(instanceId, id);
}

public class GeneratorPayoutModifierFormulaDataAsset : ModifierFormulaDataAsset<GeneratorPayoutModifierFormulaData>;

public class GeneratorSpeedModifierFormula(string instanceId, string staticDataId) : ModifierFormula(instanceId, staticDataId);

public class GeneratorSpeedModifierFormulaData : ModifierFormulaData
{
    public GeneratorSpeedModifierFormulaData() { }
    public GeneratorSpeedModifierFormulaData(string id, string formula) : base(id, formula) { }

    public override Type[] targetModifiableTypes { get; } = [typeof(IGeneratorEntity)];
    public override IEntity CreateEntity(string instanceId) => new GeneratorSpeedModifierFormula(instanceId, id);
}

public class GeneratorSpeedModifierFormulaDataAsset : ModifierFormulaDataAsset<GeneratorSpeedModifierFormulaData>;

public class GeneratorUnitCostModifierFormula(string instanceId, string staticDataId) : ModifierFormula(instanceId, staticDataId);

public class GeneratorUnitCostModifierFormulaData : ModifierFormulaData
{
    public GeneratorUnitCostModifierFormulaData() { }
    public GeneratorUnitCostModifierFormulaData(string id, string formula) : base(id, formula) { }

    /// <summary>
    /// Payout, speed and unit cost share this target; a generator gets a separate list of modifiers
    /// under each of these formulas that is loaded.
    /// </summary>
    public override Type[] targetModifiableTypes { get; } = [typeof(IGeneratorEntity)];
    public override IEntity CreateEntity(string instanceId) => new GeneratorUnitCostModifierFormula(instanceId, id);
}

public class GeneratorUnitCostModifierFormulaDataAsset : ModifierFormulaDataAsset<GeneratorUnitCostModifierFormulaData>;
