using Engine.Core;

namespace Nerith;

/// <summary>The words that the screens of cards share.</summary>
public static class CardTexts
{
    /// <summary>Stands for a number that a room does not have yet.</summary>
    public const string None = "N/A";

    /// <summary>The text of a term, with the values in place of {0}, {1} and so on.</summary>
    public static string Fill(string term, params object?[] values) => string.Format(QvTranslation.Get(term), values);

    /// <param name="mostLetters">Of a longer text only the first sentence is given.</param>
    public static string Description(string cardId, int mostLetters = int.MaxValue)
    {
        var text = Terms.Translate("BalanceData/Description/" + cardId) ?? "";
        return text.Length > mostLetters && text.IndexOf(". ", StringComparison.Ordinal) is > 0 and var end ? text[..(end + 1)] : text;
    }

    /// <summary>Says in words what a card does for its room, or for all.</summary>
    /// <param name="roomTerm">Takes the room's name. One that doesn't fit has a sentence of its own below this term.</param>
    public static string Influence(IModifierData data, string roomTerm, string everyRoomTerm) => data.affectAll ? QvTranslation.Get(everyRoomTerm)
        : Terms.Translate($"{roomTerm}/{data.modifiableId}") ?? Fill(roomTerm, QvTranslation.EntityIdToName(data.modifiableId));

    /// <summary>Tells what comes of an improvement for a room that is not in this chapter.</summary>
    public static string WhyNothingChanges(this IGeneratorService rooms, string roomId) => Fill(rooms.HasStayedBehind(roomId)
        ? "UI/CharacterUpgradeConfirmationPanel/StayedBehind" : "UI/CharacterUpgradeConfirmationPanel/Body", QvTranslation.EntityIdToName(roomId));

    /// <summary>Rounded down: nothing looks like more than it is.</summary>
    public static string Number(double value) => NumberFormatter.FormatDouble(value, roundDown: true);

    /// <summary>A room's earnings in a second. In whole numbers, its first Echoes would seem to earn nothing, or not to add anything.</summary>
    public static string Rate(double perSecond) => perSecond < 10 ? $"{perSecond:0.##}" : perSecond < 100 ? $"{perSecond:0.#}" : Number(perSecond);
}
