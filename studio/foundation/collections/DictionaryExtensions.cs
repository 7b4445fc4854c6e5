/*
 * Fills the gaps of a dictionary from a sequence of pairs and returns the same instance; of two
 * new pairs with one key, the first wins.
 */
namespace Nerith;

public static class DictionaryExtensions
{
    /// <summary>Adds what is missing; what is there stays.</summary>
    public static TDictionary AddDictionary<TDictionary, TKey, TValue>(this TDictionary self, IEnumerable<KeyValuePair<TKey, TValue>> dictionary)
        where TDictionary : IDictionary<TKey, TValue>
    {
        foreach (var (key, value) in dictionary) if (!self.ContainsKey(key)) self.Add(key, value);
        return self;
    }
}
