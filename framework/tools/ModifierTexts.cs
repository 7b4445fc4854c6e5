/*
 * Builds plain text about modifiers in a StringBuilder that the caller owns. AppendCards keeps the
 * obtained cards with a matching tag, goes through their data entries and hands each fitting one,
 * with its resolved group, to AppendModifier.
 */
using System.Text;

namespace Vantor.Tools.Common;

/// <summary>Describes modifiers to developers.</summary>
public static class ModifierTexts
{
    /// <summary>
    /// A null group is shown as "+", like each operation other than MULTIPLY. The next amount is
    /// read one index further: index 2 shows amounts 2 and 3.
    /// </summary>
    public static StringBuilder AppendModifier(this StringBuilder body, IModifier modifier, IModifierData data, IModifierGroupData? group) => body.Append(
        $"Group: {data.modifierGroupId} \nOperation: {(group?.operation == ModifierGroupOperation.MULTIPLY ? "x" : "+")} \n" +
        $"Current Amount: {data.GetAmount(modifier.modifierDataIndex)} \nNext Amount: {data.GetAmount(modifier.modifierDataIndex + 1)} \n");

    /// <summary>Tells how the player's cards with one of these tags change a thing.</summary>
    public static void AppendCards(this StringBuilder body, IModifiable changed, IModifier[] modifiers, string[] cardTags, ITagService tags, IDataResolver dataResolver)
    {
        foreach (var card in modifiers.OfType<IUpgradeableCurrency>().Where(card => card.obtained && tags.ContainsAnyTags(card.tagDatas, cardTags)))
        {
            foreach (var data in card.modifierDataCollection.modifierDatas)
            {
                if (data.affectAll || data.modifiableId == changed.modifiableData.modifiableId)
                    body.Append($"Modifier\nId: {card.modifierId} \n")
                        .AppendModifier(card, data, dataResolver.Resolve<IModifierGroupData>(data.modifierGroupId)).Append('\n');
            }
        }
    }
}
