/*
 * Runs the engine without a window and saves what it draws as PNG files. Play starts a Host on the
 * content folder and hands it to a callback; Run and WriteFilm step it there by sixtieths of a
 * second onto a surface, which Save encodes once the host is gone. Write and WriteStrip both go
 * through Run: one names a scene, the other passes none and builds its own objects in the prepare
 * callback.
 */
using Engine;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;
using SkiaSharp;

namespace Art;

/// <summary>Draws scenes and figures by the game's own engine, without a window.</summary>
static class ScenePicture
{
    /// <summary>A scene as it looks after some time, in a window of that width.</summary>
    public static void Write(string png, string content, string scene, int width = 1080, double seconds = 1) => Run(png, content, scene, width, width * 16 / 9, seconds, _ => { });

    /// <summary>Moments of a clip side by side, to judge the motion.</summary>
    /// <param name="clips">Joined by +, for tracks 0, 1 and so on.</param>
    public static void WriteStrip(string png, string content, string figure, string clips, int moments, string? skin) =>
        Run(png, content, null, 1080, 1920, 0.1, _ =>
        {
            const int columns = 4;
            var canvas = new SceneObject("Strip");
            canvas.Add<Canvas>();
            canvas.Add<Image>().Colour = new(.34f, .29f, .49f);
            for (int i = 0; i < moments; i++)
            {
                var moment = new SceneObject($"Moment {i}", canvas);
                // Four columns of 270 fill the width of 1080, evenly about 0: moment 0 is at -405,
                // 560 and moment 5 at -135, 100.
                moment.RectTransform.AnchoredPosition = new(270 * (i % columns) - 405, 560 - 460 * (i / columns));
                moment.Transform.LocalScale = new(.72f);
                var graphic = moment.Add<FigureGraphic>();
                (graphic.Figure, graphic.StartClip) = (Assets.Load<Figure>(figure), "");
                if (skin != null)
                    graphic.Skin = skin;
                var entries = clips.Split('+').Select((clip, track) => graphic.Player.Set(track, clip, loop: true)
                    ?? throw new InvalidDataException($"{figure} has no clip {clip}")).ToList();
                // The longest clip sets the span, and shorter ones repeat within it. With lengths
                // of 2 and 0.5 and 8 moments, moment 3 is at 0.75, which is 0.25 in the short
                // clip. The times are set after the step of one second, so that it can't shift
                // them.
                double length = entries.Max(entry => entry.Clip.Length);
                graphic.Player.Update(1);
                foreach (var entry in entries)
                    entry.Time = length * i / moments % entry.Clip.Length;
                graphic.Player.Update(0);
                graphic.Player.Frozen = true;
            }
        });

    /// <summary>Moments of a scene side by side, that many over so many seconds.</summary>
    public static void WriteFilm(string png, string content, string scene, int moments, double seconds)
    {
        const int width = 540, height = 960, columns = 4;
        // Rounds the rows up: 9 moments take 3.
        using var film = SKSurface.Create(new SKImageInfo(width * columns, height * ((moments + columns - 1) / columns)));
        using var frame = SKSurface.Create(new SKImageInfo(width, height));
        Play(content, scene, host =>
        {
            for (int i = 0; i < moments; i++)
            {
                // The host goes on from the moment before, so a picture shows the end of its share
                // of the time: 8 moments over 4 seconds are taken after about 0.5, 1, 1.5 seconds
                // and so on.
                for (double time = 0; time < seconds / moments; time += 1 / 60.0)
                    host.Frame(1 / 60.0, frame.Canvas);
                using var picture = frame.Snapshot();
                film.Canvas.DrawImage(picture, i % columns * width, i / columns * height, SKSamplingOptions.Default);
            }
        });
        Save(film, png);
    }

    static void Run(string png, string content, string? scene, int width, int height, double seconds, Action<Host> prepare)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Play(content, scene, host =>
        {
            prepare(host);
            for (double time = 0; time < seconds; time += 1 / 60.0)
                host.Frame(1 / 60.0, surface.Canvas);
        });
        Save(surface, png);
    }

    static void Play(string content, string? scene, Action<Host> play)
    {
        // A fresh folder keeps the run apart from data of earlier ones. It is deleted after the
        // inner block has disposed of the host that was given it.
        var data = Directory.CreateTempSubdirectory("art-").FullName;
        using (var host = new Host(new HostOptions { ContentFolder = Path.GetFullPath(content), DataFolder = data, FirstScene = scene, Assemblies = [typeof(Bellhaven.Utils).Assembly, System.Reflection.Assembly.Load("platform")] }))
        {
            host.Frame(1 / 60.0);
            play(host);
        }
        Directory.Delete(data, recursive: true);
    }

    static void Save(SKSurface surface, string png)
    {
        using var image = surface.Snapshot();
        using var file = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(png, file.ToArray());
    }
}
