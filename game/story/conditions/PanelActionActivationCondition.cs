/*
 * Compares panel actions with a wanted panel class and a wanted action id, and fires when both
 * match. Subscribe leads each PanelAction to OnPanelAction, which asks PanelActionVerified;
 * subclasses add or replace tests by overriding these steps. The plain condition at the end uses
 * the two tests as they are.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when a panel of exactly one class has told of one thing. These records are made by code: no file holds them.</summary>
[Unused]
public abstract class BasePanelActionActivationCondition<T>(string staticDataId) : BasePlotPointActivationCondition<T>(staticDataId)
    where T : BasePanelActionActivationConditionData
{
    public override void Subscribe() => Listen<PanelAction>(OnPanelAction);

    protected virtual bool PanelActionVerified(PanelAction panelAction) => PanelTypeVerified(panelAction) && PanelActionIdVerified(panelAction);

    /// <summary>
    /// Names are compared, not types, so a panel derived from the wanted class does not match.
    /// </summary>
    protected virtual bool PanelTypeVerified(PanelAction panelAction) =>
        IsWanted(_plotPointActivationConditionData?.PanelTypeName, panelAction.PanelTypeName);

    protected virtual bool PanelActionIdVerified(PanelAction panelAction) =>
        IsWanted(_plotPointActivationConditionData?.PanelActionId, panelAction.PanelActionId);

    /// <summary>
    /// The condition fires from here only, so an override must call FireConditionMet itself.
    /// </summary>
    protected virtual void OnPanelAction(PanelAction panelAction)
    {
        if (PanelActionVerified(panelAction)) FireConditionMet();
    }

    /// <summary>
    /// An unset wish matches nothing, even if the action's text is empty too: "" with "" gives
    /// false, "Open" with "Open" gives true.
    /// </summary>
    protected static bool IsWanted(string? wanted, string? told) => !string.IsNullOrEmpty(wanted) && wanted == told;
}

[Unused]
public abstract class BasePanelActionActivationConditionData(string id, string panelTypeName, string panelActionId)
    : BasePlotPointActivationConditionData(id)
{
    [Data] string _panelTypeName = panelTypeName, _panelActionId = panelActionId;

    /// <summary>The panel's type without its namespace.</summary>
    public virtual string PanelTypeName => _panelTypeName;
    /// <summary>
    /// Compared in full with the PanelActionId of the action.
    /// </summary>
    public virtual string PanelActionId => _panelActionId;
}

[Unused]
public class PanelActionActivationCondition(string staticDataId) : BasePanelActionActivationCondition<PanelActionActivationConditionData>(staticDataId);

[Unused]
public class PanelActionActivationConditionData(string id, string panelTypeName, string panelActionId)
    : BasePanelActionActivationConditionData(id, panelTypeName, panelActionId)
{
    public PanelActionActivationConditionData(PanelActionActivationConditionData source) : this(source.id, source.PanelTypeName, source.PanelActionId) { }

    public override IPlotPointActivationCondition CreateCondition() => new PanelActionActivationCondition(_id);
}
