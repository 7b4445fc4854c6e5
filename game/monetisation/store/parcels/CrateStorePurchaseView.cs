/*
 * Draws a parcel's button from its gacha data: name, picture, the greatest amounts of two
 * currencies, the number of cards and a row of card chips. OnInitializeView does the whole filling
 * and runs again on enabling while the entity has its record. GachaRewardUtilities works out the
 * amounts and the candidate cards, and ShowChips hands the candidates to the chip containers until
 * these run out.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A parcel in the store, with the most that it can hold and some of its cards.</summary>
public class CrateStorePurchaseView : StoreItemButton<ICrateStorePurchase, CratePurchasePanel>
{
    /// <summary>
    /// The images of one chip. The background's object is switched to show or hide the chip, and
    /// its sprite depends on which of the other two images is used.
    /// </summary>
    public class ChanceChipImageContainer
    {
        public Image background, characterImage, generatorImage;
    }

    [Data] LocalisedText titleText;
    [Data] CurrencyRewardDisplay softCurrencyReward, gameCurrencyReward;
    [Data] StoreGachaChipSummary chipRewardDisplay;
    [Data] Image crateImage;
    /// <summary>Takes the colour that the parcel's look names.</summary>
    [Data] Image? backdrop;
    [Data] ChanceChipImageContainer[] chanceChipImageContainers = [];

    IRewardService _rewardService;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
    }

    // Cards become known in the course of a chapter.
    protected override void HandleEnable()
    {
        // Enabling can come before an entity is set, or after its record has gone; the view is
        // then left as it is.
        if (_entity?.storePurchaseData is not null) OnInitializeView();
    }

    protected override void OnInitializeView()
    {
        Object.Name = Entity.staticDataId;
        // Without gacha data only the object's name is set, and the rest keeps what it showed
        // before.
        if (Entity.GetGachaReward()?.gachaRewardData is not { } parcel)
        {
            NerithLog.LogError($"Failed to obtain GachaReward data from purchase object! {Name}");
            return;
        }
        if (Entity.storePurchaseData.NameTerm() is { } name) titleText.Term = name;
        if (UIDatabaseContainer.Instance!.GetCrateDisplayData(parcel.id) is { } look)
        {
            crateImage.Sprite = look.CrateLockedCentered;
            backdrop?.Colour = look.BackdropColour;
        }

        var mostGame = GachaRewardUtilities.GetPotentialMaxGameCurrency(parcel, _rewardService);
        gameCurrencyReward.Configure(NerithIdManager.GameCurrencyId!, 0, mostGame);
        gameCurrencyReward.Object.SetActive(mostGame > 0);
        softCurrencyReward.Configure(NerithIdManager.SoftCurrencyId!, 0, GachaRewardUtilities.GetPotentialMaxVessium(parcel, _rewardService));
        // mostCards is the number of cards that one opening can pay, not the number of different
        // candidates.
        var candidates = GachaRewardUtilities.GetPotentialUpgradeableCurrencies(parcel, _rewardService, _currencyService, out var mostCards);
        chipRewardDisplay.Configure((int)mostCards);
        ShowChips(candidates);
    }

    /// <summary>Shows a card of each kind that the record prefers, then the others in their order.</summary>
    void ShowChips(List<IUpgradeableCurrency> candidates)
    {
        var shown = 0;
        // The search itself draws: TryNext fills a chip as a side effect, so a fitting card
        // without a picture is passed over and the search goes on. The card drawn is removed, or
        // the next loop would draw it again. With three chips, candidates A to E, and preferences
        // that fit B and then D, the chips show B, D, A.
        foreach (var kind in (Entity.crateStorePurchaseData as CrateStorePurchaseData)?.PreferredStorePreviewOrder ?? [])
            if (candidates.Find(card => kind.Matches(card) && TryNext(card)) is { } preferred) candidates.Remove(preferred);
        foreach (var card in candidates) TryNext(card);
        foreach (var spare in chanceChipImageContainers.Skip(shown)) spare.background.Object.SetActive(false);

        bool TryNext(IUpgradeableCurrency card)
        {
            // The counter moves only after a successful drawing, so a card without a picture uses
            // up no chip.
            if (shown == chanceChipImageContainers.Length || !TryConfigureChipDisplay(chanceChipImageContainers[shown], card)) return false;
            shown++;
            return true;
        }
    }

    static bool TryConfigureChipDisplay(ChanceChipImageContainer chip, IUpgradeableCurrency card)
    {
        var face = card.IsCharacter() ? card.Look()?.FaceIcon : null;
        var room = card.IsGenerator() ? UIDatabaseContainer.Instance!.GetGeneratorFromUpgradeableCurrency(card.upgradeableId)?.SmallGoalIcon : null;
        // Returns before the chip is touched, so the same chip can be offered to the next card.
        if (face == null && room == null) return false;
        chip.background.Sprite = face != null ? card.RarityLook()?.SmallChipBackground : card.RarityLook()?.SmallGeneratorChipBackground;
        chip.background.Object.SetActive(true);
        chip.characterImage.Show(face);
        chip.generatorImage.Show(room);
        return true;
    }
}
