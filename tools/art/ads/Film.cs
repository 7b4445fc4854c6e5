namespace Art;

/// <summary>Ten seconds of a newsreel: a backdrop of 800 x 840, whose top 130 lie under the headline, and cut-outs that move before it.</summary>
sealed class Film(string backdrop)
{
    public const double Width = 800, Height = 840, Seconds = 11;

    readonly List<(string name, double x, double y, string art, string[] tracks)> pieces = [];

    /// <summary>Adds a piece in front of those before it, with its origin at x, y.</summary>
    /// <param name="tracks">Tracks as in a clip. They move the piece from its place, with y upwards.</param>
    public Film With(string name, double x, double y, string art, params string[] tracks)
    {
        pieces.Add((name, x, y, art, tracks));
        return this;
    }

    /// <summary>A track that eases from key to key.</summary>
    public static string Eased(string channel, string keys) => $"{channel}=\"{keys}\" smooth=\"true\"";

    /// <summary>A track that swings between two values, each way in so many seconds.</summary>
    public static string Swing(string channel, string one, string other, double each, double from = 0, double until = Seconds) =>
        Eased(channel, string.Join('|', Enumerable.Range(0, (int)((until - from) / each / 2) * 2 + 1).Select(i => $"{from + i * each:0.##}:{(i % 2 == 0 ? one : other)}")));

    /// <summary>Shows the piece at first, and switches it at each of these times.</summary>
    public static string Until(params double[] times) => Switched(true, times);
    /// <summary>Hides the piece at first, and switches it at each of these times.</summary>
    public static string From(params double[] times) => Switched(false, times);

    static string Switched(bool first, double[] times) =>
        $"active=\"{string.Join('|', times.Prepend(0).Select((time, i) => $"{time}:{(i % 2 == 0 == first ? "true" : "false")}"))}\"";

    /// <summary>Writes its sprites, its scene and its clip.</summary>
    public void Write(string content, string number)
    {
        var sprites = $"art/ads/films/{number}";
        SvgFile.Write($"{content}/{sprites}/backdrop", (Width, Height), (0, 0), backdrop);
        var nodes = pieces.Select(piece =>
        {
            // The same art is the same sprite.
            var first = pieces.Find(other => other.art == piece.art).name;
            var (left, top, right, bottom) = SvgFile.WriteTight($"{content}/{sprites}/{first}", piece.art);
            double width = right - left, height = bottom - top;
            return $"""    <node name="{piece.name}" anchors="0 1" pos="{piece.x} {-piece.y}" size="0 0"><node name="Art" size="{width} {height}" """
                + $"""pivot="{-left / width:0.###} {bottom / height:0.###}"><Image sprite="{sprites}/{first}" takesInput="false"/></node></node>""";
        });
        Directory.CreateDirectory($"{content}/ads/films");
        File.WriteAllLines($"{content}/ads/films/{number}.xml",
        [
            "<!-- Written by tools/art. -->", "<scene>",
            $"""  <node name="Film" size="{Width} {Height}" scale="1.01"><Image sprite="{sprites}/backdrop" takesInput="false"/><Animator controller="ads/films/{number}-motion"/>""",
            .. nodes, "  </node>", "</scene>",
        ]);
        File.WriteAllLines($"{content}/ads/films/{number}-motion.animator.xml",
        [
            "<!-- Written by tools/art. -->", "<animator>", """  <state name="Runs" clip="run"/>""", $"""  <clip name="run" length="{Seconds}">""",
            .. pieces.SelectMany(piece => piece.tracks.Select(track => $"""    <track node="{piece.name}/Art" {track}/>""")), "  </clip>", "</animator>",
        ]);
    }
}
