/*
 * Shows the id of the sequence whenever one is loaded, and is dimmed outside its contexts by its
 * base class.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class SequencePanel : CanvasGroupContextReceiver
{
    [Data] EditorPlotPointController _controller;
    [Data] Label _sequenceLabel;

    protected override void HandleWake() => _controller.onSequenceLoaded += HandleSequenceSet;

    void HandleSequenceSet(IPlotPointSequenceData sequence) => _sequenceLabel.Text = sequence.id;
}
