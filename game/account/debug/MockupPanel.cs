using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows still pictures of planned screens over the game. Its close key turns the page.</summary>
public class MockupPanel : Panel
{
    [Data] Image mockupImage;

    Action<Image>? onShowNextImage;

    public void ShowMockUp(Action<Image> showNextImage, Action onClose)
    {
        onShowNextImage = showNextImage;
        showNextImage(mockupImage);
        onClosed += onClose;
        Show();
    }

    protected override void HandleCloseButton() => onShowNextImage?.Invoke(mockupImage);
}
