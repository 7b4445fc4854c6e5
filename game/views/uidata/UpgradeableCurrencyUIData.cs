using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How a member of the crew, a pet or a costume looks.</summary>
public class UpgradeableCurrencyUIData : BaseUIData, IRewardUIData
{
    public enum CollectorType { NONE, HARD, SOFT, GAME, CHARACTER, GENERATOR }

    /// <summary>The record is found by the card's id, not by its own.</summary>
    [Data] bool idMatchesVantor = true;
    [Data] string id = "", upgradableCurrencyId = "", rarityId = "";
    [Data] Sprite? alternativeInfluenceSprite;
    [Data] bool isGlobalCharacter;
    [Data] CollectorType currencyCollectorType;
    [Data] Sprite? sprite, fullBodySprite;
    [Data] SceneObjectAssetReference overworldCharacterControllerReference = new();
    [Data] Sprite? placeholderWorkerSprite, faceIcon, goalIconLarge;
    [Data] EffectItem? effectOnGachaCollect, voice;

    public override string Id => idMatchesVantor ? upgradableCurrencyId : id;
    public string UpgradableCurrencyId => upgradableCurrencyId;
    public string RarityId => rarityId;
    /// <summary>Stands for what the card improves, in place of the room's icon.</summary>
    public Sprite? AlternativeInfluenceSprite => alternativeInfluenceSprite;
    /// <summary>Whether the card helps every room.</summary>
    public bool IsGlobalCharacter => isGlobalCharacter;
    public CollectorType CurrencyCollectorType => currencyCollectorType;
    /// <summary>The portrait.</summary>
    public Sprite? Sprite => sprite;
    public Sprite? FullBodySprite => fullBodySprite;
    /// <summary>The picture that stands in the world.</summary>
    public Sprite? PlaceholderWorkerSprite => placeholderWorkerSprite ?? fullBodySprite;
    public Sprite? FaceIcon => faceIcon ?? sprite;
    public Sprite? GoalIconLarge => goalIconLarge ?? sprite;
    public virtual EffectItem? EffectOnGachaCollect => effectOnGachaCollect;
    /// <summary>The sound of a pet as it hands something over.</summary>
    public EffectItem? Voice => voice;
    public SceneObjectAssetReference OverworldCharacterControllerReference => overworldCharacterControllerReference;
    public string NameLocalization => QvTranslation.EntityIdToName(NameId);
    public string NameLocalizationKey => QvTranslation.EntityIdToLocalizationKey(NameId);
    string NameId => id.Length > 0 ? id : Id;

    /// <summary>The template that works in rooms; null when there is none.</summary>
    public AssignedCrewMemberController? OverworldCharacterController =>
        overworldCharacterControllerReference.AssetName.Length == 0 ? null : overworldCharacterControllerReference.LoadAsset()?.Get<AssignedCrewMemberController>();
}

public class UpgradeableCurrencyUIDataAsset : BaseUIDataAsset<UpgradeableCurrencyUIData>;
