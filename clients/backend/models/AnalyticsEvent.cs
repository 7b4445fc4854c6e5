/*
 * Carries one event; QvNetAnalytics fills Name and Data and leaves Hash null.
 */
namespace QvNet.Models;

public class AnalyticsEvent
{
    public string? Name { get; set; }
    public string? Data { get; set; }
    public string? Hash { get; set; }
}
