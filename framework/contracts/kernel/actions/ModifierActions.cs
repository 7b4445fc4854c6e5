/*
 * Tells listeners that a modifier was registered, unregistered, toggled or moved to another index.
 * Each concrete class lists its own type and then its bases up to ModifierAction, so one action is
 * dispatched at every level of that chain. Constructors run from the base down, so the last list
 * assigned is the one that counts, and a new subclass has to write out its whole list.
 */
namespace Vantor.Framework;

public abstract class ModifierAction : BaseAction
{
    public IModifier modifier { get; set; }

    public override void ResetAction() => modifier = null!;
}

public class ModifierRegisteredAction : ModifierAction
{
    public ModifierRegisteredAction() => _typesToDispatchAs = [typeof(ModifierRegisteredAction), typeof(ModifierAction)];
}

public class ModifierUnregisteredAction : ModifierAction
{
    public ModifierUnregisteredAction() => _typesToDispatchAs = [typeof(ModifierUnregisteredAction), typeof(ModifierAction)];
}

/// <summary>For listeners that want both kinds of change; never dispatched itself.</summary>
public class ModifierChangedAction : ModifierAction
{
    public ModifierChangedAction() => _typesToDispatchAs = [typeof(ModifierChangedAction), typeof(ModifierAction)];
}

public class ModifierToggledAction : ModifierChangedAction
{
    /// <summary>
    /// A toggle counts as a change, so ModifierChangedAction is listed; registering and
    /// unregistering leave it out.
    /// </summary>
    public ModifierToggledAction() =>
        _typesToDispatchAs = [typeof(ModifierToggledAction), typeof(ModifierChangedAction), typeof(ModifierAction)];

    public bool active { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        active = false;
    }
}

public class ModifierIndexChangedAction : ModifierChangedAction
{
    public ModifierIndexChangedAction() =>
        _typesToDispatchAs = [typeof(ModifierIndexChangedAction), typeof(ModifierChangedAction), typeof(ModifierAction)];

    public int previousIndex { get; set; }
    public int newIndex { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        previousIndex = newIndex = 0;
    }
}

/// <summary>A generator's units passed unit targets.</summary>
public class GeneratorModifierIndexChangedAction : ModifierIndexChangedAction
{
    public GeneratorModifierIndexChangedAction() => _typesToDispatchAs =
        [typeof(GeneratorModifierIndexChangedAction), typeof(ModifierIndexChangedAction), typeof(ModifierChangedAction), typeof(ModifierAction)];

    public IGeneratorEntity generatorEntity { get; set; }

    public override void ResetAction()
    {
        // Works up the chain: this call clears both indices, and the base call inside it clears
        // the modifier.
        base.ResetAction();
        generatorEntity = null!;
    }
}
