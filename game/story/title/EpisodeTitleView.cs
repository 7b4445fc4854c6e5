using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Fills the title card with the present stage, and fades it in.</summary>
public class EpisodeTitleView : NerithCanvasView
{
    const float FadeSeconds = 2;

    /// <summary>The title, and the sentence below it.</summary>
    [Data] LocalisedText episodeNumberLocalise, episodeNameLocalise;
    [Data] CanvasGroup?[] canvasGroups = [];
    /// <summary>The text's parent is hidden where there is nothing to count: on an outing, and after the last chapter.</summary>
    [Data] LocalisedText? chapterText;
    [Data] Image? picture;
    /// <summary>By stage id. Other stages keep the authored picture.</summary>
    [Data] Dictionary<string, Sprite?> pictures = [];

    Sprite? usualPicture;
    IContent? _content;
    ActionListeners? listeners;

    protected override void OnInject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentInitializedAction>(OnContentInitialized);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnContentInitialized(ContentInitializedAction action) => _content = action.content;

    protected override void HandleEnable()
    {
        base.HandleEnable();
        if (_content?.currentStageId is not { } stageId) return;
        episodeNumberLocalise.Term = $"UI/EpisodeTitle/{stageId}";
        episodeNameLocalise.Term = $"UI/EpisodeDescription/{stageId}";
        if (chapterText != null) ShowChapter(chapterText, _content);
        usualPicture ??= picture?.Sprite;
        picture?.Sprite = pictures.GetValueOrDefault(stageId) ?? usualPicture;
        foreach (var group in canvasGroups.OfType<CanvasGroup>())
        {
            Tween.Kill(group);
            group.Alpha = 0;
            group.TweenAlpha(1, FadeSeconds);
        }
    }

    static void ShowChapter(LocalisedText text, IContent content)
    {
        text.Object.Parent!.SetActive(content is not IEventContent && !Utils.Stage.StageIdIsXX(content.currentStageId));
        Utils.Translation.SetLocalizeParameter(text, text.Get<TermParameters>()!, "EPISODE_NUMBER", $"{content.currentStageIndex + 1}");
    }
}
