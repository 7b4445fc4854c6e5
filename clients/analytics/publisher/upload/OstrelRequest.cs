/*
 * Sends one table to the publisher as a signed form. The Send coroutine has FormatData and Encode
 * run on a worker, posts the result, then looks once a frame until the reply or the deadline
 * comes, and hands the outcome to onResponseCallback together with the table. Because the worker
 * reads that table, it must not be changed while the body is being written.
 */
using System.Collections;
using Corvelle.Core;
using Engine.Core;

namespace Corvelle.Services.Ostrel;

/// <summary>An upload: a table, signed and posted as a form.</summary>
public class OstrelRequest(string url, Dictionary<string, object?> eventData)
{
    public delegate void OstrelResponseHandler(string responseText, WebRequestStatus status, Dictionary<string, object?> data, string? error);

    readonly string _url = url;
    readonly Dictionary<string, object?> _eventData = eventData;

    /// <summary>Called once, whatever happens.</summary>
    public OstrelResponseHandler? onResponseCallback { get; set; }
    /// <summary>False only while the request is on its way.</summary>
    public bool isDone { get; private set; } = true;

    public IEnumerator Send()
    {
        isDone = false;
        var config = Ostrel.Instance.config!;
        // A hundred records take several milliseconds to write, sign and escape.
        var body = Workers.Run(() => FormatData(config.appSecret).Encode());
        while (!body.IsCompleted) yield return null;

        using var request = new EngineWebRequest(_url, "POST") { uploadHandler = body.GetAwaiter().GetResult(), downloadHandler = new() };
        request.SendEngineWebRequest();
        for (var deadline = Clock.RealNow + config.requestTimeOut; !request.Done && Clock.RealNow <= deadline;) yield return null;
        // Set before the callback, so that the handler already sees the request as done.
        isDone = true;
        if (request.Done) onResponseCallback?.Invoke(request.Text, request.GetResponseCategory(), _eventData, request.error);
        else onResponseCallback?.Invoke("", WebRequestStatus.Incomplete, _eventData, "Request Timed Out");
    }

    WebForm FormatData(string secret)
    {
        // Signing works on the texts that will travel, so true is signed as 1; the callback still
        // gets the typed values.
        var fields = QueryWriter.Flatten(_eventData);
        HMACAuthenticator.SignData(fields, secret);
        var form = new WebForm();
        foreach (var (name, text) in fields) form.AddField(name, (string)text!);
        return form;
    }
}
