using Engine.Drawing;

namespace Bellhaven;

/// <summary>How panels that lie on one another get along.</summary>
public enum PanelShowType
{
    /// <summary>Goes out of sight while another panel lies on it.</summary>
    Normal,
    /// <summary>Stays, whatever is shown or closed around it.</summary>
    AlwaysShow,
    /// <summary>Closes when another panel is shown.</summary>
    EnabledButHidden,
    /// <summary>Leaves those below it in sight, and time as it is.</summary>
    Modal,
}

/// <summary>Decides which panel comes first when several wait to be shown.</summary>
public enum DisplayPriority
{
    /// <summary>Never waits for others, nor others for it.</summary>
    IgnorePriority,
    Highest,
    High,
    Medium,
    Low,
    Lowest,
}

/// <summary>The answer to Escape while the panel is on top.</summary>
public enum PanelBackButtonAction { Close, Ignore, QuitGame }

/// <summary>A screen over the game, as the <see cref="PanelManager"/> handles it.</summary>
public interface IPanel
{
    PanelShowType ShowType { get; }
    DisplayPriority DisplayPriority { get; }
    /// <summary>When the panel named here is shown from the queue, this one is shown with it.</summary>
    IPanel? PanelCanOverlapAtSameTime { get; }
    /// <summary>Over the panel named here, this one opens without waiting.</summary>
    IPanel? PanelCanOverlapAtAnyTime { get; }
    bool PauseTime { get; set; }
    bool ContainsBlackTint { get; }
    /// <summary>Called once, when the manager finds the panel, which may not have woken yet.</summary>
    void LoadPanel();
    void Show(Action hideAction, PanelBackButtonAction backButtonAction);
    void Show(PanelBackButtonAction backButtonAction);
    void ShowFromQueue();
    /// <returns>Whether the panel waits now.</returns>
    bool Queue();
    void ShowIgnoreQueue();
    void Hide();
    void Close();
    /// <summary>The closing animation calls it at its end.</summary>
    void HideComplete();
    void OnBackPressed();
    void InstantShow();
    void InstantHide();
    string Name { get; }
    void SetBlackTintRenderTexture(RenderTexture? blackTintRenderTexture);
    void EnableBlackTint(bool enable);
    void SetPanelOffset(int offset);
}
