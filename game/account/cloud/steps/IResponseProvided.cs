namespace Nerith;

/// <summary>A step that is started, and reports one result: at once or frames later.</summary>
public interface IResponseProvided<T> where T : struct, Enum
{
    Action<T>? Complete { get; set; }
    void StartResponse();
}
