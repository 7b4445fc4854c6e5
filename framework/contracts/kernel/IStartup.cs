namespace Vantor.Framework;

/// <summary>The object that loads the game and every later change of it.</summary>
public interface IStartup
{
    string mainGameContentId { get; }
    /// <summary>Every content that the game ships.</summary>
    List<string> contentIds { get; }
    void SwitchContent(string contentId);
    void SwitchStage();
    void ResetGame(bool resetUser);
}

public interface IAsyncLoadable
{
    void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete);
    void CancelLoad();
}

[Unused]
public interface IAsyncLoader : IAsyncLoadable;

public interface IPhaseLoader : IAsyncLoadable;
