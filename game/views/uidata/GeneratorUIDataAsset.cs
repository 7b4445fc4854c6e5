using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

public class BaseCollectorUIData : BaseUIData
{
    [Data] string collectorId = "";

    public override string Id => collectorId;
}

public class BaseCollectorUIDataAsset : BaseUIDataAsset<BaseCollectorUIData>
{
    [Data] protected string id = "";

    public override string Id => id;
}

/// <summary>How a room looks. Pictures that are left out fall back on its icon.</summary>
public class GeneratorUIDataAsset : BaseCollectorUIDataAsset, IRewardUIData
{
    /// <summary>It is found by the generator's id, not by its own.</summary>
    [Data] bool idMatchesVantor = true;
    [Data] string _generatorDataId = "", _upgradeableCurrencyId = "";
    [Data] EffectItem? effectOnGachaCollect;
    [Data] LevelledGeneratorDataAsset? trainingProgram;
    [Data] Sprite? icon, largeIcon, preview, smallGoalIcon;
    [Data] Texture? largeIconMask;
    [Data] ExcessCrewSettings excessCrewSettings = new();
    public Vector3 generatorUIAnchorOffset;

    public override string Id => idMatchesVantor ? _generatorDataId : id;
    public string GeneratorDataId => _generatorDataId;
    /// <summary>The room's own card.</summary>
    public string UpgradeableCurrencyId => _upgradeableCurrencyId;
    public virtual EffectItem? EffectOnGachaCollect => effectOnGachaCollect;
    public LevelledGeneratorDataAsset? LevelledGenerator => trainingProgram;
    public Sprite? Icon => icon;
    public Sprite? LargeIcon => largeIcon ?? icon;
    public Texture? LargeIconMask => largeIconMask;
    public Sprite? Preview => preview ?? LargeIcon;
    public Sprite? SmallGoalIcon => smallGoalIcon ?? icon;
    public ExcessCrewSettings ExcessCrewSettings => excessCrewSettings;
    public string NameLocalization => QvTranslation.EntityIdToName(NameId);
    public string NameLocalizationKey => QvTranslation.EntityIdToLocalizationKey(NameId);
    string NameId => id.Length > 0 ? id : Id;
}
