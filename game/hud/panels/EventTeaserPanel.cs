/*
 * Shows a teaser once, when a load completes at the right stage. Inject starts listening only if
 * the seen flag is not set; the content arrives with one action and its stage is judged with a
 * later one. Closing the panel, or being past the stage, sets the flag and stops the listeners.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Tells once, in the third chapter, from when on there are outings.</summary>
public class EventTeaserPanel : Panel, IInjectable
{
    public const string SeenKey = "HasSeenEventTeaserPanel";
    const string UnlockTerm = "UI/EventTeaserPanel/Unlock";
    /// <summary>
    /// Stage indices count from 0, so 2 is the third stage, and the episode number shown to players
    /// is the index plus 1.
    /// </summary>
    const int StageIndexToShowFor = 2, UnlockEpisode = Utils.Constants.EVENT_STAGE_ACTIVATION_INDEX + 1;

    [Data] Label unlockText;

    IAnalyticsService _analyticsService;
    IContent? _content;
    ActionListeners? listeners;

    public void Inject(IResolver resolver)
    {
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        if (QvPlayerPrefs.GetBool(SeenKey)) return;
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => _content = action.content)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    protected override void Initialise()
    {
        base.Initialise();
        unlockText.Text = string.Format(QvTranslation.Get(UnlockTerm), UnlockEpisode);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // Index 3 or more counts as seen without a showing; 0 and 1 keep the listeners for a later
        // load. Without content both comparisons are false and nothing happens.
        if (_content?.currentStageIndex > StageIndexToShowFor) MarkSeen();
        else if (_content?.currentStageIndex == StageIndexToShowFor) Show(PanelBackButtonAction.Close);
    }

    protected override void OnHide()
    {
        _analyticsService.SendActionEvent(AnalyticsContext.SourceEventTeaserClosed, "true");
        MarkSeen();
        base.OnHide();
    }

    void MarkSeen()
    {
        QvPlayerPrefs.SetBool(SeenKey, true);
        listeners?.Stop();
    }
}
