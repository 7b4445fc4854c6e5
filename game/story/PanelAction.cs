/*
 * Carries what a panel did to the conditions that listen for it, and can be emptied by
 * ResetAction.
 */
namespace Nerith;

/// <summary>Something happened to a panel.</summary>
public class PanelAction : BaseAction
{
    public IPanel? PanelReference { get; set; }
    public string PanelActionId { get; set; } = "";
    /// <summary>
    /// The runtime class, not a base class; without a panel it is empty, which IsWanted refuses.
    /// </summary>
    public string PanelTypeName => PanelReference?.GetType().Name ?? "";

    public override void ResetAction()
    {
        PanelReference = null;
        PanelActionId = "";
    }
}

public class GenericDialoguePanelAction : PanelAction
{
    public string ExplainerId { get; set; } = "";

    public override void ResetAction()
    {
        ExplainerId = "";
        base.ResetAction();
    }
}
