/*
 * Meets a story condition when an automation panel is opened for one of the listed generators. The
 * asset holds the data record, CreateCondition makes a condition from the record's id, and IsMet
 * compares each action with the record.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when the panel that entrusts one of these rooms was opened.</summary>
[Unused]
public class AutomationPanelOpenedActivationCondition(string staticDataId)
    : ActionActivationCondition<AutomationPanelOpenedActivationConditionData, AutomationPanelOpenedStateAction>(staticDataId)
{
    /// <summary>
    /// One match is enough: with a and b listed, an action for b meets it. An empty list, which is
    /// the default, matches nothing.
    /// </summary>
    protected override bool IsMet(AutomationPanelOpenedStateAction action, AutomationPanelOpenedActivationConditionData data) =>
        data.GeneratorIdsToOpen.Contains(action.GeneratorId);
}

[Unused]
public class AutomationPanelOpenedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGeneratorData))] string[] generatorIdsToOpen = [];

    public AutomationPanelOpenedActivationConditionData() { }
    /// <summary>
    /// The copy shares the source's array, so a changed element shows in both.
    /// </summary>
    public AutomationPanelOpenedActivationConditionData(AutomationPanelOpenedActivationConditionData source)
        : this(source._id, source.generatorIdsToOpen) { }
    public AutomationPanelOpenedActivationConditionData(string id, string[] generatorIdsToOpen) : base(id) =>
        this.generatorIdsToOpen = generatorIdsToOpen;

    public virtual string[] GeneratorIdsToOpen => generatorIdsToOpen;
    public override IPlotPointActivationCondition CreateCondition() => new AutomationPanelOpenedActivationCondition(id);
}

[Unused]
public class AutomationPanelOpenedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AutomationPanelOpenedActivationConditionData>;
