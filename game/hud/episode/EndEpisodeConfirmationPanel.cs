/*
 * Sends its not-now button through the panel's ordinary close handler, and turns the black tint on
 * if StorySequencePanel is displaying an Ftue cutscene as the question opens.
 */
namespace Nerith;

/// <summary>Asks before a chapter ends.</summary>
public class EndEpisodeConfirmationPanel : Panel
{
    public PushButton notNowButton;

    protected override void Initialise()
    {
        base.Initialise();
        notNowButton.onClickActions.Add(HandleCloseButton);
    }

    protected override void OnShow()
    {
        if (PanelManager.Instance!.GetPanel<StorySequencePanel>() is { IsDisplayingFtueCutscene: true }) EnableBlackTint(true);
        base.OnShow();
    }
}
