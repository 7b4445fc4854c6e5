using Engine.Core;

namespace Vantor.Implementation;

/// <summary>All that one save pass changes, as texts.</summary>
sealed class SavePass
{
    public readonly Dictionary<string, string> Texts = [];
    public readonly List<string> Deleted = [];
    public Preferences.Changes? Preferences;

    /// <summary>Records that are marked again when the pass fails.</summary>
    public KeyValuePair<string, ISavedData>[] Records = [];
    public readonly List<Exception> Failures = [];
    /// <summary>Whether the pass stands in the journal: from then on the folder sees to the rest, however long that takes.</summary>
    public bool IsInJournal;
}
