namespace Voyaging;

/// <summary>A text whose letters run into another text or an icon, leave the key or plate that holds them, or lie under a key or plate.</summary>
/// <remarks>The check compares only what lies on one sheet: a list slides under its frame, the world under the header, and all of it under a panel.</remarks>
public sealed record Overlap(Label Text, string How, Graphic Other)
{
    /// <summary>Units that boxes may share: letters and plates don't fill their corners.</summary>
    const float Slack = 3;
    /// <summary>Seconds in which anything that only passes by has gone, also the cheer for an improvement.</summary>
    const double Rest = 6, BetweenLooks = 0.5;

    readonly string words = $"{Flaw.Name(Text)} \"{Text.Text}\" {How} {Flaw.Name(Other, 3)}";

    public override string ToString() => words;

    /// <summary>The overlaps that stay. Time passes only if there are any.</summary>
    public static List<Overlap> AtRest(Game game)
    {
        var found = Now(game).ToList();
        for (var waited = 0.0; waited < Rest && found.Count > 0; waited += BetweenLooks)
        {
            game.Play(BetweenLooks);
            found = [.. found.IntersectBy(Now(game).Select(still => (still.Text, still.Other)), first => (first.Text, first.Other))];
        }
        return found;
    }

    static IEnumerable<Overlap> Now(Game game) => !game.IsRunning ? [] : Scenes.FindAll<Graphic>()
        .Where(graphic => graphic is Label or Image && graphic is { IsActive: true, Alpha: > 0.5f } && IsDrawn(graphic.Object))
        .GroupBy(SheetOf).SelectMany(sheet => On([.. sheet.OrderBy(Sorting)]));

    static bool IsDrawn(SceneObject o) => Sight.Shows(o) && o.InParents<Canvas>() is { Camera: { } camera } canvas && (camera.LayerMask >> canvas.Object.Layer & 1) == 1;

    static object SheetOf(Graphic graphic) => (object?)graphic.Object.Parent?.InParents<ScrollView>()
        ?? (graphic.InParents<IPanel>() is { } panel and not FooterPanel ? panel : graphic.InParents<Canvas>()!.Camera!);

    /// <summary>The place at which a graphic is drawn. Between two with the same place, the tree decides.</summary>
    static (int Layer, int Order) Sorting(Graphic graphic)
    {
        var canvas = graphic.InParents<Canvas>()!;
        while (!canvas.OverrideSorting && canvas.Object.Parent?.InParents<Canvas>() is { } outer) canvas = outer;
        return (canvas.SortingLayer, canvas.SortingOrder);
    }

    /// <param name="sheet">The backmost first.</param>
    static IEnumerable<Overlap> On(Graphic[] sheet)
    {
        List<Writing> earlier = [];
        foreach (var (depth, graphic) in sheet.Index())
        {
            if (graphic is not Label label || new Writing(label) is not { Letters.Count: > 0 } text) continue;
            var (under, over) = (sheet[..depth].OfType<Image>().ToList(), sheet[depth..].OfType<Image>().Where(IsPlate).ToList());
            // Nobody sees it: another page lies on it.
            if (over.Exists(plate => !IsKey(plate) && text.IsWithin(plate))) continue;

            if (over.Find(plate => text.Meets(plate, plate.RectTransform.Rect)) is { } cover) yield return new(label, "lies under", cover);
            var holder = under.FindLast(picture => Carries(picture, label) && text.IsCentredOn(picture));
            if (holder is not null && !text.IsWithin(holder)) yield return new(label, "spills from", holder);
            // Pictures under the text's plate can't touch it.
            var beside = sheet[(holder is null ? 0 : Array.IndexOf(sheet, holder) + 1)..];
            if (beside.OfType<Image>().FirstOrDefault(icon => IsIcon(icon) && text.Meets(icon, Core(icon))) is { } picture) yield return new(label, "runs into", picture);
            // The same words twice are a shadow, or the tutorial's copy of a key.
            if (earlier.Find(other => other.Label.Text != label.Text && text.Meets(other)) is { } met) yield return new(label, "runs into", met.Label);
            earlier.Add(text);
        }
    }

    /// <summary>Fills its box, as other pictures needn't.</summary>
    static bool IsPlate(Image image) => image.Get<Mask>() is not { ShowsGraphic: false } && !IsHollow(image)
        && (image is { TakesInput: true } or { Type: ImageType.Sliced } or { Sprite: null, Type: ImageType.Simple } || IsKey(image));

    static bool IsHollow(Image image) => image.Sprite?.Name is { } name && (name.Contains("glow") || name.Contains("picture-frame"));
    static bool IsKey(Image image) => image.Name == "Cap";
    static bool IsIcon(Image image) => image.Sprite?.Name.Contains("icon-") == true;

    /// <summary>The part of an icon's box that any icon fills.</summary>
    static Rect Core(Image icon)
    {
        var box = icon.RectTransform.Rect;
        var reach = new Vector2(Math.Min(box.Width, box.Height) * 0.35f);
        return Rect.Between(box.Centre - reach, box.Centre + reach);
    }

    /// <summary>Any picture carries what is below it in the tree, and a plate what is beside it, as a key's face. A text with a contour may cross a bar's filling.</summary>
    static bool Carries(Image picture, Label text) =>
        IsBelow(text.Object, IsKey(picture) || IsPlate(picture) && text.Contour == 0 ? picture.Object.Parent : picture.Object);

    static bool IsBelow(SceneObject? o, SceneObject? above) => o is not null && (o == above || IsBelow(o.Parent, above));

    /// <summary>The letters of a label. They are measured in the other thing's own space, as either may be turned.</summary>
    sealed class Writing(Label label)
    {
        public Label Label => label;
        public List<Rect> Letters { get; } = label.Letters();

        Rect Whole => whole ??= Around([.. Letters.Select(letter => letter.Min), .. Letters.Select(letter => letter.Max)]);
        Rect? whole;

        public bool IsCentredOn(Image picture) => picture.RectTransform.Rect.Contains(In(picture, Whole).Centre);

        public bool IsWithin(Image plate) => IsCentredOn(plate) && plate.RectTransform.Rect is var room
            && Letters.TrueForAll(letter => In(plate, letter) is var box && Vector2.Max(room.Min - box.Min, box.Max - room.Max) is { X: <= 1, Y: <= 1 });

        public bool Meets(Graphic other, Rect part) => Share(In(other, Whole), part) && Letters.Exists(letter => Share(In(other, letter), part));

        public bool Meets(Writing other) => Meets(other.Label, other.Whole) && other.Letters.Exists(letter => Meets(other.Label, letter));

        static bool Share(Rect one, Rect other) => Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) is { X: > Slack, Y: > Slack };

        Rect In(Graphic other, Rect box)
        {
            Matrix3x2.Invert(Flat(other), out var back);
            var across = Flat(label) * back;
            return Around([.. ((Vector2[])[box.Min, box.Max, new(box.Min.X, box.Max.Y), new(box.Max.X, box.Min.Y)]).Select(corner => Vector2.Transform(corner, across))]);
        }

        static Matrix3x2 Flat(Graphic graphic) => graphic.Transform.LocalToWorld is var m ? new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42) : default;

        static Rect Around(Vector2[] points) => Rect.Between(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }
}
