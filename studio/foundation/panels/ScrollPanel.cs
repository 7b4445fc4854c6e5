using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>A panel around a list.</summary>
public class ScrollPanel : Panel
{
    [Data] protected ScrollBar? scrollbar;
    [Data] protected ScrollView scrollRect;

    /// <summary>Scrolls in the next frame, when the layout has settled.</summary>
    public void SetScroll(float scrollPosition)
    {
        if (scrollbar != null) CoroutineHelper.Instance?.StartRoutine(SetLater());

        IEnumerator SetLater()
        {
            yield return null;
            scrollbar.Value = scrollPosition;
        }
    }

    /// <summary>Brings the given part of the list to the middle of the view.</summary>
    public void SnapToTarget(RectTransform targetRectTransform)
    {
        Layout.Now(scrollRect.Content!);
        scrollRect.NormalisedPosition = new(0, ScrollRectScrollTo.ScrollToRectVertical(scrollRect, targetRectTransform, 0.5f, 1));
    }
}
