/*
 * Describes one effect of a modifier, with its target, group and amounts, and the group, which
 * says how several amounts become one. The group's id is the link: entries refer to it, the
 * formula text uses it as a word, and the parser matches the two to decide which amounts to feed.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class ModifierData : IModifierData
{
    /// <summary>Aims at everything that a formula with the group is made for.</summary>
    [Data] bool _affectAll;
    [Data, GuidReference(typeof(IModifiableData))] string _modifiableId = "";
    [Data, GuidReference(typeof(IModifierGroupData))] string _modifierGroupId = "";
    /// <summary>The amount for each level.</summary>
    [Data] double[] _amounts = [];

    public ModifierData() { }

    public ModifierData(bool affectAll, string modifiableId, string modifierGroupId, params double[] amounts)
    {
        _affectAll = affectAll;
        _modifiableId = modifiableId;
        _modifierGroupId = modifierGroupId;
        _amounts = amounts;
    }

    public bool affectAll => _affectAll;
    public string modifiableId => _modifiableId;
    public string modifierGroupId => _modifierGroupId;
    public double[] amounts => _amounts;

    /// <summary>
    /// Levels past the end use the last amount: with 1, 2 and 5, index 1 gives 2 and index 7 gives
    /// 5. An empty array or a negative index throws, which ModifierFormulaParser.Parse logs and
    /// turns into 0.
    /// </summary>
    public double GetAmount(int index) => _amounts[Math.Min(index, _amounts.Length - 1)];
}

public class ModifierGroupData : IModifierGroupData
{
    [Data, ReadOnly] string _id = "";
    [Data] ModifierGroupOperation _operation;

    public ModifierGroupData() { }

    public ModifierGroupData(string id, ModifierGroupOperation operation)
    {
        _id = id;
        _operation = operation;
    }

    public string id => _id;
    public ModifierGroupOperation operation => _operation;

    /// <summary>
    /// ModifierGroupToken calls this from the second amount on: 3 and then 4 become 7 or 12. An
    /// unknown operation is logged and leaves the value as it is.
    /// </summary>
    public void Apply(double modifierAmount, ref double modifiedValue)
    {
        switch (_operation)
        {
            case ModifierGroupOperation.ADD: modifiedValue += modifierAmount; break;
            case ModifierGroupOperation.MULTIPLY: modifiedValue *= modifierAmount; break;
            default:
                VantorLog.LogException(new DataNotFoundException($"Invalid symbol <b>{_operation}</b> found for the ModifierGroupData <b>{_id}</b>."));
                break;
        }
    }
}

[GuidReferenceable(typeof(IModifierGroupData))]
public class ModifierGroupDataAsset : StaticDataAsset<ModifierGroupData>;
