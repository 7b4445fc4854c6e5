/*
 * Holds the pictures and text keys of one offer, read through properties, together with the asset
 * that wraps them for the offer list of UIDatabase.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How an offer presents itself.</summary>
public class OfferUIData : BaseUIData
{
    public enum FeatureImageTypes { NONE, CHARACTER, GENERATOR }

    [Data] bool idMatchesVantor = true;
    [Data] string id = "", upgradableCurrencyId = "";
    [Data] Sprite? featureImage, iconImage, backgroundImage;
    [Data] FeatureImageTypes featureImageType;
    [Data] string titleTextKey = "", subtitleTextKey = "", discountPercentage = "";

    /// <summary>
    /// With idMatchesVantor set, as it is by default, the record's own id is ignored: id "a" with
    /// upgradableCurrencyId "b" answers to "b".
    /// </summary>
    public override string Id => idMatchesVantor ? upgradableCurrencyId : id;
    public string UpgradableCurrencyId => upgradableCurrencyId;
    public Sprite? FeatureImage => featureImage;
    public FeatureImageTypes FeatureImageType => featureImageType;
    public Sprite? Icon => iconImage;
    public Sprite? BackgroundImage => backgroundImage;
    public string TitleTextKey => titleTextKey;
    public string SubtitleTextKey => subtitleTextKey;
    public string DiscountPercentage => discountPercentage;
}

public class OfferUIDataAsset : BaseUIDataAsset<OfferUIData>;
