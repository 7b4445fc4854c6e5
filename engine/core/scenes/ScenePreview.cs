namespace Engine.Core;

/// <summary>Shows one scene file, and shows it anew whenever it or the content is saved.</summary>
public sealed class ScenePreview : IDisposable
{
    readonly string scene;
    readonly List<FileSystemWatcher> watchers = [];
    volatile bool changed = true;
    bool fresh;

    /// <param name="scene">A path in the content, or the name of a file anywhere.</param>
    public ScenePreview(string scene)
    {
        this.scene = scene;
        Watch(Assets.Root, "*", below: true);
        // A file elsewhere may lie among many that have nothing to do with it.
        if (File.Exists(scene)) Watch(Path.GetDirectoryName(Path.GetFullPath(scene))!, "*.xml", below: false);
    }

    void Watch(string folder, string files, bool below)
    {
        if (!Directory.Exists(folder)) return;
        var watcher = new FileSystemWatcher(folder, files) { IncludeSubdirectories = below };
        watcher.Changed += (_, _) => changed = true;
        watcher.Created += (_, _) => changed = true;
        watcher.Renamed += (_, _) => changed = true;
        watcher.EnableRaisingEvents = true;
        watchers.Add(watcher);
    }

    /// <summary>To be called before each frame.</summary>
    public void Update()
    {
        Reveal();
        if (!changed)
            return;
        changed = false;
        Assets.Reload();
        Assets.Preload();
        Scenes.Load(scene);
        fresh = true;
    }

    /// <summary>Switches on the roots of what the last frame loaded: panels are authored switched off.</summary>
    public void Reveal()
    {
        if (!fresh) return;
        fresh = false;
        foreach (var root in Scenes.Active.Roots.ToArray()) root.Active = true;
    }

    public void Dispose() => watchers.ForEach(w => w.Dispose());
}
