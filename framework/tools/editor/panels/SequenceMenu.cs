/*
 * Offers a new sequence, and allows saving only while the controller has a sequence.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class SequenceMenu : MenuContextReceiver
{
    [Data] PlotPointEditor _editor;
    [Data] EditorPlotPointController _controller;
    [Data] Button _newSequenceButton, _saveSequenceButton;

    protected override void HandleWake()
    {
        _controller.onSequenceLoaded += HandleSequenceSet;
        _newSequenceButton.onClick.Add(_editor.NewSequence);
        // A sequence may have been loaded before this menu subscribed, so the button's first state
        // is taken from the controller directly.
        HandleSequenceSet(_controller.activeSequence);
    }

    void HandleSequenceSet(IPlotPointSequenceData? sequence) => _saveSequenceButton.CanInteract = sequence is not null;
}
