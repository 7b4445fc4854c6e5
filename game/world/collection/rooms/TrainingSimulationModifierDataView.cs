/*
 * Fills one row of a room's bonus list in a single call to SetUpView, from the giver, its bonus
 * and two amounts that the caller has already formatted. Who gives the bonus, and whether it
 * reaches one room or all of them, decide the icons and words.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A bonus that a card gives a room, now and at the card's next level.</summary>
public class TrainingSimulationModifierDataView : Component
{
    [Data] Image characterIcon, modifiableIcon, modifiedElementIcon;
    [Data] Label characterNameText, descriptionText, previousModificationText, newModificationText;
    /// <summary>They promise a gain.</summary>
    [Data] Image arrow, greenGround;
    [Data] Sprite clockIcon, allGeneratorsModifiedIcon;
    /// <summary>The modifier groups that make rounds shorter; all others make them pay more.</summary>
    [Data] string[] _currencySpeedProduct = [];

    public void SetUpView(IUpgradeableCurrency giver, IModifierData data, IModifierGroupData? group, string now, string next)
    {
        var databases = UIDatabaseContainer.Instance;
        var roomIcon = data.affectAll ? allGeneratorsModifiedIcon : databases?.GetGenerator(data.modifiableId)?.Icon;
        var roomName = data.affectAll ? "" : QvTranslation.EntityIdToName(data.modifiableId);
        characterNameText.Text = giver.IsGenerator() ? roomName : QvTranslation.EntityIdToName(giver.modifierId);
        characterIcon.Show(giver.IsGenerator() ? roomIcon : giver.Look()?.FaceIcon);
        modifiableIcon.Show(roomIcon);

        var isSpeed = _currencySpeedProduct.Contains(data.modifierGroupId);
        modifiedElementIcon.Show(isSpeed ? clockIcon : databases?.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId)?.Icon);
        // The term is put together from whom and the kind: a character's speed bonus for one room
        // gives UI/GeneratorDetailsPopup/RoomSpeed.
        var whom = giver.IsGenerator() ? "Own" : data.affectAll ? "All" : "Room";
        descriptionText.Text = CardTexts.Fill($"UI/GeneratorDetailsPopup/{whom}{(isSpeed ? "Speed" : "Payout")}", roomName);

        // A missing group counts as a multiplier, since null is not ADD.
        var operation = group?.operation == ModifierGroupOperation.ADD ? "+" : "x";
        previousModificationText.Text = operation + now;
        newModificationText.Text = operation + next;
        // The formatted texts are compared, so a gain too small to change them shows no arrow.
        arrow.On = greenGround.On = next != now;
    }
}
