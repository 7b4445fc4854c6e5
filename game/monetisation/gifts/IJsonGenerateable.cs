namespace Nerith;

/// <summary>A record that was read from the backend's JSON, or the reason why it could not be.</summary>
public interface IJsonGenerateable
{
    bool ValidData { get; }
    string? DataGenerationErrorMessage { get; }
    string? QvNetID { get; }
    void MarkDataInvalid(string? error);
}
