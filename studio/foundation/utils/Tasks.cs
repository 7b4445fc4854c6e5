/*
 * Wraps a task's success check and a dictionary add that accepts a null dictionary or key.
 */
using System.Diagnostics.CodeAnalysis;

namespace Bellhaven;

static partial class Utils
{
    [Unused]
    public static class Tasks
    {
        public static bool IsCompletedSuccessfully(Task task) => task.IsCompletedSuccessfully;
    }

    [Unused]
    public static class DictionaryUtils
    {
        /// <summary>
        /// False means nothing was added; a key already present keeps its old value.
        /// </summary>
        public static bool TryAdd<TKey, TValue>([NotNullWhen(true)] Dictionary<TKey, TValue>? dictionary, TKey? key, TValue value) where TKey : notnull =>
            dictionary is not null && key is not null && dictionary.TryAdd(key, value);
    }
}
