/*
 * Builds a text from a modifier's data, with the amounts at its present index and the next;
 * without a group the operation reads "+".
 */
namespace Nerith;

/// <summary>Describes modifiers to developers.</summary>
static class ModifierText
{
    public static string Describe(IModifier modifier, IModifierData data, IModifierGroupData? group) =>
        $"Group: {data.modifierGroupId} \nOperation: {(group?.operation == ModifierGroupOperation.MULTIPLY ? "x" : "+")} \n"
        + $"Current Amount: {data.GetAmount(modifier.modifierDataIndex)} \nNext Amount: {data.GetAmount(modifier.modifierDataIndex + 1)} \n";
}
