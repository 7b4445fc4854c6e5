/*
 * Fills in how many cards a pet still lacks for its next level. Inject must run before Configure,
 * which finds the payout icon through the pet's collector and takes the numbers from CurrencyCost.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.Collectors;

namespace Nerith;

public class CollectorMissingCreditsView : Component, IInjectable
{
    const string NotEnoughCreditsTerm = "UI/CollectorsMissingCreditsPanel/Body";

    [Data] Image background, currencyIcon, influenceSprite;
    [Data] Label rarityText, currencyNameText, needMoreCreditsText;
    [Data] LevelProgressBar levelProgressBar;

    ICollectorService _collectorService;

    public void Inject(IResolver resolver) => _collectorService = resolver.Resolve<ICollectorService>();

    public void Configure(IUpgradeableCurrency currency)
    {
        var payoutId = _collectorService.GetCollectorEntityForCurrency(currency.instanceId)?.payoutEntity.instanceId;
        rarityText.Text = QvTranslation.EntityIdToName(currency.currencyData.rarityId);
        currencyNameText.Text = QvTranslation.EntityIdToName(currency.staticDataId);
        influenceSprite.Show(UIDatabaseContainer.Instance?.GetSpecificRewardSprite(payoutId));
        background.Show(currency.RarityLook()?.ChipBackground);
        currencyIcon.Show(currency.Look()?.Sprite);

        // A pet is improved with its own cards, so it is both the thing upgraded and the currency
        // paid. With 3 cards of 10 the text gets 7 and the bar shows 3 of 10.
        var cards = CurrencyCost.Of(currency, currency);
        needMoreCreditsText.Text = CardTexts.Fill(NotEnoughCreditsTerm, cards.UpgradeCost - cards.Value);
        levelProgressBar.SetValues(currency.GetDisplayLevel(), (int)cards.Value, (int)cards.UpgradeCost);
        levelProgressBar.ShowLevelProgressText(true);
    }
}
