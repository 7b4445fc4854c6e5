namespace Vantor.Framework;

/// <summary>A step of a load. The same object serves every load: <see cref="Cleanup"/> drops what one run gave it.</summary>
public interface ILoadPhase : IAsyncLoadable, IInjectable
{
    void Cleanup();
}

public interface IInitializeUserLoadPhase : ILoadPhase;

public interface IGlobalDataLoadPhase : ILoadPhase
{
    void Initialize(Func<IStaticData[]> staticDataRetrievalFunc);
}

public interface ILoadGlobalDataLoadPhase : IGlobalDataLoadPhase;

public interface IClearGlobalDataLoadPhase : IGlobalDataLoadPhase;

public interface IContentDataLoadPhase : ILoadPhase
{
    void Initialize(Func<string, IStaticData[]> staticDataRetrievalFunc);
}

public interface ILoadContentDataLoadPhase : IContentDataLoadPhase;

public interface IClearContentDataLoadPhase : IContentDataLoadPhase;

public interface ISetContentIdLoadPhase : ILoadPhase
{
    void Initialize(string contentIdToLoad, string mainGameContentId);
}

public interface IProcessEventsSavedDataLoadPhase : ILoadPhase;

public interface ILoadContentLoadPhase : ILoadPhase
{
    IContent? content { get; }
}

public interface IClearContentLoadPhase : ILoadPhase;

public interface IClearContentIdLoadPhase : ILoadPhase;

public interface IAdvanceStageLoadPhase : ILoadPhase
{
    void Initialize(IContent content);
    /// <summary>For the next run only: the stage entity is not loaded anew.</summary>
    void SetOnlyAdvanceIdTrue();
}
