/*
 * Offers the saved sequences by id and, on confirming, has the editor prompt for the deletion of
 * the chosen one.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class DeleteSequenceDialog : BasicDialog
{
    const string NO_OPTIONS = "No Saved Sequences to Delete";

    [Data] Dropdown _sequenceDropdown;
    IPlotPointSequenceDataAsset[] _sequenceAssets = [];

    protected override void Fill()
    {
        _sequenceAssets = _editor.dataProvider.GetAllAssets<IPlotPointSequenceDataAsset>();
        Offer(_sequenceDropdown, _sequenceAssets.Select(asset => asset.id));
        // Comes after Offer, which has already switched the confirm button off for the empty list,
        // so this text can be read but not confirmed.
        if (_sequenceAssets.Length == 0) _sequenceDropdown.SetOptions([NO_OPTIONS]);
    }

    protected override void HandleConfirmClick()
    {
        var id = _sequenceAssets[_sequenceDropdown.Value].id;
        _editor.PromptToDeleteSequence(id, _editor.GetCollectionForSequence(id)?.id ?? "");
        CloseDialog();
    }
}
