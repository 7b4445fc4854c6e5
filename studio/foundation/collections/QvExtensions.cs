/*
 * Adds stateless helpers to transforms, vectors, visuals, strings, lists and dictionaries. The
 * random helpers draw their indexes from RandomSource.Range and rely on its upper bound being left
 * out, so that Count itself is never drawn.
 */
using System.Numerics;
using Engine.Core;

public static class QvExtensions
{
    /// <summary>Destroys the direct children, at the end of the frame.</summary>
    public static void ClearChildren(this Transform transform)
    {
        // Going from the last child down keeps the indexes still to come valid, should a child
        // leave the list on the way.
        for (var i = transform.Object.Children.Count - 1; i >= 0; i--) EngineObject.Destroy(transform.Object.Children[i]);
    }

    public static float AngleRadians(this Vector2 vector) => MathF.Atan2(vector.Y, vector.X);
    /// <summary>-180 to 180, counter-clockwise from the right.</summary>
    public static float Angle(this Vector2 vector) => float.RadiansToDegrees(vector.AngleRadians());

    /// <summary>
    /// The default compares by the current culture, so results can differ between machines. A
    /// comparison that is passed in decides alone, also about case.
    /// </summary>
    public static bool ContainsIgnoreCase(this string text, string value, StringComparison stringComparison = StringComparison.CurrentCultureIgnoreCase) =>
        text.Contains(value, stringComparison);

    public static void SetAlpha(this IVisual? visual, float alpha)
    {
        if (visual.IsAlive()) visual.Alpha = alpha;
    }

    public static T RandomItem<T>(this IList<T> list) =>
        list.Count > 0 ? list[RandomSource.Range(0, list.Count)] : throw new IndexOutOfRangeException("Cannot select a random item from an empty list");

    /// <summary>Picks by chance, but never the same item twice in a row.</summary>
    /// <param name="last">The caller keeps it from one pick to the next.</param>
    public static T RandomOther<T>(this IList<T> list, ref int last) =>
        list[last = (last + RandomSource.Range(1, Math.Max(2, list.Count))) % list.Count];

    /// <summary>
    /// Works in place. Each position in turn receives a random item from those not yet placed; the
    /// last one is left with what remains.
    /// </summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var i = 0; i < list.Count - 1; i++)
        {
            // Starts at i, not 0, so that placed items stay put and an item may keep its place.
            // With 4 items and i = 2, j is 2 or 3.
            var j = RandomSource.Range(i, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    public static T RemoveLast<T>(this IList<T> list)
    {
        if (list.Count == 0) throw new IndexOutOfRangeException("An empty list has no last item");
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// <summary>
    /// With the default of 0 a missing item looks like the first one; pass -1 to tell them apart.
    /// </summary>
    public static int GetItemIndex<T>(this IList<T> list, T searchItem, int defaultIndex = 0) => list.IndexOf(searchItem) is >= 0 and var index ? index : defaultIndex;

    /// <summary>
    /// Looks the value up before removing it, since the interface's own Remove doesn't hand it out.
    /// A missing key gives false and a default value.
    /// </summary>
    public static bool Remove<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, out TValue? value) =>
        dictionary.TryGetValue(key, out value) && dictionary.Remove(key);

    /// <summary>
    /// A missing key and a stored default value give the same answer.
    /// </summary>
    public static TValue? GetOrDefault<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key) =>
        dictionary.TryGetValue(key, out var value) ? value : default;

    /// <summary>
    /// The new value is stored as well as returned, so the next call with this key finds it.
    /// </summary>
    public static TValue GetOrInsertNew<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key) where TValue : new() =>
        dictionary.TryGetValue(key, out var value) ? value : dictionary[key] = new TValue();

    /// <summary>
    /// A null source adds nothing. With overwriteExisting the last pair of a key wins, otherwise
    /// the first.
    /// </summary>
    public static void AddCollection<TKey, TValue>(this IDictionary<TKey, TValue> to, IEnumerable<KeyValuePair<TKey, TValue>>? from, bool overwriteExisting)
    {
        foreach (var (key, value) in from ?? [])
            if (overwriteExisting || !to.ContainsKey(key)) to[key] = value;
    }
}
