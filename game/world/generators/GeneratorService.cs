/*
 * Answers questions about the loaded generators, the present stage and the chapters to come.
 * Inject supplies the resolvers, Initialize starts two listeners that keep the latest content and
 * stage, and the queries read from these. Before those arrive, a query gives null or false instead
 * of failing.
 */
namespace Nerith;

public class GeneratorService : IGeneratorService
{
    IEntityResolver? _entityResolver;
    IActionService? _actionService;
    IResolver? _resolver;
    ActionListeners? listeners;
    IStage? _stage;
    IContent? _content;

    /// <summary>
    /// Resolved anew at each read; empty before Inject and after Cleanup.
    /// </summary>
    IGeneratorEntity[] Generators => _entityResolver?.ResolveAll<IGeneratorEntity>() ?? [];

    public void Inject(IResolver resolver)
    {
        _resolver = resolver;
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public void Initialize(Action<IService>? onComplete)
    {
        onComplete?.Invoke(this);
        listeners = new ActionListeners(_actionService!)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<ContentInitializedAction>(OnContentInitialized);
    }

    public void Cleanup()
    {
        _entityResolver = null;
        _resolver = null;
        listeners?.Stop();
    }

    void OnContentInitialized(ContentInitializedAction action) => _content = action.content;
    void OnStageInitialized(StageInitializedAction action) => _stage = action.stage;

    public IGeneratorEntity? GetHighestEarningGenerator() => Generators
        .Where(generator => generator.generatorEntitySavedData.generatorUnit >= 1 && generator.payoutAmountPerMillisecond > 0)
        .MaxBy(generator => generator.payoutAmountPerMillisecond);

    public bool HasActiveAutomatedGenerator() => Array.Exists(Generators, generator => generator.IsAutomated());

    /// <summary>
    /// Skip(now) leaves the present stage in the search: at index 2 the stages 2, 3 and so on are
    /// looked through. A stage that does not resolve counts as one without the room.
    /// </summary>
    public bool HasStayedBehind(string generatorId) => _resolver is not null && _content is { currentStageIndex: >= 0 and var now }
        && !_content.contentData.stageIds.Skip(now).Any(stage => _resolver.Resolve<IStageData>(stage)?.generatorEntityIds.Contains(generatorId) == true);

    public string? GetAffectedGeneratorInCurrentStage(IUpgradeableCurrency character)
    {
        var modifiers = character.modifierDataCollection.modifierDatas;
        if (character.IsCollector() || modifiers is [{ affectAll: true }, ..]) return null;
        // The stage's order decides, not that of the modifiers.
        return _stage?.generatorEntities.Select(generator => generator.modifiableData.modifiableId)
            .FirstOrDefault(id => Array.Exists(modifiers, modifier => modifier.modifiableId == id));
    }
}
