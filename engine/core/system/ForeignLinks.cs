namespace Engine.Core;

/// <summary>Players copy their data folders and give them away. A link in one would have the program write wherever it leads.</summary>
static class ForeignLinks
{
    static readonly EnumerationOptions all = new() { AttributesToSkip = 0 };

    /// <summary>Deletes links to files. A folder that is a link may be the player's own doing, so nothing runs until it is one itself.</summary>
    /// <returns>Each deleted link with its target, for the log.</returns>
    internal static List<string> Remove(string folder)
    {
        List<string> removed = [];
        foreach (var entry in new DirectoryInfo(folder).GetFileSystemInfos("*", all))
            if (!entry.Attributes.HasFlag(FileAttributes.ReparsePoint) || entry.LinkTarget is not { } target)
            {
                if (entry is DirectoryInfo) removed.AddRange(Remove(entry.FullName));
            }
            else if (entry is DirectoryInfo) throw new IOException($"{entry.FullName} is only a link to {target}. Put the folder itself there.");
            else
            {
                entry.Delete();
                removed.Add($"{entry.FullName} led to {target}");
            }
        return removed;
    }
}
