/*
 * Shows a newly opened room in two steps: Configure fills the texts and picture and keeps the
 * look, and Reveal later plays the effect from it.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class NewSimulationView : NerithEntityView<IGeneratorEntity>
{
    [Data] Label simulationNameText, descriptionText;
    [Data] RoomPicture picture;
    [Data] NewSimulationAnimation newSimulationEffect;

    GeneratorUIDataAsset? dataAsset;

    public void Configure(IGeneratorEntity generator, GeneratorUIDataAsset look)
    {
        _entity = generator;
        dataAsset = look;
        simulationNameText.Text = look.NameLocalization;
        descriptionText.Text = CardTexts.Description(look.UpgradeableCurrencyId);
        picture.Show(look, level: 1);
    }

    /// <summary>Called when the panel is in sight: begun earlier, the reveal would be over by then.</summary>
    public void Reveal()
    {
        if (dataAsset != null) newSimulationEffect.NewSimulationEffect(dataAsset);
    }

    /// <summary>
    /// Without a look, Reveal does nothing until Configure is called again.
    /// </summary>
    protected override void CleanupEntities() => dataAsset = null;
}
