namespace Nerith;

/// <summary>Knows whether a live event is being played, and its theme.</summary>
public class EventManager : Singleton<EventManager>, IInjectable
{
    IActionService? _actionService;
    IEntityResolver _entityResolver;
    IContent? _content;
    IEventSettings? _eventSettings;

    public static bool IsInEvent => Exists && Instance!._content is IEventContent && Instance._eventSettings is not null;

    /// <summary>Those of the running event, whether or not it is being played.</summary>
    public static IEventSettings? EventSettings => Exists ? Instance!._eventSettings : null;

    /// <summary>Empty outside an event.</summary>
    public static string EventThemeID => Exists ? Instance!._eventSettings?.eventSettingsData.eventThemeId ?? "" : "";

    /// <summary>From the instance id of each event's settings to its theme; null without the manager.</summary>
    public static Dictionary<string, string>? EventThemeIdDictionary =>
        Instance?._entityResolver?.ResolveAll<IEventSettings>().ToDictionary(settings => settings.instanceId, settings => settings.eventSettingsData.eventThemeId);

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService.Subscribe<ContentInitializedAction>(OnContentInitialized);
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        _eventSettings = Array.Find(_entityResolver.ResolveAll<IEventSettings>(), settings => settings.isActive);
    }

    protected override void Deinitialise()
    {
        _actionService?.Unsubscribe<ContentInitializedAction>(OnContentInitialized);
        base.Deinitialise();
    }
}
