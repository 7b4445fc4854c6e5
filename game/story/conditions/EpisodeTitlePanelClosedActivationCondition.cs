/*
 * Ties a story condition to EpisodeTitlePanelDisplayedAction. The condition adds no test of its
 * own and leaves the decision to its base class, so the data record needs nothing but an id, which
 * CreateCondition hands to the new condition.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when the title card was closed, now or before this load.</summary>
public class EpisodeTitlePanelClosedActivationCondition(string staticDataId)
    : ActionActivationCondition<EpisodeTitlePanelClosedActivationConditionData, EpisodeTitlePanelDisplayedAction>(staticDataId);

public class EpisodeTitlePanelClosedActivationConditionData : BasePlotPointActivationConditionData
{
    public EpisodeTitlePanelClosedActivationConditionData() { }
    /// <summary>
    /// The id is the only thing this class has to copy.
    /// </summary>
    public EpisodeTitlePanelClosedActivationConditionData(EpisodeTitlePanelClosedActivationConditionData source) : base(source._id) { }
    public EpisodeTitlePanelClosedActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new EpisodeTitlePanelClosedActivationCondition(id);
}

public class EpisodeTitlePanelClosedActivationConditionDataAsset
    : PlotPointActivationConditionDataAsset<EpisodeTitlePanelClosedActivationConditionData>;
