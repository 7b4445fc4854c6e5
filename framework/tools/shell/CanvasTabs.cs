using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Shows one of several pages. The others are only out of sight: their views go on, and can be filled.</summary>
[Unused]
public class CanvasTabs : Component
{
    /// <summary>The button of each page, in the same order.</summary>
    public Button[] tabs = [];
    /// <summary>Seen on the tab of the open page.</summary>
    public SceneObject[] marks = [];
    public CanvasGroup[] pages = [];

    protected override void HandleWake()
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            var page = i;
            tabs[i].onClick.Add(() => Open(page));
        }
        Open(0);
    }

    public void Open(int page)
    {
        for (var i = 0; i < pages.Length; i++)
        {
            pages[i].Alpha = i == page ? 1 : 0;
            pages[i].BlocksInput = i == page;
            marks[i].SetActive(i == page);
        }
    }
}
