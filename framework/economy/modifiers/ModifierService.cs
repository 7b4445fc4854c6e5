/*
 * Connects the modifiers, modifiables and formulas that are loaded as entities with the code that
 * wants a value changed. Static data of formulas is loaded into entities; added and removed
 * entities arrive as actions, which keep the modifier cache up to date and bind a formula under
 * its class. ApplyModifiers then finds the formula by its type argument, takes the modifiers filed
 * for the modifiable and lets the formula work out the new value. When no formula of that kind is
 * loaded, a dummy takes its place and the value stays the same.
 */
namespace Vantor.Implementation;

/// <summary>Changes a value by all modifiers that concern it, through the loaded formula of one kind.</summary>
public class ModifierService : EntityKeeper, IModifierService
{
    /// <summary>
    /// The cache throws for a null formula but gives an empty list for this one, which is not
    /// registered there.
    /// </summary>
    readonly IModifierFormula _dummyModifierFormula = new DummyModifierFormula();
    IResolver _resolver;
    IBinder _binder;
    IModifierCache _modifierCache;
    ActionListeners? _listeners;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver;
        _binder = resolver.Resolve<IBinder>();
        _modifierCache = resolver.Resolve<IModifierCache>();
    }

    public override void Initialize(Action<IService>? onInitialized = null)
    {
        // The handlers are set up before base.Initialize runs, so that entities added from then on
        // reach the cache.
        _listeners = new ActionListeners(_actionService)
            .On<EntityAddedAction>(OnEntityAdded)
            .On<EntityRemovedAction>(OnEntityRemoved);
        base.Initialize(onInitialized);
    }

    public override void Cleanup()
    {
        // The cache has to be emptied and the handlers stopped before the fields they use become
        // null.
        _modifierCache.Clear();
        _listeners?.Stop();
        _resolver = null!;
        _binder = null!;
        _modifierCache = null!;
        base.Cleanup();
    }

    protected override void OnStaticDataAdded(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<IModifierFormula, IModifierFormulaData>(action.GetIds<IModifierFormulaData>());

    protected override void OnStaticDataRemoved(StaticDataRemovedAction action)
    {
        // The formulas are resolved before they are unloaded, and kept in an array because they
        // are used twice. If OnEntityRemoved unregisters them again, the cache ignores it.
        var formulas = _entityResolver.ResolveAll<IModifierFormula>(action.GetIds<IModifierFormulaData>()).OfType<IModifierFormula>().ToArray();
        foreach (var formula in formulas) _modifierCache.UnRegisterModifierFormula(formula);
        _entityLoaderService.UnloadEntities(formulas);
    }

    protected virtual void OnEntityAdded(EntityAddedAction action)
    {
        var entity = action.entity;
        // These are separate tests and not a chain, as one entity can be a modifier and a
        // modifiable at once. The modifier is filed before it is announced, so a listener that
        // asks the cache already finds it.
        if (entity is IModifier modifier)
        {
            _modifierCache.RegisterModifier(modifier);
            Announce<ModifierRegisteredAction>(modifier);
        }
        if (entity is IModifiable modifiable) _modifierCache.RegisterModifiable(modifiable);
        if (entity is IModifierFormula formula)
        {
            _modifierCache.RegisterModifierFormula(formula);
            // The concrete class is the key, so ApplyModifiers must be given that class and not a
            // base class or an interface.
            _binder.Bind(formula.GetType()).FromProvider(new LoadedFormula(formula)).Conclude();
        }
    }

    protected virtual void OnEntityRemoved(EntityRemovedAction action)
    {
        var entity = action.entity;
        // The modifier leaves the cache before the announcement, so a listener that works out a
        // value again does so without it.
        if (entity is IModifier modifier)
        {
            _modifierCache.UnregisterModifier(modifier);
            Announce<ModifierUnregisteredAction>(modifier);
        }
        if (entity is IModifiable modifiable) _modifierCache.UnregisterModifiable(modifiable);
        if (entity is IModifierFormula formula)
        {
            _modifierCache.UnRegisterModifierFormula(formula);
            // A second formula of the kind was never bound, and must not take the first one away.
            if (GetModifierFormula(formula.GetType()) == formula) _binder.Unbind(formula.GetType());
        }
    }

    void Announce<T>(IModifier modifier) where T : ModifierAction
    {
        var action = _actionService.Get<T>();
        action.modifier = modifier;
        _actionService.Dispatch(action, modifier);
    }

    public virtual T? GetModifier<T>(string id) where T : class, IModifier => _resolver.Resolve<T>(id);
    public virtual T[] GetAllModifiersOfType<T>() where T : class, IModifier => _resolver.ResolveAll<T>();
    public virtual T? GetModifiable<T>(string id) where T : class, IModifiable => _resolver.Resolve<T>(id);
    public virtual T[] GetAllModifiablesOfType<T>() where T : class, IModifiable => _resolver.ResolveAll<T>();

    public virtual IModifier[] GetModifiersAffectingModifiable(IModifiable modifiable) =>
        [.. _modifierCache.GetModifiersAffectingModifiable(modifiable)];

    public virtual IModifier[] GetModifiersAffectingModifiable<TFormula>(IModifiable modifiable) where TFormula : class, IModifierFormula =>
        GetModifiersAffectingModifiable(typeof(TFormula), modifiable);

    /// <summary>
    /// The spread copies the live list of the cache, so the caller's array stays as it is when
    /// registrations change.
    /// </summary>
    public virtual IModifier[] GetModifiersAffectingModifiable(Type formulaType, IModifiable modifiable) =>
        [.. _modifierCache.GetModifiersAffectingModifiable(modifiable, GetModifierFormula(formulaType))];

    public virtual IModifiable[] GetModifiablesAffectedByModifier(IModifier modifier) =>
        [.. _modifierCache.GetModifiablesAffectedByModifier(modifier)];

    public virtual IModifiable[] GetModifiablesAffectedByModifier<TFormula>(IModifier modifier) where TFormula : class, IModifierFormula =>
        GetModifiablesAffectedByModifier(typeof(TFormula), modifier);

    public virtual IModifiable[] GetModifiablesAffectedByModifier(Type formulaType, IModifier modifier) =>
        [.. _modifierCache.GetModifiablesAffectedByModifier(modifier, GetModifierFormula(formulaType))];

    public virtual void ApplyModifiers<TFormula>(IModifiable modifiable, ref double value, IModifier[]? excludedModifiers = null)
        where TFormula : class, IModifierFormula => ApplyModifiers<TFormula>(modifiable, ref value, 0, excludedModifiers);

    /// <param name="additionalLevels">To see what the modifiers would do at higher levels.</param>
    public virtual void ApplyModifiers<TFormula>(IModifiable modifiable, ref double value, int additionalLevels, IModifier[]? excludedModifiers)
        where TFormula : class, IModifierFormula
    {
        var formula = GetModifierFormula(typeof(TFormula));
        var modifiers = _modifierCache.GetModifiersAffectingModifiable(modifiable, formula);
        // Exclusions make a new list, which has no feeds kept in it, so the parser matches the
        // entries again at this call.
        if (excludedModifiers is { Length: > 0 }) modifiers = [.. modifiers.Except(excludedModifiers)];
        // The value goes in as the base amount: 100 under "base * Payout", with amounts 2 and 3 in
        // a multiplying group, becomes 600. A formula that fails makes it 0.
        value = formula.Apply(modifiers, value, additionalLevels);
    }

    /// <summary>The loaded formula of that class, or one that changes nothing.</summary>
    public virtual IModifierFormula GetModifierFormula(Type formulaType) =>
        _resolver.CanResolve(formulaType) ? (IModifierFormula)_resolver.Resolve(formulaType)! : _dummyModifierFormula;

    /// <summary>The entity loader has injected it already.</summary>
    sealed class LoadedFormula(IModifierFormula formula) : IProvider
    {
        /// <summary>
        /// This is the same runtime class that OnEntityAdded binds the formula under.
        /// </summary>
        public Type contractType => formula.GetType();
        public bool wasCached => true;
        public object GetInstance() => formula;
    }

    /// <summary>
    /// Its ids are null, so code that gets a formula from GetModifierFormula can't count on having
    /// an id.
    /// </summary>
    public class DummyModifierFormula : IModifierFormula
    {
        public virtual double Apply(IReadOnlyList<IModifier> modifiers, double baseAmount, int additionalLevels) => baseAmount;
        public virtual bool IncludeModifier(IModifier modifier) => false;
        public virtual bool AffectModifiableType(Type type) => false;
        public virtual string staticDataId => null!;
        public virtual string instanceId => null!;
        public virtual void Initialize() { }
        public virtual void Cleanup(IEntityLoaderService entityLoaderService) { }
        public virtual void Inject(IResolver resolver) { }
    }
}
