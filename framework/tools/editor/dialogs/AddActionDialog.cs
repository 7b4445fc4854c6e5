/*
 * Offers the action assets by name and adds the chosen one's data to the editor. The dropdown's
 * value is an index into the array that Fill stored, so both must keep one order.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class AddActionDialog : BasicDialog
{
    [Data] Dropdown _actionDropdown;
    IPlotPointActionDataAsset[] _actions = [];

    protected override void Fill()
    {
        _actions = _editor.dataProvider.GetAllAssets<IPlotPointActionDataAsset>();
        Offer(_actionDropdown, _actions.Select(action => action.name));
    }

    protected override void HandleConfirmClick()
    {
        _editor.AddAction(_actions[_actionDropdown.Value].data);
        CloseDialog();
    }
}
