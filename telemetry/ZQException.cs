/*
 * Carries a failure of the telemetry to its caller, together with the error record that HttpUtils
 * could read from the server's reply.
 */
namespace ZQ;

/// <summary>What the telemetry throws; with the server's own words when it gave any.</summary>
public sealed class ZQException : Exception
{
    public ApiError? apiError { get; }

    public ZQException() { }
    public ZQException(string message) : base(message) { }
    public ZQException(string message, Exception inner) : base(message, inner) { }
    public ZQException(string message, Exception inner, ApiError? error) : base(message, inner) => apiError = error;
}

/// <summary>
/// The order counts: the JSON options have no converter for names, so a reply gives the number, 1
/// for Bad_Params.
/// </summary>
public enum ApiErrorCode { not_available, Bad_Params, Not_allowed, Invalid_State, Unexpected_Failure, UnsupportedClient }

public sealed class ApiError
{
    public ApiErrorCode errorCode;
    public string? errorMessage;
    public int httpCode;
}
