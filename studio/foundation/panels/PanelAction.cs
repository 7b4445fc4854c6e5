namespace Nerith;

/// <summary>Something happened to a panel.</summary>
public class PanelAction : BaseAction
{
    public IPanel? PanelReference { get; set; }
    public string PanelActionId { get; set; } = "";
    public string PanelTypeName => PanelReference?.GetType().Name ?? "";

    public override void ResetAction()
    {
        PanelReference = null;
        PanelActionId = "";
    }
}

public class PanelManagerAction : PanelAction
{
    public PanelManagerAction() => _typesToDispatchAs = [typeof(PanelManagerAction), typeof(PanelAction)];

    public PanelManager? PanelManagerReference { get; set; }
    /// <summary>Lets the action count only for triggers that name its panel.</summary>
    public bool ValidatePanel { get; set; }

    public override void ResetAction()
    {
        PanelManagerReference = null;
        ValidatePanel = false;
        base.ResetAction();
    }
}

/// <summary>Told under its own class alone: listeners for a <see cref="PanelAction"/> do not hear it.</summary>
public class GenericDialoguePanelAction : PanelAction
{
    public string ExplainerId { get; set; } = "";

    public override void ResetAction()
    {
        ExplainerId = "";
        base.ResetAction();
    }
}
