/*
 * Writes the keys, controls and icons of the interface as SVG files, in the folders ui and icons
 * below the one given. File names are built from the family, state or name of the drawing, so
 * these must stay distinct.
 */
namespace Art;

/// <summary>What is written where. The index for people is content/art/README.md.</summary>
static class Assets
{
    public static void Write(string folder)
    {
        Interface(Path.Combine(folder, "ui"));
        Icons(Path.Combine(folder, "icons"));
    }

    static void Interface(string folder)
    {
        foreach (var (family, colours) in Keys.Families)
            foreach (var state in Keys.States)
            {
                SvgFile.Write($"{folder}/key-{family}-{state}", (128, 112), (0, 0), Keys.Draw(128, 112, colours, state, 26, 10), "data-border='34 50 34 46'");
                SvgFile.Write($"{folder}/key-small-{family}-{state}", (72, 64), (0, 0), Keys.Draw(72, 64, colours, state, 16, 7), "data-border='24 30 24 28'");
            }
        foreach (var sprite in Controls.All)
            SvgFile.Write($"{folder}/{sprite.Name}", (sprite.Width, sprite.Height), (0, 0), sprite.Art, sprite.Border == "" ? "" : $"data-border='{sprite.Border}'");
    }

    static void Icons(string folder)
    {
        // The type is written as Art.Icons because Icons alone means this method here. Both sizes
        // put the origin in the middle: 56 of 112 and 128 of 256.
        foreach (var name in Art.Icons.Interface.Keys.Concat(Art.Icons.Things.Keys))
        {
            SvgFile.Write($"{folder}/icon-{name}", (112, 112), (56, 56), Art.Icons.Draw(name));
            SvgFile.Write($"{folder}/icon-{name}-large", (256, 256), (128, 128), At(0, 0, 224 / 96.0, Art.Icons.Draw(name, .62)));
        }
    }
}
