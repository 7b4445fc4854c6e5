namespace Nerith;

public class GeneratorService : IGeneratorService
{
    IEntityResolver? _entityResolver;
    IActionService? _actionService;
    IStage? _stage;

    IGeneratorEntity[] Generators => _entityResolver?.ResolveAll<IGeneratorEntity>() ?? [];

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public void Initialize(Action<IService>? onComplete)
    {
        onComplete?.Invoke(this);
        _actionService!.Subscribe<StageInitializedAction>(OnStageInitialized);
    }

    public void Cleanup()
    {
        _entityResolver = null;
        _actionService?.Unsubscribe<StageInitializedAction>(OnStageInitialized);
    }

    void OnStageInitialized(StageInitializedAction action) => _stage = action.stage;

    public IGeneratorEntity? GetHighestEarningGenerator() => Generators
        .Where(generator => generator.generatorEntitySavedData.generatorUnit >= 1 && generator.payoutAmountPerMillisecond > 0)
        .MaxBy(generator => generator.payoutAmountPerMillisecond);

    public bool HasActiveAutomatedGenerator() => Array.Exists(Generators, generator => generator.IsAutomated());

    public string? GetAffectedGeneratorInCurrentStage(IUpgradeableCurrency character)
    {
        var modifiers = character.modifierDataCollection.modifierDatas;
        if (character.IsCollector() || modifiers is [{ affectAll: true }, ..]) return null;
        return _stage?.generatorEntities.Select(generator => generator.modifiableData.modifiableId)
            .FirstOrDefault(id => Array.Exists(modifiers, modifier => modifier.modifiableId == id));
    }
}
