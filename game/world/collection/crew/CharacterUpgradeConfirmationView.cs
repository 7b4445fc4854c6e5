/*
 * Fills the view that tells which room a character's upgrade went to. Configure does all of it in
 * one call and takes the costume look, the currencies and the room's message from _resolver, so
 * the view has to be injected first. The panel that owns the view configures it and only then
 * shows itself.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class CharacterUpgradeConfirmationView : NerithEntityView<IUpgradeableCurrency>
{
    [Data] RoomPicture generatorPreview;
    [Data] Image generatorIcon, associateCharacterIcon;
    [Data] StatsUpgradeGroup statsDisplay;
    [Data] Label titleText, bodyText;
    /// <summary>Say which value is that of the level just reached.</summary>
    [Data] SceneObject columns;

    public void Configure(IUpgradeableCurrency character, string generatorId)
    {
        _entity = character;
        var look = _resolver.Resolve<ICostumeService>().GetCostumeCurrencyUIData(character.instanceId);
        associateCharacterIcon.Show(look?.FaceIcon);
        // Without a database or an entry for the room, the icon is given null.
        generatorIcon.Show(UIDatabaseContainer.Instance?.GetGenerator(generatorId)?.Icon);
        generatorPreview.Show(generatorId, _resolver.Resolve<ICurrencyService>());
        generatorPreview.ShowCrew(look, isAboard: true);
        statsDisplay.Configure(character, showUpgradedValue: true);
        // Hidden at the highest level, where no further level is left to compare with.
        columns.SetActive(!character.isMaxLevel);
        titleText.Text = CardTexts.Fill("UI/CharacterUpgradeConfirmationPanel/Title",
            QvTranslation.EntityIdToName(character.staticDataId), character.GetDisplayLevel());
        // Asked by room, not by character, so the reason is the same for whoever helps that room.
        bodyText.Text = _resolver.Resolve<IGeneratorService>().WhyNothingChanges(generatorId);
    }
}
