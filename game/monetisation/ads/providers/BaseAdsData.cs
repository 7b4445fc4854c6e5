/*
 * Holds the authored on-off switch that initialisers, providers and audio share; the module base
 * adds empty hooks for analytics and pauses.
 */
using Engine.Core;

namespace Bellhaven;

public abstract class BaseAdsData : IAdsData
{
    [Data] bool isEnabled = true;

    public abstract string Id { get; }
    public virtual bool IsEnabled { get => isEnabled; set => isEnabled = value; }

    public virtual void SetEnabled(bool enabled) => IsEnabled = enabled;
}

public abstract class BaseAdsModuleData : BaseAdsData
{
    public virtual void ReportAdAnalytics(string analyticsEventName, string placementId) { }
    public virtual void HandlePause(bool isPaused) { }
}
