/*
 * Shows a line by switching on the container and filling its label, and empties the label again
 * when it hides.
 */
using Engine.Controls;
using Engine.Core;

namespace StorySequence;

public class EngineCanvasCaption : BaseCaption
{
    [Data] Transform _container;
    [Data] Label _textField;

    public override void Show(string text)
    {
        _container.Object.SetActive(true);
        _textField.Text = text;
    }

    public override void Hide()
    {
        _container.Object.SetActive(false);
        _textField.Text = "";
    }
}
