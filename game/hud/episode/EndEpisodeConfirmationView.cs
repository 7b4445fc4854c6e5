/*
 * Remembers the content that was last initialised, and on each enabling writes its chapter number
 * and loads its stage into the tapping game. The confirm button begins the ascension on that same
 * content, unless AscensionWatch already knows of one. Before any content has come, no game is
 * loaded and the button does nothing.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Names the chapter that is done, and begins its end.</summary>
public class EndEpisodeConfirmationView : NerithCanvasView
{
    [Data] LocalisedText endEpisodeText;
    [Data] PushButton confirmAscensionButton;
    [Data] MiniGameView tappingGame;

    IContent? _content;
    ActionListeners? listeners;

    /// <summary>
    /// The index counts from 0 and the number shown from 1: index 2 gives 3, and no content gives
    /// 1.
    /// </summary>
    public int GetStageNumber() => (_content?.currentStageIndex ?? 0) + 1;

    protected override void OnInject(IResolver resolver)
    {
        // A second injection must not leave the earlier listeners running beside the new ones.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentInitializedAction>(action => _content = action.content);
    }

    protected override void Initialise()
    {
        base.Initialise();
        confirmAscensionButton.onClickActions.Add(HandleAscendButtonClick);
    }

    protected override void Deinitialise()
    {
        if (confirmAscensionButton != null) confirmAscensionButton.onClickActions.Remove(HandleAscendButtonClick);
        listeners?.Stop();
        base.Deinitialise();
    }

    protected override void HandleEnable()
    {
        Utils.Translation.SetLocalizeParameter(endEpisodeText, endEpisodeText.Get<TermParameters>()!, "EPISODE_NUMBER", GetStageNumber().ToString());
        if (_content?.currentStage is { } stage) tappingGame.Load(stage.stageData);
    }

    protected override void HandleFrame() => tappingGame.ExpectArt();

    void HandleAscendButtonClick()
    {
        // The tapping game closes the question once its stage can stand: nothing shows between the two.
        if (!AscensionWatch.Begun) _content?.BeginAscension();
    }
}
