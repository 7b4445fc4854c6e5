/*
 * Fills a dropdown with content ids once VantorInitializedAction arrives, and on a click hands the
 * chosen text back to IStartup as the id to switch to.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Goes to another content, or to one run of an event.</summary>
public class CanvasDebugContentTool : CanvasDebugTool
{
    [Data] protected Dropdown _dropdown;
    protected IStartup _startup;
    protected IEventService _eventService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _startup = resolver.Resolve<IStartup>();
        _eventService = resolver.Resolve<IEventService>();
        // base.Inject has to run first, since it makes the _listeners used here.
        _listeners.On<VantorInitializedAction>(OnVantorInitialized);
    }

    protected virtual void OnVantorInitialized(VantorInitializedAction action) => _dropdown.SetOptions(ContentChoices);

    /// <summary>
    /// An id that has runs gives way to them: for "a" without runs and "b" with "b1" and "b2", the
    /// choices are "a", "b1", "b2".
    /// </summary>
    protected IEnumerable<string> ContentChoices =>
        _startup.contentIds.SelectMany(id => _eventService.GetUniqueEventContentIds(id) is { Length: > 0 } runs ? runs : [id]);

    protected override void HandleButtonClick()
    {
        var id = _dropdown.options[_dropdown.Value].text;
        _startup.SwitchContent(id);
        VantorLog.Log($"Debug: Switching to Content {id}");
    }
}
