using AssetBundles;
using Engine;
using Engine.Core;
using Engine.Desktop;
using Engine.Drawing;
using SkiaSharp;

namespace MakeDo;

static class Program
{
    /// <summary>The plain screens have profiles of their own: their debug tools must never touch a player's progress.</summary>
    const string Reference = "reference";
    const string FirstProfile = "keeper";

    static int Main(string[] words)
    {
        if (words.Contains("--help"))
        {
            Console.WriteLine(Arguments.Usage);
            return 0;
        }
        var isOpen = false;
        try
        {
            var arguments = Arguments.Read(words);
            var content = Path.TrimEndingDirectorySeparator(arguments.Content ?? FindContent(AppContext.BaseDirectory));
            if (!IsContent(content)) throw StartFailure.ContentMissing($"{content} is not the game's content");
            if (arguments.Pack)
            {
                Utility.PackShippedBundles(content);
                ReadyArt.Pack(content);
                return 0;
            }
            CheckFiles(content);
            // Looking at a scene touches no player's saves.
            var looks = arguments.Preview is not null || arguments.Shot is not null || arguments.Editor;
            using var profile = new Profile(looks && arguments.Profile is null ? null : ProfileName(arguments));
            var record = looks ? null : new StartRecord(profile.DeviceFolder);
            var options = GameProgram.Options(content, profile.Folder, profile.SharedFolder) with { KeepsArt = !looks, Debug = arguments.Debug };
            if (arguments.Preview is not null) options = options with { FirstScene = null };
            else if (arguments.Editor) options = GameProgram.AsEditor(options);
            else if (arguments.Reference) options = GameProgram.AsReference(options);
            // Skia begins by reading all fonts of the system, whether we want them or not.
            _ = Task.Run(() => SKFontManager.Default);
            // The game gets ready while the system opens the window and finds the graphics card.
            var building = Task.Run(() => new Host(options));
            using var icon = typeof(Program).Assembly.GetManifestResourceStream("icon");
            using var window = arguments.Shot is null ? new Window("Make Do", arguments.Size, arguments.OpenGL, icon) : null;
            var begun = Task.Run(async () =>
            {
                var built = await building;
                built.Frame(0);
                return built;
            });
            window?.Connect();
            using var host = begun.GetAwaiter().GetResult();
            using var preview = arguments.Preview is { } scene ? new ScenePreview(scene) : null;
            if (window is null) return Shoot(host, preview, arguments.Shot!, arguments.Size ?? (540, 960)) ? 0 : 1;
            isOpen = true;
            window.Run(host, preview is not null ? preview.Update : record is not null ? record.Follow : null);
            return 0;
        }
        catch (ArgumentException wrong)
        {
            Console.Error.WriteLine($"{wrong.Message}\n\n{Arguments.Usage}");
            return 2;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Console.Error.WriteLine($"Make Do {(isOpen ? "had to close" : "cannot start")}: {failure.Message}");
            // A player who clicked on an icon sees no console. Tools are started from one, and nobody may be there to close a window.
            if (!words.Any(word => word is "--shot" or "--pack" or "--preview" or "--editor")) MessageBox.Show("Make Do", StartFailure.AdviceFor(failure, isOpen));
            return 1;
        }
    }

    static string ProfileName(Arguments arguments)
    {
        if (arguments.Reference) return arguments.Profile is { } with ? $"{with}-{Reference}" : Reference;
        if (arguments.Profile is not { } name) return FirstProfile;
        return $"-{name}".EndsWith($"-{Reference}", StringComparison.OrdinalIgnoreCase) ? throw Profile.NameInUse(name) : name;
    }

    /// <summary>Beside the program, or in the source that it was built from.</summary>
    static string FindContent(string folder)
    {
        for (var above = new DirectoryInfo(folder); above is not null; above = above.Parent)
            if (Path.Combine(above.FullName, "content") is var content && IsContent(content))
                return content;
        throw StartFailure.ContentMissing($"there is no folder \"content\" at or above {folder}");
    }

    /// <summary>A published folder has a list of them, as copies and unpacked archives may be incomplete. Of the sources only the scenes are looked for without which the window stays black.</summary>
    static void CheckFiles(string content)
    {
        var list = content + ".files";
        var names = File.Exists(list) ? File.ReadLines(list) : ["scenes/Boot.xml", "scenes/DataDownloader.xml", "scenes/Overworld.xml"];
        string[] missing = [.. names.Select(name => Path.Combine(content, name.Replace('\\', '/'))).Where(file => !File.Exists(file))];
        if (missing.Length > 0) throw StartFailure.ContentMissing(missing[0] + (missing.Length > 1 ? $" and {missing.Length - 1} more are missing" : " is missing"));
    }

    static bool IsContent(string folder) => Directory.Exists(Path.Combine(folder, "scenes"));

    /// <returns>False after an error: the picture is written, but it may not show what was meant.</returns>
    static bool Shoot(Host host, ScenePreview? preview, string file, (int Width, int Height) size)
    {
        const int second = 60;
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var faultless = Log.Lines.All(line => line.Level != LogLevel.Error);
        Log.ErrorWatcher = _ => faultless = false;
        for (var i = 0; i < second; i++)
        {
            // Loaded once, whatever is saved meanwhile.
            if (i == 0) preview?.Update();
            else preview?.Reveal();
            host.Frame(1.0 / second, surface.Canvas);
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
        return faultless;
    }
}
