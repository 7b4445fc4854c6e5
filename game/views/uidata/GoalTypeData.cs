/*
 * Turns the id of what a goal is about into a large and a small picture, with one record class for
 * each way of finding it. The plain record ignores the id, three others hand LookUp a default
 * picture and a question to put to a database, and the last searches its own list. The asset
 * classes at the end each wrap one record class, so that GoalTypesData can keep them in its
 * containers and ask them by the goal's kind.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The same picture, whatever the goal is about.</summary>
public class GoalTypeData : BaseGoalTypeUIData
{
    [Data] Sprite? goalSprite, smallGoalSprite;

    public override Sprite? GetSprite(string? spriteId) => goalSprite;
    /// <summary>
    /// A record with only goalSprite set answers both calls with it. The reverse does not hold:
    /// GetSprite ignores smallGoalSprite.
    /// </summary>
    public override Sprite? GetSmallSprite(string? spriteId) => smallGoalSprite ?? goalSprite;
}

/// <summary>The picture of the goal's currency.</summary>
public class GoalTypeCurrencyData : BaseGoalTypeUIData
{
    [Data] Sprite? defaultSprite;

    public override Sprite? GetSprite(string? spriteId) => LookUp(spriteId, defaultSprite, d => d.GetCurrencyUIDataAsset(spriteId)?.GoalIconLarge);
    public override Sprite? GetSmallSprite(string? spriteId) => LookUp(spriteId, defaultSprite, d => d.GetCurrencyUIDataAsset(spriteId)?.Icon);
}

/// <summary>The picture of the goal's room.</summary>
public class GoalTypeGeneratorUIData : BaseGoalTypeUIData
{
    [Data] Sprite? defaultSprite;

    public override Sprite? GetSprite(string? spriteId) => LookUp(spriteId, defaultSprite, d => d.GetGenerator(spriteId)?.LargeIcon);
    public override Sprite? GetSmallSprite(string? spriteId) => LookUp(spriteId, defaultSprite, d => d.GetGenerator(spriteId)?.SmallGoalIcon);
}

/// <summary>The picture of the goal's card, be it crew or a room.</summary>
public class GoalTypeUpgradableCurrencyUIData : BaseGoalTypeUIData
{
    [Data] Sprite? defaultGoalSprite, smallDefaultGoalSprite;

    /// <summary>
    /// The crew's look is asked first, and its GoalIconLarge already falls back on the portrait.
    /// The room that owns the card is asked only when both are missing or no such card look exists.
    /// </summary>
    public override Sprite? GetSprite(string? spriteId) => LookUp(spriteId, defaultGoalSprite,
        d => d.GetUpgradeableCurrencyUIData(spriteId)?.GoalIconLarge ?? d.GetGeneratorFromUpgradeableCurrency(spriteId)?.LargeIcon);

    public override Sprite? GetSmallSprite(string? spriteId) => LookUp(spriteId, smallDefaultGoalSprite ?? defaultGoalSprite,
        d => d.GetUpgradeableCurrencyUIData(spriteId)?.FaceIcon ?? d.GetGeneratorFromUpgradeableCurrency(spriteId)?.SmallGoalIcon);
}

/// <summary>A picture of the record's own, by id; the first for a goal about nothing in particular.</summary>
public class GoalTypeSubtypeData : BaseGoalTypeUIData
{
    [Data] SpriteDataAsset[] subSprites = [];

    /// <summary>
    /// An empty or null id matches the first entry at once, while an unknown id gives null. With
    /// entries "a" and "b", null gives the picture of "a", "b" its own, and "c" none.
    /// </summary>
    public override Sprite? GetSprite(string? spriteId) => Array.Find(subSprites, sub => string.IsNullOrEmpty(spriteId) || sub.Id == spriteId)?.Sprite;
    public override Sprite? GetSmallSprite(string? spriteId) => GetSprite(spriteId);
}

public class GoalTypeDataAsset : BaseGoalTypeUIDataAsset<GoalTypeData>;
public class GoalTypeCurrencyDataAsset : BaseGoalTypeUIDataAsset<GoalTypeCurrencyData>;
public class GoalTypeGeneratorUIDataAsset : BaseGoalTypeUIDataAsset<GoalTypeGeneratorUIData>;
public class GoalTypeUpgradableCurrencyUIDataAsset : BaseGoalTypeUIDataAsset<GoalTypeUpgradableCurrencyUIData>;
public class GoalTypeSubtypeDataAsset : BaseGoalTypeUIDataAsset<GoalTypeSubtypeData>;
