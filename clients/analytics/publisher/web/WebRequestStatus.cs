namespace Corvelle.Core;

/// <summary>The kind of an HTTP status.</summary>
public enum WebRequestStatus { Incomplete, SystemError, InformationalResponse, Success, Redirection, ClientError, ServerError, UnknownError }
