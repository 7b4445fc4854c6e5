/*
 * Turns the text of a ".story" asset into a script with one frame for each row. Register installs
 * the loader, and Read then goes through the lines once: the first that is neither empty nor a "#"
 * line is the heading, which settles the kind and so the composer, and each later one is composed
 * into a frame. The Read… helpers return nothing; they write into the shared row and script, so
 * their order matters. Most mistakes go through Report, which takes the current line from
 * lineNumber, and reading goes on.
 */
using Engine.Audio;
using Engine.Core;
using StorySequence;

namespace Nerith;

/// <summary>Reads "name.story", the short form of a script: a heading, then one row for each frame. content/stories/README.md explains it.</summary>
/// <remarks>The lines become terms as the file is read. A mistake is reported with its line, and left out.</remarks>
public sealed class StoryFileReader(AssetFile file, StoryStaging staging)
{
    /// <summary>The language in which stories are written. Tables of terms can give others.</summary>
    const string Language = "English";
    /// <summary>
    /// Drops empty entries, so it suits lists and words. The cells of a row are split without it,
    /// because an empty cell must keep its place.
    /// </summary>
    const StringSplitOptions Tidy = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;

    static readonly Dictionary<string, StorySequenceType> kinds = new()
    {
        ["scene"] = StorySequenceType.Cutscene, ["tutorial"] = StorySequenceType.FTU,
        ["lean-in"] = StorySequenceType.LeanIn, ["explainer"] = StorySequenceType.ExplainerPopup,
    };

    readonly StorySequenceScript script = new();
    /// <summary>The row that is being read. The next one starts from it.</summary>
    StoryRow row = new();
    int lineNumber;

    /// <summary>
    /// Without the staging no name can be looked up, so its absence throws instead of being
    /// reported.
    /// </summary>
    [BeforeFirstScene(-1)]
    public static void Register() => Assets.Register(".story", file =>
        new StoryFileReader(file, file.Load<StoryStaging>(StoryStaging.Location) ?? throw new InvalidDataException($"no \"{StoryStaging.Location}\"")).Read());

    StorySequenceScript Read()
    {
        List<StorySequenceFrame> frames = [];
        FrameComposer? composer = null;
        foreach (var line in file.ReadText().Split('\n', StringSplitOptions.TrimEntries))
        {
            // Counted before empty lines and "#" lines are skipped, so that reports match the
            // file's own numbering from 1.
            lineNumber++;
            if (line.Length == 0 || line[0] == '#') continue;
            if (composer is null)
            {
                ReadHeading(line.Split(';', Tidy));
                composer = new(staging, script.storySequenceType, Report);
                continue;
            }
            ReadRow(line.Split('|', StringSplitOptions.TrimEntries));
            // The composer remembers earlier speakers and figures, so each row is composed once,
            // in order, and before Next replaces it.
            frames.Add(composer.Compose(row));
            row = row.Next();
        }
        script.ConcreteFrames = [.. frames];

        var name = Path.GetFileName(file.Path);
        // The index is taken before frames without text are filtered out: if only frames 0 and 2
        // speak, their terms carry 0 and 2, not 0 and 1.
        Terms.Add(TermTable.Of(Language, frames.Index().Where(at => at.Item.Text.Length > 0)
            .Select(at => (StorySequenceScript.DialogueTerm(name, at.Index), at.Item.Speaker.ToLowerInvariant(), at.Item.Text))));
        return script;
    }

    void ReadHeading(string[] directions)
    {
        if (!kinds.TryGetValue(directions.FirstOrDefault() ?? "", out script.storySequenceType))
            Report($"a story begins with its kind: {string.Join(", ", kinds.Keys)}");
        // These directions land in the row before any row is read, so the first frame starts with
        // them.
        foreach (var direction in directions.Skip(1))
            if (direction == "comes first") script.forceExplainerReveal = true;
            else ReadDirection(direction);
    }

