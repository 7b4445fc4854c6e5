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
    /// <summary>The record is found by the generator's id, not by its own.</summary>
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

    /// <summary>Null for a room without pictures of its levels.</summary>
    /// <param name="level">0 is the room under its dust sheet; levels past the last picture show that one.</param>
    public Sprite? PictureAt(int level) =>
        LevelledGenerator?.GetTrainingProgram(0)?.GeneratorScreenSimulatorSprites is { Length: > 0 } pictures ? pictures[Math.Clamp(level, 0, pictures.Length - 1)] : null;

    /// <summary>For the room's own card, which shows the room as it is at the card's level.</summary>
    public Sprite? PreviewAt(int level) => PictureAt(level) ?? Preview;
    public Sprite? SmallGoalIcon => smallGoalIcon ?? icon;
    public ExcessCrewSettings ExcessCrewSettings => excessCrewSettings;
    public string NameLocalization => QvTranslation.EntityIdToName(NameId);
    public string NameLocalizationKey => QvTranslation.EntityIdToLocalizationKey(NameId);
    string NameId => id.Length > 0 ? id : Id;
}
