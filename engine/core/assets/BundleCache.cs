namespace Engine.Core;

/// <summary>Bundles that were downloaded, each kept as one file by its name and hash. A version counts as a hash below 2^32.</summary>
public static class BundleCache
{
    public static string Folder => Path.Combine(App.DeviceFolder, "bundles");

    public static bool Has(string name, UInt128 hash) => Find(name, hash) is not null;

    /// <summary>The file of a downloaded bundle; null when there is none.</summary>
    public static string? Find(string name, UInt128 hash) => Bundle.IsSafe(name) && File.Exists(FileOf(name, hash)) ? FileOf(name, hash) : null;

    /// <summary>Deletes all downloads. False when a file could not be deleted, as one in use.</summary>
    public static bool Clear()
    {
        try
        {
            if (Directory.Exists(Folder))
                Directory.Delete(Folder, true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The downloaded bundles can't all be deleted: {e.Message}");
            return false;
        }
    }

    /// <summary>Drops all other versions of one bundle.</summary>
    public static void KeepOnly(string name, UInt128 hash)
    {
        var kept = FileOf(name, hash);
        if (Directory.Exists(Path.GetDirectoryName(kept)))
            foreach (var file in Directory.EnumerateFiles(Path.GetDirectoryName(kept)!))
                if (file != kept)
                    File.Delete(file);
    }

    /// <summary>Null when the bundle is not there. A file that was damaged since its download is thrown away.</summary>
    internal static byte[]? Read(string name, UInt128 hash)
    {
        if (Find(name, hash) is not { } file) return null;
        var packed = File.ReadAllBytes(file);
        try
        {
            Bundle.Verify(packed, hash);
            return packed;
        }
        catch (InvalidDataException e)
        {
            Log.Warning($"The downloaded bundle {name} is thrown away: {e.Message}");
            File.Delete(file);
            return null;
        }
    }

    internal static void Store(string name, UInt128 hash, byte[] packed)
    {
        var file = FileOf(name, hash);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file + ".new", packed);
        File.Move(file + ".new", file, overwrite: true);
    }

    // Each bundle has a folder, as its name may be the beginning of another one's.
    static string FileOf(string name, UInt128 hash) => Bundle.IsSafe(name)
        ? Path.Combine(Folder, name.ToLowerInvariant().Replace('/', '+'), hash.ToString("x32"))
        : throw new ArgumentException($"\"{name}\" is no name of a bundle");
}
