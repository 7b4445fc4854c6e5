/*
 * Offers the scenery prefabs by name and has the editor swap in the chosen one.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class SwapSceneryDialog : BasicDialog
{
    [Data] Dropdown _sceneryDropdown;
    SceneObject[] _sceneryPrefabs = [];

    protected override void Fill()
    {
        _sceneryPrefabs = _editor.GetAllSceneryPrefabs();
        // The warning does not end the method: Offer still runs on the empty list, which clears
        // old options and switches the confirm button off.
        if (_sceneryPrefabs.Length == 0)
            Log.Warning("No prefabs found in specified PlotPoint scenery directory. Is the directory set correctly on the PlotPoint Editor scene component?");
        Offer(_sceneryDropdown, _sceneryPrefabs.Select(template => template.Name));
    }

    protected override void HandleConfirmClick()
    {
        _editor.SwapScenery(_sceneryPrefabs[_sceneryDropdown.Value]);
        CloseDialog();
    }
}
