namespace Vantor.Framework;

/// <summary>The framework's installer, step by step, so that a game can add to each.</summary>
public interface IVnInstaller : IInstaller
{
    void BindLogger(IContainer container);
    void BindLoadPhases(IContainer container);
    void BindServices(IContainer container);
    void BindActions(IContainer container);
    void InitializeServices(IContainer container);
    void CleanupServices(IContainer container);
    void UnbindLoadPhases(IContainer container);
    void UnbindServices(IContainer container);
    void UnbindActions(IContainer container);
}

public interface IVnMonoInstaller : IVnInstaller
{
    /// <summary>Reads the save for the next install, and gives the path of a file that can't be read, if there is one.</summary>
    string? OpenSave();
}
