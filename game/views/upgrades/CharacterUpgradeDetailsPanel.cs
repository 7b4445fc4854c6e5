/*
 * Draws a crew member's figure with a row of costume cards, and lets the player put a look on or
 * open a costume's own panel. ConfigureForCharacter passes the card to the base panel and then
 * switches the parts for an obtained or a locked member. Choosing a look goes through Wear, which
 * dispatches an action; the redraw then asks costumeService what is worn, as the panel keeps no
 * copy of that. Inject has to come before any drawing, because both the figure and the cards read
 * that service.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>A crew member's card, with the costumes to choose from.</summary>
public class CharacterUpgradeDetailsPanel : BaseUpgradeDetailsPanel
{
    const string costumeTitleTerm = "UI/CostumePanel/TitleCount";

    [Data] Material? silhouetteMaterial;
    [Data] Colour silhouetteColor = Colour.Black;
    [Data] SceneObject[] characterObtainedObjects = [], characterLockedObjects = [];
    [Data] Label costumeTitleCount;
    [Data] SceneObject costumeSectionParent;
    [Data] Transform costumeCardParent;
    [Data] CostumeCardDisplay costumeCardPrefab;
    /// <summary>Says where the first costume that is still missing comes from, or what the costumes do.</summary>
    [Data] Label? costumeHint;
    [Data] EffectItem costumeChangeSound = new();

    /// <summary>
    /// Cards are made when first needed and then reused for other crew members. Index 0 is the crew
    /// member's own look, and costume i stands at i + 1.
    /// </summary>
    readonly List<CostumeCardDisplay> costumeCards = [];
    ICostumeService costumeService;

    string CharacterId => _upgradeableCurrency.instanceId;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        costumeService = resolver.Resolve<ICostumeService>();
    }

    public void ConfigureForCharacter(IUpgradeableCurrency character)
    {
        ConfigureForCurrency(character);
        foreach (var part in characterObtainedObjects) part.SetActive(character.obtained);
        foreach (var part in characterLockedObjects) part.SetActive(!character.obtained);
    }

    protected override void RefreshAll()
    {
        base.RefreshAll();
        ConfigureCostumes();
    }

    protected override void OnUpgradedWhileShown(IUpgradeableCurrency upgraded)
    {
        // A card that is no costume, or a costume of someone else, changes nothing here. Otherwise
        // the panel is set up again with the crew member's card, not with the costume that was
        // improved.
        if (upgraded is not ICostumeUpgradeableCurrency costume || costume.associatedCharacterId != CharacterId) return;
        ConfigureForCharacter(_upgradeableCurrency);
    }

    protected override void RefreshCharacterCard()
    {
        base.RefreshCharacterCard();
        SetCharacterSprite(silhouette: !_upgradeableCurrency.obtained);
    }

    void SetCharacterSprite(bool silhouette)
    {
        characterImage.Show(costumeService.GetCostumeCurrencyUIData(CharacterId)?.FullBodySprite);
        // Null and white undo an earlier silhouette, since the same image serves every crew
        // member.
        characterImage.Material = silhouette ? silhouetteMaterial : null;
        characterImage.Colour = silhouette ? silhouetteColor : Colour.White;
    }

    void ConfigureCostumes()
    {
        var costumes = costumeService.GetCostumeCurrenciesForCharacter(CharacterId);
        costumeSectionParent.SetActive(costumes.Count > 0);
        if (costumes.Count == 0) return;

        // The default look counts as worn exactly when no costume is active.
        SetupDefaultCard(GetOrCreateCardDisplay(0), isWorn: !costumes.Exists(costume => costume.IsActiveCostume));
        for (var i = 0; i < costumes.Count; i++) SetupCostumeDisplayCard(GetOrCreateCardDisplay(i + 1), costumes[i]);
        // Hides cards left from a crew member with more costumes: after four costumes there are
        // five cards, so one with two costumes uses 0 to 2, and 3 and 4 are switched off.
        foreach (var spare in costumeCards.Skip(costumes.Count + 1)) spare.Object.SetActive(false);
        costumeTitleCount.Text = CardTexts.Fill(costumeTitleTerm, costumes.Count(costume => costume.obtained), costumes.Count);
        costumeHint?.Text = costumes.Find(costume => !costume.obtained) is { } missing
            ? QvTranslation.Get("UI/CostumePanel/From/{0}", fallback: QvTranslation.Get("UI/CostumePanel/FromElsewhere"), missing.staticDataId)
            : QvTranslation.Get("UI/CostumePanel/AllOwned");
    }

    /// <summary>
    /// The list grows by one card at a time, so indexes must be asked for in order from 0; one
    /// beyond the count would throw.
    /// </summary>
    CostumeCardDisplay GetOrCreateCardDisplay(int index)
    {
        if (index == costumeCards.Count) costumeCards.Add(Clone(costumeCardPrefab, costumeCardParent.Object));
        costumeCards[index].Object.SetActive(true);
        return costumeCards[index];
    }

    static void SetupCard(CostumeCardDisplay card, IUpgradeableCurrency look, bool isWorn, bool isNew)
    {
        // Obtained is tested first, so a locked crew member's default card is Offline although
        // isWorn is true for it.
        card.SetCardValues(look.instanceId, look.IsCostume(), !look.obtained ? CostumeCardDisplay.CostumeState.Offline
            : isWorn ? CostumeCardDisplay.CostumeState.Active : CostumeCardDisplay.CostumeState.Available);
        card.SetIsNew(isNew);
        card.SetUpgradePipVisibility(look.CanUpgrade(), look.GetDisplayLevel());
    }

    void SetupDefaultCard(CostumeCardDisplay card, bool isWorn)
    {
        SetupCard(card, _upgradeableCurrency, isWorn, isNew: false);
        card.SetNoInteractableButton();
        card.SetOnSelected(OnDefaultCostumeSelected);
        card.SetCardInteractable(_upgradeableCurrency.obtained);
    }

    void SetupCostumeDisplayCard(CostumeCardDisplay card, ICostumeUpgradeableCurrency costume)
    {
        SetupCard(card, costume, costume.IsActiveCostume, isNew: costume.obtained && !costume.HasViewed);
        card.SetInteractableButton(costume.CanUpgrade());
        card.SetOnSelected(OnCostumeSelected);
        card.SetOnView(ShowCostumeDetailsPanel);
        card.SetOnUpgrade(ShowCostumeDetailsPanel);
        // Depends on the crew member, not on owning the costume, so a costume still missing can be
        // selected too and reaches the silhouette branch of OnCostumeSelected.
        card.SetCardInteractable(costume.IsAssociatedCharacterUnlocked);
    }

    void OnDefaultCostumeSelected(string id)
    {
        if (_upgradeableCurrency.obtained) Wear(id);
    }

    void OnCostumeSelected(string costumeId)
    {
        if (costumeService.GetCostumedWithId(costumeId) is { obtained: true }) Wear(costumeId);
        else SetCharacterSprite(silhouette: true);
    }

    void Wear(string lookId)
    {
        // Has to come before the two redraws, which read the worn look back from costumeService.
        DispatchSetCostumeChangedAction(lookId);
        ConfigureCostumes();
        SetCharacterSprite(silhouette: false);
        PanelManager.Instance!.StartEffect(costumeChangeSound);
        // Finishes a punch that is still running, so that quick taps don't start the next one from
        // a distorted scale.
        Tween.Complete(characterImage.Transform);
        characterImage.Transform.PunchScale(new(0.04f, -0.05f, 0), 0.3, vibrato: 4);
    }

    void DispatchSetCostumeChangedAction(string lookId)
    {
        var action = _actionService.Get<SetCostumeChangedAction>();
        action.AssociatedCharacterId = CharacterId;
        action.CostumeId = lookId;
        _actionService.Dispatch(action);
    }

    void ShowCostumeDetailsPanel(string costumeId)
    {
        if (costumeService.GetCostumedWithId(costumeId) is not { } costume) return;
        var panel = PanelManager.Instance!.GetPanel<CostumeUpgradeDetailsPanel>();
        panel?.ConfigureForCostume(costume);
        panel?.Show();
    }
}
