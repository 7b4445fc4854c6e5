/*
 * Fills the panel that tells of a room's new level with name, level, icon, picture and stats, in
 * one call to Configure.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class GeneratorUpgradeConfirmationLockedView : NerithEntityView<IUpgradeableCurrency>
{
    [Data] Label simulatorInfo;
    [Data] LocalisedText bodyText;
    [Data] Image simulatorIcon;
    [Data] RoomPicture simulatorLevelGraphic;
    [Data] StatsUpgradeGroup? statsDisplay;

    public void Configure(IUpgradeableCurrency card)
    {
        _entity = card;
        // Without a database or an entry for the card, room is null and is passed on as such to
        // the icon and picture.
        var room = UIDatabaseContainer.Instance?.GetGeneratorFromUpgradeableCurrency(card.staticDataId);
        simulatorInfo.Text = QvTranslation.Get("UI/GeneratorUpgradeConfirmationLockedPanel/Level")
            .Replace("{NAME}", QvTranslation.EntityIdToName(card.staticDataId)).Replace("{LEVEL}", $"{card.GetDisplayLevel()}");
        bodyText.Term = _resolver.Resolve<IGeneratorService>().HasStayedBehind(card.RoomId())
            ? "UI/GeneratorUpgradeConfirmationLockedPanel/StayedBehind" : "UI/GeneratorUpgradeConfirmationLockedPanel/Body";
        simulatorIcon.Show(room?.Icon);
        simulatorLevelGraphic.Show(room, card.GetDisplayLevel());
        // The card is already at its new level, so no further step is shown.
        statsDisplay?.Configure(card, showUpgradedValue: false);
    }
}
