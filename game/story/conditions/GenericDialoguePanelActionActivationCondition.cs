/*
 * Narrows a panel condition to one explanation. Subscribe listens for GenericDialoguePanelAction,
 * the inherited OnPanelAction asks PanelActionVerified, and the condition fires only if explainer
 * id, panel type and panel action id all match.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Met when the player has read a certain explanation.</summary>
[Unused]
public class GenericDialoguePanelActionActivationCondition(string staticDataId)
    : BasePanelActionActivationCondition<GenericDialoguePanelActionActivationConditionData>(staticDataId)
{
    /// <summary>
    /// Takes the place of the base's subscription to PanelAction, since the base method is not
    /// called.
    /// </summary>
    public override void Subscribe() => Listen<GenericDialoguePanelAction>(OnPanelAction);

    protected override bool PanelActionVerified(PanelAction panelAction) => ExplainerIdVerified(panelAction) && base.PanelActionVerified(panelAction);

    /// <summary>
    /// An action of another class yields null here, and an empty wanted id is refused by IsWanted,
    /// so neither can match.
    /// </summary>
    protected virtual bool ExplainerIdVerified(PanelAction panelAction) =>
        IsWanted(_plotPointActivationConditionData?.ExplainerID, (panelAction as GenericDialoguePanelAction)?.ExplainerId);
}

[Unused]
public class GenericDialoguePanelActionActivationConditionData(string id, string panelTypeName, string panelActionId, string explainerID)
    : BasePanelActionActivationConditionData(id, panelTypeName, panelActionId)
{
    [Data] string _explainerID = explainerID;

    public GenericDialoguePanelActionActivationConditionData(GenericDialoguePanelActionActivationConditionData source)
        : this(source.id, source.PanelTypeName, source.PanelActionId, source._explainerID) { }

    public virtual string ExplainerID => _explainerID;
    public override IPlotPointActivationCondition CreateCondition() => new GenericDialoguePanelActionActivationCondition(_id);
}
