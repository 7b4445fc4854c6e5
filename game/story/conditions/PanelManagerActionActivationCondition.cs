/*
 * Extends the panel condition to actions sent by a panel manager. The inherited subscription to
 * PanelAction brings both kinds; PanelActionVerified then sends manager actions through tests of
 * their own and leaves the others to the base class.
 */
namespace Nerith;

/// <summary>Also met by actions of the panel manager, which need not name a panel and are heard as panel actions too.</summary>
[Unused]
public abstract class BasePanelManagerActionActivationCondition<T>(string staticDataId) : BasePanelActionActivationCondition<T>(staticDataId)
    where T : BasePanelManagerActionActivationConditionData
{
    protected override bool PanelActionVerified(PanelAction panelAction) =>
        panelAction is PanelManagerAction ofManager ? PanelManagerActionVerified(ofManager) : base.PanelActionVerified(panelAction);

    /// <summary>
    /// The action decides whether its panel counts. With ValidatePanel false, a wanted action id is
    /// enough and the panel's class is not looked at; with true, the class must match as well.
    /// </summary>
    protected virtual bool PanelManagerActionVerified(PanelManagerAction action) =>
        PanelManagerVerified(action) && (!action.ValidatePanel || PanelTypeVerified(action)) && PanelActionIdVerified(action);

    /// <summary>
    /// An action that names no manager is refused, whatever its ids say.
    /// </summary>
    protected virtual bool PanelManagerVerified(PanelManagerAction action) => action.PanelManagerReference != null;
}

[Unused]
public abstract class BasePanelManagerActionActivationConditionData(string id, string panelTypeName, string panelActionId)
    : BasePanelActionActivationConditionData(id, panelTypeName, panelActionId);

[Unused]
public class PanelManagerActionActivationCondition(string staticDataId)
    : BasePanelManagerActionActivationCondition<PanelManagerActionActivationConditionData>(staticDataId);

[Unused]
public class PanelManagerActionActivationConditionData(string id, string panelTypeName, string panelActionId)
    : BasePanelManagerActionActivationConditionData(id, panelTypeName, panelActionId)
{
    /// <summary>
    /// Reads through the virtual properties, so the copy takes what an overriding source reports.
    /// </summary>
    public PanelManagerActionActivationConditionData(PanelManagerActionActivationConditionData source)
        : this(source.id, source.PanelTypeName, source.PanelActionId) { }

    public override IPlotPointActivationCondition CreateCondition() => new PanelManagerActionActivationCondition(_id);
}
