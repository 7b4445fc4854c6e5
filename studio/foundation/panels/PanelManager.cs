using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Bellhaven;

/// <summary>Owns every panel below it: which are open, which wait, which one Escape reaches, and whether time stands still.</summary>
/// <remarks>While a content loads, panels wait to be shown, and listeners wait to hear of panels shown and hidden.</remarks>
public partial class PanelManager : Singleton<PanelManager>, IInjectable
{
    /// <summary>Real seconds in which a second press of Escape is still meant for what the first has closed.</summary>
    const double DoublePress = 0.5;

    [Data] IStandardInterface? nerithCanvasUI;
    [Data] PanelNotFoundPanel? panelNotFoundPanel;

    Dictionary<Type, IPanel>? loadedPanels;
    IActionService? _actionService;
    ActionListeners? listeners;
    bool currentlyLoading;
    double cancelledAt = double.NegativeInfinity;
    readonly Queue<IPanel> panelsToHide = new();
    readonly Queue<IPanel> panelsToShow = new();
    EffectController? effectController;
    bool hasEffectController;

    /// <summary>A panel came onto the stack, or back into sight.</summary>
    public static event Action<IPanel>? onPanelShown;
    /// <summary>A panel left the stack.</summary>
    public static event Action<IPanel>? onPanelHidden;
    public event Action<IPanel>? onPanelQueued;

    public EffectController? EffectController { get { GetEffectController(); return effectController; } }

    protected override void Register()
    {
        base.Register();
        if (ReferenceEquals(Instance, this)) LoadAllPanels();
    }

    protected override void Initialise()
    {
        base.Initialise();
        GetEffectController();
    }

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        currentlyLoading = true;
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<AdvanceStageStateAction>(OnAdvanceStage)
            .On<PreClearContentAction>(OnPreClearContent)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
        effectController = null;
        hasEffectController = false;
        // The next scene must not begin with a clock that a panel stopped.
        if (!IsAdShown) Clock.Scale = 1;
    }

    protected override void HandleFrame()
    {
        if (Input.CancelPressed) HandleCancel();
        FreeMainDisplay();
    }

    void HandleCancel()
    {
        var isDoublePress = Clock.RealNow - cancelledAt < DoublePress;
        cancelledAt = Clock.RealNow;
        if (GetActivePanel() is { } top)
        {
            if (top is not Component panel || Pointer.MayLeave(panel.Object)) top.OnBackPressed();
        }
        else if (!isDoublePress) AskBeforeQuitting();
    }

    public void AskBeforeQuitting() => loadedPanels?.Values.OfType<IQuitPanel>().FirstOrDefault()?.Show(PanelBackButtonAction.Close);

    /// <summary>Every panel can be found by its class and by the classes it extends; of several, the first in the scene.</summary>
    public void LoadAllPanels()
    {
        loadedPanels = [];
        foreach (var panel in InChildren<IPanel>(inactive: true))
        {
            panel.LoadPanel();
            for (var type = panel.GetType(); type != typeof(object); type = type.BaseType!)
                if (!type.IsGenericType) loadedPanels.TryAdd(type, panel);
        }
    }

    /// <summary>Whether a panel is leading the player by the hand.</summary>
    public bool IsGuiding => loadedPanels?.Values.Any(panel => panel is IGuidingPanel { IsDisplayingFtueCutscene: true }) == true;

    public T? GetPanel<T>() where T : class, IPanel
    {
        if (loadedPanels is not null) return (T?)loadedPanels.GetValueOrDefault(typeof(T));
        ShowPanelNotFound(typeof(T).Name);
        return null;
    }

    /// <param name="clearActive">Hides all other panels.</param>
    public void ShowPanel<T>(bool clearActive) where T : class, IPanel
    {
        if (GetPanel<T>() is not { } panel)
        {
            NerithLog.LogError($"Trying to show a panel ({typeof(T).Name}) that doesn't exist.");
            return;
        }
        if (clearActive) ClearPanels(panel);
        panel.Show(PanelBackButtonAction.Close);
    }

    public void ShowPanel<T>(Action hideAction, bool clearActive) where T : class, IPanel
    {
        if (GetPanel<T>() is not { } panel) return;
        if (clearActive) ClearPanels(panel);
        panel.Show(hideAction, PanelBackButtonAction.Close);
    }

    /// <param name="delay">Seconds of game time.</param>
    public void ShowPanelDelayed<T>(float delay) where T : class, IPanel
    {
        if (GetPanel<T>() is { } panel) StartRoutine(ShowLater());

        IEnumerator ShowLater()
        {
            yield return Wait.Seconds(delay);
            panel.Show(PanelBackButtonAction.Close);
        }
    }

    public void HidePanel<T>() where T : class, IPanel => GetPanel<T>()?.Hide();
    public void ClosePanel<T>() where T : class, IPanel => GetPanel<T>()?.Close();

    public void ShowPanelNotFound(string panelName)
    {
        if (panelNotFoundPanel == null) NerithLog.LogError($"Unable to display Panel: {panelName}");
        else panelNotFoundPanel.Show(panelName);
    }

    /// <summary>The header, the footer and the goals.</summary>
    public void SetStandardUIContentVisiblity(bool show)
    {
        if (!nerithCanvasUI.IsAlive()) return;
        if (show) nerithCanvasUI.ShowCanvasGroup(1, true);
        else nerithCanvasUI.HideCanvasGroup();
    }

    void GetEffectController()
    {
        if (hasEffectController) return;
        effectController = Get<EffectController>();
        hasEffectController = effectController != null;
        if (!hasEffectController) NerithLog.LogError("Unable to get EffectController on PanelManager. Will reattempt on access.");
    }

    public void StartEffect(EffectItem? effectItem)
    {
        if (effectItem is not null && hasEffectController) effectController!.StartEffect(effectItem);
    }

    public void StopEffect(EffectItem? effectItem)
    {
        if (effectItem is not null && hasEffectController) effectController!.StopEffects(effectItem);
    }

    void OnAdvanceStage(AdvanceStageStateAction action) => currentlyLoading = true;

    void OnPreClearContent(PreClearContentAction action)
    {
        currentlyLoading = true;
        // The main game keeps its panels for the time after the event.
        if (action.content.staticDataId == NerithIdManager.MainGameContentId) return;
        panelDisplayQueue.Clear();
        CloseAllPanels();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        while (onPanelHidden is not null && panelsToHide.TryDequeue(out var panel)) onPanelHidden.Raise(panel);
        while (onPanelShown is not null && panelsToShow.TryDequeue(out var panel)) onPanelShown.Raise(panel);
        currentlyLoading = false;
        DisplayNextHighestPriorityPanelInQueue();
    }

    void Tell(Action<IPanel>? listeners, IPanel panel, Queue<IPanel> held)
    {
        if (listeners is null) return;
        if (currentlyLoading) held.Enqueue(panel);
        else listeners.Raise(panel);
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        onPanelShown = onPanelHidden = null;
        IsAdShown = false;
    }
}
