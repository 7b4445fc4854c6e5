/*
 * Offers the ids of the sequences that the data provider returns. The dropdown's value picks from
 * the array stored by Fill, so the options must stay in its order.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class LoadSequenceDialog : BasicDialog
{
    [Data] Dropdown _sequenceDropdown;
    IPlotPointSequenceData[] _sequences = [];

    protected override void Fill()
    {
        _sequences = _editor.dataProvider.GetAllData<IPlotPointSequenceData>();
        Offer(_sequenceDropdown, _sequences.Select(sequence => sequence.id));
    }

    protected override void HandleConfirmClick()
    {
        _editor.LoadSequence(_sequences[_sequenceDropdown.Value], 0);
        CloseDialog();
    }
}
