/*
 * Turns the command line into the settings of one voyage, peeling off one option at a time and
 * filling in defaults for the rest.
 */
namespace Voyaging;

/// <summary>The voyage that the command line asks for.</summary>
public sealed record Plan
{
    public const string Usage = """
        Plays the real game by pointer and keys alone, and ends with 1 at a logged error or warning, a flaw on the screen, a dead end,
        something that changed while the player was away or, after a whole plain voyage, a panel that was never met.

          --seed N         the player and the luck (1)
          --until STAGE    stops when that stage has begun; else after the last scene, one outing and the move to another computer
          --pictures DIR   writes each panel as it first appears, each story frame, and the world in each chapter
          --profile NAME   leaves its save there, for ./play --profile NAME
          --wild           mixes in random clicks, drags, Escape, minimising, quits, kills and failing partners
          --tell           says what it does
        """;

    public int Seed { get; init; } = 1;
    /// <summary>
    /// Must equal the chapter's id exactly; when null, the voyage goes on until the keeper has seen
    /// everything.
    /// </summary>
    public string? Until { get; init; }
    public string? Pictures { get; init; }
    public string? Profile { get; init; }
    /// <summary>
    /// Also skips the closing search for unmet panels and the move, as a set Until does.
    /// </summary>
    public bool Wild { get; init; }
    public bool Tells { get; init; }

    /// <summary>
    /// The rest is read first and the front option laid over it, so the first of two duplicates
    /// wins: "--seed 3 --seed 5" gives 3. An option without its value, or a seed that is no
    /// integer, falls through to the exception.
    /// </summary>
    public static Plan Read(ReadOnlySpan<string> words) => words switch
    {
        [] => new(),
        ["--seed", var text, .. var rest] when int.TryParse(text, out var seed) => Read(rest) with { Seed = seed },
        ["--until", var stage, .. var rest] => Read(rest) with { Until = stage },
        ["--pictures", var folder, .. var rest] => Read(rest) with { Pictures = folder },
        ["--profile", var name, .. var rest] => Read(rest) with { Profile = name },
        ["--wild", .. var rest] => Read(rest) with { Wild = true },
        ["--tell", .. var rest] => Read(rest) with { Tells = true },
        _ => throw new ArgumentException($"\"{words[0]}\" is not understood."),
    };
}
