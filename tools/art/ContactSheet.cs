/*
 * Lays out picture files, SVG or PNG, on one sheet and writes it as a PNG. Load turns both kinds
 * into an SKPicture, so Write can treat them alike. Write works out the places first, because the
 * height of the surface depends on the last row, and then draws the pictures in the same order.
 */
using SkiaSharp;
using Svg.Skia;

namespace Art;

/// <summary>Draws written files side by side, by the renderer that the game uses.</summary>
static class ContactSheet
{
    const int Margin = 12, Width = 2240;

    public static void Write(string png, string[] files, float scale = 1)
    {
        var pictures = files.Select(Load).ToList();
        var places = new List<SKPoint>();
        float x = Margin, y = Margin, row = 0;
        foreach (var picture in pictures)
        {
            float width = picture.CullRect.Width * scale, height = picture.CullRect.Height * scale;
            // The first picture of a row stays there even if it is too wide, as x is then Margin.
            // At scale 1, pictures 1000 wide start at 12 and 1024; a third at 2036 would run past
            // 2240, so it opens a new row.
            if (x > Margin && x + width + Margin > Width)
                (x, y, row) = (Margin, y + row + Margin, 0);
            places.Add(new SKPoint(x, y));
            x += width + Margin;
            row = Math.Max(row, height);
        }
        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(y + row + Margin)));
        // Half dark, half light: art has to hold on both.
        surface.Canvas.Clear(SKColor.Parse("#8A7FA8"));
        for (int i = 0; i < pictures.Count; i++)
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(places[i]);
            surface.Canvas.Scale(scale);
            surface.Canvas.ClipRect(pictures[i].CullRect);
            surface.Canvas.DrawPicture(pictures[i]);
            surface.Canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(png, data.ToArray());
    }

    static SKPicture Load(string file)
    {
        if (file.EndsWith(".png"))
        {
            using var image = SKImage.FromEncodedData(file);
            using var recorder = new SKPictureRecorder();
            recorder.BeginRecording(image.Info.Rect).DrawImage(image, 0, 0, SKSamplingOptions.Default);
            return recorder.EndRecording();
        }
        var svg = new SKSvg();
        return svg.Load(file) ?? throw new InvalidDataException($"{file} holds no picture");
    }
}
