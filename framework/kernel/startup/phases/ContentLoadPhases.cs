/*
 * Creates the entity of the current content, unloads it, or advances its stage. Loading and
 * clearing both start from contentInstanceId in the saved data, so that id must not change between
 * them, or another content is looked up. AdvanceStageLoadPhase works instead on the content given
 * to Initialize.
 */
namespace Vantor.Implementation;

public class LoadContentLoadPhase : LoadPhase, ILoadContentLoadPhase
{
    IContent? _content;
    IUserSavedData _userSavedData;
    IEntityLoaderService _entityLoaderService;
    IEventService _eventService;

    /// <summary>
    /// Null before the first load and again after Cleanup, so the result has to be read in between.
    /// </summary>
    public virtual IContent? content => _content;

    public override void Inject(IResolver resolver)
    {
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _eventService = resolver.Resolve<IEventService>();
    }

    public override void Cleanup() => _content = null;

    protected override void Run()
    {
        var instanceId = _userSavedData.contentInstanceId;
        // The first id finds the authored record and the second names the entity made from it.
        // They differ for an event and are the same otherwise.
        _content = _entityLoaderService.LoadEntity<IContent, IContentData>(_eventService.GetEventContentId(instanceId) ?? instanceId, instanceId);
    }
}

public class ClearContentLoadPhase : LoadPhase, IClearContentLoadPhase
{
    IActionService _actionService;
    IEntityLoaderService _entityLoaderService;
    IEntityResolver _entityResolver;
    IUserSavedData _userSavedData;

    public override void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override void Run()
    {
        var content = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId);
        // Sent while the content is still loaded, so listeners can use it; ClearContentAction
        // follows once it is unloaded. Both are sent even if no content was found, and then carry
        // null.
        Announce<PreClearContentAction>(content);
        if (content is not null) _entityLoaderService.UnloadEntity(content);
        Announce<ClearContentAction>(content);
    }

    void Announce<T>(IContent? content) where T : ContentAction
    {
        var action = _actionService.Get<T>();
        // Set on every use, even to null, because a pooled action could still hold the content of
        // an earlier one.
        action.content = content!;
        _actionService.Dispatch(action);
    }
}

public class AdvanceStageLoadPhase : LoadPhase, IAdvanceStageLoadPhase
{
    IContent? _content;
    bool onlyAdvanceId;

    public virtual void Initialize(IContent content) => _content = content;
    public virtual void SetOnlyAdvanceIdTrue() => onlyAdvanceId = true;
    public override void Cleanup() => _content = null;

    protected override void Run()
    {
        // The flag counts for one run and is reset before the stage advances: after one
        // SetOnlyAdvanceIdTrue the first load passes true, the next false.
        var onlyId = onlyAdvanceId;
        onlyAdvanceId = false;
        _content?.AdvanceStage(onlyId);
    }
}
