using Bellhaven.EffectControlSystem;
using Engine.Core;

namespace Nerith;

/// <summary>Gives the panel on its object a sound as it opens and as it closes.</summary>
/// <remarks>It goes by the manager's word: panels are also switched on while they are filled, unseen.</remarks>
public class PanelSounds : Component
{
    public EffectItem shown = new(), hidden = new();

    bool isOpen;

    protected override void HandleWake()
    {
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
    }

    protected override void HandleDestroy()
    {
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
    }

    void OnPanelShown(IPanel panel) => Follow(panel, true, shown);
    void OnPanelHidden(IPanel panel) => Follow(panel, false, hidden);

    /// <summary>A panel that only comes back into sight was open all along.</summary>
    void Follow(IPanel panel, bool open, EffectItem sound)
    {
        if (open == isOpen || !ReferenceEquals((panel as Component)?.Object, Object)) return;
        isOpen = open;
        PanelManager.Instance?.StartEffect(sound);
    }
}