    void ReadRow(string[] cells)
    {
        if (cells.Length is < 2 or > 4) Report("a row reads: who | line | look | stage");
        var (who, line, look, stage) = (Cell(0), Cell(1), Cell(2), Cell(3));
        // Read ahead of the switch, since a "hand" row returns early and its directions must count
        // too.
        foreach (var direction in stage.Split(';', Tidy)) ReadDirection(direction);
        switch (who)
        {
            case "hand":
                ReadHand(line, look);
                return;
            case "beat":
                if (!float.TryParse(line.TrimEnd('s', ' '), out row.BeatSeconds) || row.BeatSeconds <= 0) Report($"\"{line}\" is no time, as \"2.5 s\" is");
                break;
            case "card":
                row.Text = line;
                break;
            default:
                row.Speaker = who;
                row.Text = line;
                if (line.Length == 0) Report($"{who} has no line");
                if (!staging.cast.ContainsKey(who) && !staging.props.Values.Any(prop => prop.speaks == who)) Report($"nobody is called \"{who}\"");
                break;
        }
        // Comes after the switch because a look that names nobody falls to row.Speaker.
        foreach (var words in look.Split(';', Tidy)) ReadLook(words.Split(' ', Tidy));

        string Cell(int index) => cells.ElementAtOrDefault(index) ?? "";
    }

    void ReadHand(string target, string look)
    {
        if (!Enum.TryParse(target, out row.HandTarget) || row.HandTarget == FTUHand.HandTarget.NONE) Report($"the hand has no target \"{target}\"");
        // "down, forced" gives "Pointdown", which matches its enum name because case is ignored.
        if (look.Split(',', Tidy) is [var way, var force and ("forced" or "free")] && Enum.TryParse($"Point{way}", ignoreCase: true, out row.HandWay))
            row.IsForced = force == "forced";
        else
            Report("a hand points up, down, left or right, and is forced or free: \"down, forced\"");
    }

    /// <summary>Reads how the speaker looks, or the figure that is named first.</summary>
    void ReadLook(string[] words)
    {
        // An entry is never empty here, so words[0] exists. "quiet" and "off" mark the whole row,
        // whoever is named.
        var who = staging.cast.ContainsKey(words[0]) ? words[0] : row.Speaker;
        foreach (var word in words.Where(word => word != who))
            if (word == "quiet") row.IsQuiet = true;
            else if (word == "off") row.IsOff = true;
            else row.Looks.Add((who, word));
    }

    void ReadDirection(string direction)
    {
        switch (direction.Split(' ', Tidy))
        {
            case ["set", var name]: row.Set = Load<StorySequenceSet2D>("set", staging.setFolder, name); break;
            case ["music", var name]: row.Music = Load<AudioClip>("music", staging.musicFolder, name); break;
            case ["skin", var name]: row.Skin = name; break;
            case ["close" or "push" or "pull"]: row.Camera = direction; break;
            case ["from", "the", var side and ("left" or "right")]: row.IsOnTheLeft = side == "left"; break;
            case [var name, "leans"]: row.Leaning = name; break;
            case [var name, "turns"]: row.Turning = name; break;
            // Keeps what follows the name: "lamp tinted red" becomes ("lamp", "tinted red"). The
            // composer finds out whether the effect exists.
            case [var name, "flickers" or "glitches" or "pulses" or "spins" or "tinted", ..]: row.Effects.Add((name, direction[(name.Length + 1)..])); break;
            case ["voice", var name]:
                if (Colour.TryParse(name, out var colour)) row.Voice = colour;
                else Report($"no colour \"{name}\"");
                break;
            default:
                // Whatever matched no form above is a list, "a, b + lamp", so a misspelt direction
                // is reported as an unknown figure. Both lists are replaced: without a "+" the
                // props are emptied.
                var lists = direction.Split('+');
                row.Figures = lists[0].Trim() == "nobody" ? [] : Names(lists[0], staging.cast.Keys, "figure");
                row.Props = Names(lists.ElementAtOrDefault(1) ?? "", staging.props.Keys, "prop");
                break;
        }
    }

    string[] Names(string list, ICollection<string> known, string kind)
    {
        var names = list.Split(',', Tidy);
        foreach (var name in names.Except(known)) Report($"no {kind} \"{name}\"");
        // Unknown names must go, as the composer looks up cast and props by key. The written order
        // stays, for it places the figures from left to right.
        return Array.FindAll(names, known.Contains);
    }

    T? Load<T>(string kind, string folder, string name) where T : class
    {
        var found = file.Load<T>($"{folder}/{name}");
        if (found is null) Report($"no {kind} \"{name}\" in {folder}");
        return found;
    }

    void Report(string problem) => file.Report(lineNumber, 1, problem);
}
