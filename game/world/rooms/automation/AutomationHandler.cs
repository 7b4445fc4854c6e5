using Engine.Core;

namespace Nerith;

/// <summary>Sends the character who makes the rounds to one automated room after another.</summary>
public class AutomationHandler : NerithBehaviour, IInjectable
{
    const float minimumAnimationTime = 10;

    /// <summary>Seconds before the first visit; from one visit to the next it is <see cref="minimumAnimationTime"/> more.</summary>
    [Data] float animationOffsetTime = 3.5f;
    [Data] AutomationAnimation automationAnimationPrefab;
    [Data] GenericAreaPanel? bridgeAreaPanel;

    /// <summary>The automated generators that have been collected since the stage began.</summary>
    readonly Dictionary<string, Transform> automatedGeneratorAnchors = [];
    AutomationAnimation? automationAnimation;
    string lastGeneratorAnimated = "";
    double nextVisit;
    ActionListeners? listeners;
    ICostumeService? _costumeService;

    public AutomationAnimation? Visitor => automationAnimation;
    bool canAnimate => Clock.Now >= nextVisit;

    protected override void Initialise()
    {
        base.Initialise();
        automationAnimation = Clone(automationAnimationPrefab, Object);
        ResetAutomation();
        bridgeAreaPanel?.SetBrannickAutomationTransform(automationAnimation.Transform);
    }

    public void Inject(IResolver resolver)
    {
        _costumeService = resolver.Resolve<ICostumeService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<StageInitializedAction>(OnStageInitialized);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        automationAnimation = null;
        base.Deinitialise();
    }

    void OnStageInitialized(StageInitializedAction action)
    {
        if (automationAnimation == null) return;
        automationAnimation.ResetAutomation();
        // Left in a room, the visitor would be copied with it when the new stage needs more rooms.
        automationAnimation.Object.SetParent(Object, keepWorld: false);
        ResetAutomation();
    }

    void ResetAutomation()
    {
        lastGeneratorAnimated = "";
        automatedGeneratorAnchors.Clear();
        nextVisit = Clock.Now + animationOffsetTime;
    }

    public void AddAutomatedGenerator(string generatorID, Transform anchor)
    {
        if (automationAnimation == null) return;
        automatedGeneratorAnchors.TryAdd(generatorID, anchor);
        VisitIfDue();
    }

    protected override void HandleFrame() => VisitIfDue();

    void VisitIfDue()
    {
        if (!canAnimate || automatedGeneratorAnchors.Count == 0) return;
        string[] choice = [.. automatedGeneratorAnchors.Keys.Where(id => id != lastGeneratorAnimated || automatedGeneratorAnchors.Count == 1)];
        lastGeneratorAnimated = choice[RandomSource.Range(0, choice.Length)];
        nextVisit = Clock.Now + animationOffsetTime + minimumAnimationTime;
        if (_costumeService is not null) automationAnimation!.Dress(_costumeService);
        automationAnimation!.PlayAnimation(automatedGeneratorAnchors[lastGeneratorAnimated]);
    }
}
