using Engine.Core;

namespace Tests;

/// <summary>A running engine over content that the test writes.</summary>
public abstract class ContentTest : HostTest
{
    protected override string ContentFolder => Path.Combine(DataFolder, "content");

    /// <param name="files">Names with ending, and what stands in them.</param>
    protected void Write(params (string Name, string Text)[] files)
    {
        foreach (var (name, text) in files)
        {
            var file = Path.Combine(ContentFolder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        Assets.Reload();
    }

    protected SceneObject Open(string scene)
    {
        Scenes.Load(scene);
        Frames(1);
        return Scenes.Active.Roots[0];
    }
}
