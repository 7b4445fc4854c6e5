/*
 * Carries an exception and a copy of the facts through CrashReportClient's hooks.
 */
namespace Platform;

public sealed record CrashReport(Exception Exception, Dictionary<string, string> Attributes);
