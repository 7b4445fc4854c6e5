namespace Engine.Core;

/// <summary>Shows one scene file, and shows it anew whenever it or the content is saved.</summary>
public sealed class ScenePreview : IDisposable
{
    readonly string scene;
    readonly List<FileSystemWatcher> watchers = [];
    volatile bool changed = true;

    /// <param name="scene">A path in the content, or the name of a file anywhere.</param>
    public ScenePreview(string scene)
    {
        this.scene = scene;
        foreach (var folder in new[] { Assets.Root, File.Exists(scene) ? Path.GetDirectoryName(Path.GetFullPath(scene))! : "" })
            if (Directory.Exists(folder))
                watchers.Add(Watch(folder));
    }

    FileSystemWatcher Watch(string folder)
    {
        var watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true };
        watcher.Changed += (_, _) => changed = true;
        watcher.Created += (_, _) => changed = true;
        watcher.Renamed += (_, _) => changed = true;
        watcher.EnableRaisingEvents = true;
        return watcher;
    }

    /// <summary>To be called before each frame.</summary>
    public void Update()
    {
        if (!changed)
            return;
        changed = false;
        Assets.Reload();
        Assets.Preload();
        Scenes.Load(scene);
    }

    public void Dispose() => watchers.ForEach(w => w.Dispose());
}
