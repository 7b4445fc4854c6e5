namespace Nerith;

/// <summary>A report is about to go to the sinks; listeners may add to it. Made anew for each, as one report may cause another.</summary>
public class AnalyticsAppendAction : BaseAction
{
    public Dictionary<string, object?>? AnalyticsTable { get; set; }

    public override void ResetAction() => AnalyticsTable = null;
}
