/*
 * Gathers the faults of the current screen as lines of text, each an object's path and what is
 * wrong there. OnScreen has labels judged by OfText and pictures by OfPicture; a null from them
 * means no fault, passes through Tell and is dropped at the end.
 */
using System.Text.RegularExpressions;

namespace Voyaging;

/// <summary>Finds what a program can see to be wrong with a screen.</summary>
public static partial class Flaw
{
    const float LeastSize = 26;

    /// <summary>Terms, ids, names in braces, numbers that failed, and the samples of the scene files.</summary>
    [GeneratedRegex(@"^[A-Z]\w+/[A-Za-z]|\b(mg|shrd)_|\bev-[A-Z]{2}|[{}]|\bNaN\b|Infinity|888\.88ab")]
    private static partial Regex NotForPlayers { get; }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags { get; }

    /// <summary>
    /// The filter is asked about labels and pictures only; an active key without an action is
    /// reported even where it would say no.
    /// </summary>
    public static IEnumerable<string> OnScreen(Func<Component, bool> counts) =>
        Sight.Labels.Where(label => counts(label) && Sight.IsOnScreen(Sight.Middle(label.Object))).Select(label => Tell(label, OfText(label)))
            .Concat(Scenes.FindAll<Image>().Where(image => image.IsActive && counts(image) && Sight.Shows(image.Object)).Select(image => Tell(image, OfPicture(image))))
            .Concat(Sight.Keys.OfType<PushButton>().Where(key => key.IsActive).Select(key => Tell(key, key.onClickActions.IsEmpty ? "is a key that does nothing" : null)))
            .OfType<string>();

    internal static string Name(Component at, int depth = 6) => string.Join('/', at.Object.PathInScene.Split('/').TakeLast(depth));

    static string? Tell(Component at, string? flaw) => flaw is null ? null : $"{Name(at)} {flaw}";

    static string? OfText(Label label)
    {
        // Without its tags, a term behind an opening tag stands at the start, where the pattern
        // looks for it.
        if (NotForPlayers.IsMatch(Tags.Replace(label.Text, ""))) return $"\"{label.Text}\" is not for players";
        // Half a unit is tolerated: 25.5 passes, 25.4 is reported as 25.
        if (label.ShownSize < LeastSize - 0.5f) return $"\"{label.Text}\" has size {label.ShownSize:0}";
        if (!label.AutoSize && !label.Wrap) return null;
        // At size 40, text may exceed its box by 4 across and 28 down.
        var (room, needed) = (label.RectTransform.Size, label.ShownExtent);
        // A line is higher than its letters.
        return needed.X > room.X + 4 || needed.Y > room.Y + label.ShownSize * 0.7f ? $"\"{label.Text}\" doesn't fit its box" : null;
    }

    /// <summary>
    /// White without a sprite passes if it is translucent, at most 8 wide or high, or a mask that
    /// hides its graphic.
    /// </summary>
    static string? OfPicture(Image image) => image.Colour switch
    {
        { R: 1, G: 0, B: 1 } => "is magenta",
        { R: 1, G: 1, B: 1, A: 1 } when image.Sprite is null && image.Get<Mask>() is not { ShowsGraphic: false } && image.RectTransform.Size is { X: > 8, Y: > 8 } => "has no sprite",
        _ => null,
    };
}
