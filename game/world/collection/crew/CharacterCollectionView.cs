/*
 * Fills a crew member's card and treats the costumes as part of it, so an obtained costume makes
 * the card selectable even while the crew member is not obtained. UpdateUIOnce first lets ShowCard
 * set the look by the crew member alone and then corrects it by the costumes, so these steps can't
 * be swapped. A press on the card ends in ShowEntityDetailsPanel.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A crew member's card, in the costume that they wear now.</summary>
public class CharacterCollectionView : CollectionView
{
    /// <summary>Images that show the portrait's outline on a card that is not obtained.</summary>
    [Data] Image[] characterSilhouettes = [];
    [Data] SceneObject? badgeIcon;
    [Data] SceneObject costumeParent, newCostumeIcon, costumeUpgradeIcon;
    [Data] Label costumeCount;

    /// <summary>
    /// HasNews and UpdateUIOnce both use it, so neither may run before OnInject.
    /// </summary>
    ICostumeService _costumeService;

    /// <summary>
    /// The base answer needs an obtained crew member. A costume that is obtained but not viewed
    /// counts without that.
    /// </summary>
    public override bool HasNews => base.HasNews || HasNewCostume(_costumeService.GetCostumeCurrenciesForCharacter(Entity.instanceId));

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _costumeService = resolver.Resolve<ICostumeService>();
    }

    protected override void UpdateUIOnce()
    {
        ShowCard(_rarityUIData?.ChipBackground, Utils.GetCharactersInfluenceIcon(Entity, Entity.Look()));

        var costumes = _costumeService.GetCostumeCurrenciesForCharacter(Entity.instanceId);
        var owned = costumes.FindAll(costume => costume.obtained);
        costumeParent.SetActive(owned.Count > 0);
        if (owned.Count > 0)
        {
            SetCostumeCount(owned.Count);
            SetNewCostumesIcon(HasNewCostume(owned));
            SetCostumeUpgradeIcon(costumes.Exists(costume => costume.CanUpgrade()));
            // An owned costume rules out the look of a later episode, so a crew member who is not
            // obtained gets the unobtained look instead.
            itemUnavailableView.SetActive(false);
            itemUnobtainedView.SetActive(!Entity.obtained);
        }
        // Comes after ShowCard because the status sets the button by Entity.obtained alone. With
        // one owned costume and the crew member not obtained, the button goes from disabled to
        // enabled here.
        SetCurrencySprite(_costumeService.GetCostumeCurrencyUIData(Entity.instanceId)?.Sprite, Entity.obtained || owned.Count > 0);
    }

    static bool HasNewCostume(List<ICostumeUpgradeableCurrency> costumes) => costumes.Exists(costume => costume.obtained && !costume.HasViewed);

    /// <summary>
    /// One flag drives the portrait, the badge and the button, with the badge showing the opposite.
    /// The silhouettes get the sprite either way.
    /// </summary>
    protected override void SetCurrencySprite(Sprite? sprite, bool enable)
    {
        base.SetCurrencySprite(sprite, enable);
        foreach (var silhouette in characterSilhouettes) silhouette.Show(sprite);
        badgeIcon?.SetActive(!enable);
        selectButton.Interactable = enable;
    }

    public void SetCostumeCount(int count) => costumeCount.Text = $"{count}";
    public void SetNewCostumesIcon(bool enable) => newCostumeIcon.SetActive(enable);
    public void SetCostumeUpgradeIcon(bool enable) => costumeUpgradeIcon.SetActive(enable);

    protected override void ShowEntityDetailsPanel()
    {
        var panel = PanelManager.Instance!.GetPanel<CharacterUpgradeDetailsPanel>();
        // Configured before it is shown, so that it doesn't open with the previous character.
        panel?.ConfigureForCharacter(Entity);
        panel?.Show();
    }
}
