using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Adds the keys that switch an entity on, off and back to its beginning.</summary>
[Unused]
public abstract class CanvasActivatableView<T> : CanvasEntityView<T> where T : class, IActivatable
{
    [Data] protected Button _activateButton, _deactivateButton, _resetButton;
    /// <summary>The loaded content: most rewards can be claimed in one only.</summary>
    protected string _contentDataId = "";

    protected override void HandleWake()
    {
        _activateButton.onClick.Add(HandleActivateButtonClick);
        _deactivateButton.onClick.Add(HandleDeactivateButtonClick);
        _resetButton.onClick.Add(HandleResetButtonClick);
    }

    protected virtual void HandleActivateButtonClick() => _entity?.Activate();
    protected virtual void HandleDeactivateButtonClick() => _entity?.Deactivate();

    protected virtual void HandleResetButtonClick()
    {
        _entity?.Reset();
        ResetScrollRect();
    }

    public abstract void ResetScrollRect();

    protected void FindContent()
    {
        if (_entityResolver.ResolveAll<IContent>() is [var content, ..]) _contentDataId = content.staticDataId;
    }
}
