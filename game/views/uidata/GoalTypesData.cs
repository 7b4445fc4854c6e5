/*
 * Finds a goal's picture from the name of its kind and the id of its subject. Find asks five
 * containers in a fixed order for an asset whose Id equals the kind, and that asset turns the
 * subject's id into a large or a small sprite. An unknown kind gives null.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The pictures of all kinds of goal. The first list that knows a kind answers for it.</summary>
public class GoalTypesData : BaseUIData
{
    [Data] string goalTypesId = "";
    [Data] GoalTypeContainer<GoalTypeDataAsset> genericGoalTypeData = new();
    [Data] GoalTypeContainer<GoalTypeCurrencyDataAsset> currencyGoalTypeData = new();
    [Data] GoalTypeContainer<GoalTypeGeneratorUIDataAsset> generatorGoalTypeData = new();
    [Data] GoalTypeContainer<GoalTypeUpgradableCurrencyUIDataAsset> upgradeableCurrencyGoalTypeData = new();
    [Data] GoalTypeContainer<GoalTypeSubtypeDataAsset> subGoalTypeData = new();

    public override string Id => goalTypesId;

    /// <param name="goalType">The name of the goal's class, without its namespace.</param>
    public Sprite? GetGoalTypeSprite(string goalType, string? spriteId) => Find(goalType)?.GetSprite(spriteId);
    public Sprite? GetSmallGoalTypeSprite(string goalType, string? spriteId) => Find(goalType)?.GetSmallSprite(spriteId);

    /// <summary>
    /// The search ends with the first asset found, so later containers are not asked even if that
    /// asset has no picture for the subject. The cast on the last operand gives the whole chain its
    /// common type.
    /// </summary>
    IGoalTypeUIData? Find(string goalType) =>
        genericGoalTypeData.GetGoalTypeDataAsset(goalType) ?? currencyGoalTypeData.GetGoalTypeDataAsset(goalType)
        ?? generatorGoalTypeData.GetGoalTypeDataAsset(goalType) ?? upgradeableCurrencyGoalTypeData.GetGoalTypeDataAsset(goalType)
        ?? (IGoalTypeUIData?)subGoalTypeData.GetGoalTypeDataAsset(goalType);
}

public class GoalTypesDataAsset : BaseUIDataAsset<GoalTypesData>;

public class GoalTypeContainer<T> where T : class, IGoalTypeUIData
{
    [Data] T[] dataAssetList = [];

    public T? GetGoalTypeDataAsset(string goalType) => Array.Find(dataAssetList, asset => asset.Id == goalType);
}
