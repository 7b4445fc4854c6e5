/*
 * Connects the clear button to the editor, while MenuContextReceiver shows and places the menu.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class ActionMenu : MenuContextReceiver
{
    [Data] PlotPointEditor _editor;
    [Data] Button _clearActionsButton;

    protected override void HandleWake() => _clearActionsButton.onClick.Add(_editor.ClearActions);
}
