/*
 * Shows the layer and offset of the selected actor, both when the dialog opens and when another
 * actor is selected. The controls write nothing back until the confirm button is clicked.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class EditLayerDialog : BasicDialog
{
    [Data] Dropdown _layerDropdown;
    [Data] Slider _offsetSlider;
    /// <summary>Only shows what the slider says.</summary>
    [Data] TextField _offsetInput;

    protected override void HandleWake()
    {
        base.HandleWake();
        // The dropdown's index is cast to PlotPointLayer and back, which relies on values that run
        // from 0 without gaps.
        _layerDropdown.SetOptions(Enum.GetNames<PlotPointLayer>());
        _offsetSlider.Changed += HandleSliderValueChanged;
        _editor.onActorSelected += HandleActorSelected;
    }

    protected override void Fill()
    {
        if (_editor.selectedActor is { } actor) HandleActorSelected(actor);
    }

    void HandleSliderValueChanged(float value) => _offsetInput.Text = $"{(int)value}";

    void HandleActorSelected(PlotPointBaseActor actor)
    {
        var data = (PlotPointBaseActorData)actor.data;
        _layerDropdown.Value = (int)data.layer;
        _offsetSlider.Value = data.layerOffset;
        // Called outright, so that the text is right whether or not setting the slider raised its
        // event.
        HandleSliderValueChanged(data.layerOffset);
    }

    protected override void HandleConfirmClick()
    {
        (_editor.selectedActor?.data as PlotPointBaseActorData)?.SetLayerValues((PlotPointLayer)_layerDropdown.Value, (int)_offsetSlider.Value);
        _editor.ReloadSequence();
        CloseDialog();
    }
}
