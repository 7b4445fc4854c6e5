namespace Nerith;

/// <summary>Keeps something whose stored form has changed with a version.</summary>
public interface IPatchable
{
    /// <summary>Hands its change to <see cref="PatchingManager.Patch"/>.</summary>
    void TryPatch();
}
