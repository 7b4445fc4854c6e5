/*
 * Fires when the panel itself, read by reflection, reports the wanted explainer id. The inherited
 * tests of class and action id come first, and only then is LastExplainerId read, so the id is the
 * one the panel holds when the action arrives.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Asks the panel itself which explanation it showed. A panel that has no such property never meets the condition.</summary>
[Unused]
public class ReflectiveGenericDialoguePanelActionActivationCondition(string staticDataId)
    : BasePanelActionActivationCondition<ReflectiveGenericDialoguePanelActionActivationConditionData>(staticDataId)
{
    protected override void OnPanelAction(PanelAction panelAction)
    {
        if (!PanelActionVerified(panelAction)) return;
        // The reference can't be null here: without a panel the type name is empty and the test
        // above fails. Using nameof keeps the looked-up name in step with GenericDialoguePanel.
        var shown = panelAction.PanelReference!.GetType().GetProperty(nameof(GenericDialoguePanel.LastExplainerId))?.GetValue(panelAction.PanelReference);
        // A missing property, a null and a value that is no string all fail this pattern.
        if (shown is string id && id == _plotPointActivationConditionData!.ExplainerID) FireConditionMet();
    }
}

[Unused]
public class ReflectiveGenericDialoguePanelActionActivationConditionData(string id, string panelTypeName, string panelActionId, string explainerID)
    : BasePanelActionActivationConditionData(id, panelTypeName, panelActionId)
{
    [Data] string _explainerID = explainerID;

    public ReflectiveGenericDialoguePanelActionActivationConditionData(ReflectiveGenericDialoguePanelActionActivationConditionData source)
        : this(source.id, source.PanelTypeName, source.PanelActionId, source._explainerID) { }

    public virtual string ExplainerID => _explainerID;
    public override IPlotPointActivationCondition CreateCondition() => new ReflectiveGenericDialoguePanelActionActivationCondition(_id);
}
