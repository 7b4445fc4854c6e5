using System.Text.Json.Nodes;
using Platform;

namespace Tests;

/// <summary>The reports of one name that have arrived, oldest first, each as the values of some of its fields.</summary>
static class Reported
{
    /// <summary>Seconds of play after which the publisher has what was reported: its client looks for a connection first, and waits.</summary>
    public const int UploadTime = 20;

    public static string[] AtPublisher(string name, params string[] fields) =>
        [.. PublisherReceiver.Current.Events.Where(sent => sent["event"] == name).Select(sent => string.Join(' ', fields.Select(field => sent[field])))];

    public static string[] AtBackend(string name, params string[] fields) =>
        [.. Tables(name).Select(table => string.Join(' ', fields.Select(field => $"{table[field]}")))];

    /// <summary>The data of each report, as the backend has it.</summary>
    public static JsonNode[] Tables(string name) =>
    [
        .. LocalBackend.Current.Reported.Select(report => JsonNode.Parse(report)!).Where(report => $"{report["Name"]}" == name)
            .Select(report => JsonNode.Parse($"{report["Data"]}")!["data"]!),
    ];
}
