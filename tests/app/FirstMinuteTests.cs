using System.Diagnostics;
using System.Text.Json;

namespace Tests;

/// <summary>
/// A player's first minute in the real window; what was reached is read from the saves.
/// Those lag behind and the machine may be slow, so each step repeats clicks that do no harm once it is done.
/// </summary>
public sealed class FirstMinuteTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(4);

    readonly string folder = Directory.CreateTempSubdirectory("makedo-").FullName;
    readonly VirtualScreen screen = new();
    MakeDo program = null!;
    string saves = "";

    [Fact]
    public async Task A_newcomer_comes_aboard_and_finishes_the_first_job()
    {
        (int, int) comeAboard = (270, 810), galleyKey = (150, 775), ring = (44, 770), job = (180, 112), cardKey = (270, 715);
        Start("", "keeper/_gamesave");

        // A click anywhere turns a story's page, and while the hand points, only its key takes one.
        await ClickUntil("the first scene", () => HasSeen("EP001_S01_TheKey"), comeAboard);
        await ClickUntil("the Galley", () => Echoes >= 1, galleyKey, cardKey);
        await ClickUntil("the lesson on Echoes", () => HasSeen("EP001_FTU_Echo"), galleyKey, ring, cardKey);
        await ClickUntil("the fifth Echo", () => Echoes >= 5, ring, galleyKey, cardKey);
        await ClickUntil("the job's Nuts", () => Nuts > 0, job, cardKey);

        End();
        Assert.Equal(5, Nuts);
        Assert.True(HasSeen("EP001_FTU_Tick"));
        Assert.Equal(1, Number("mg_stage001", "_activeGoalIndices"));
    }

    [Fact]
    public async Task The_plain_screens_finish_it_too()
    {
        Start("--reference", "reference/_gamesave/reference");

        await ClickUntil("the first room", () => Echoes >= 1, (270, 523));
        await ClickUntil("its helpers", () => Echoes >= 4, (393, 537));
        await ClickUntil("its earnings", () => Number("mg_currency_game", "_amount") >= 16, (451, 481));
        await ClickUntil("one more helper", () => Echoes >= 5, (146, 537));
        await ClickUntil("the job's Nuts", () => Nuts == 5, (459, 249));

        // Some window managers hand a quick click on twice. It counts once: the tools open, close, and so on.
        await Click((270, 569));
        for (var click = 1; click <= 4; click++)
        {
            await Click((492, 918));
            await ClickUntil($"click {click} on the tools' key", () => click % 2 == 1 == screen.Share(0x2E, 0x21, 0x49) > 0.03);
        }

        End();
        Assert.Equal(1, Number("mg_stage001", "_activeGoalIndices"));
    }

    void Start(string options, string savesFolder)
    {
        saves = Path.Combine(folder, "make-do", savesFolder);
        program = new MakeDo($"{options} --size 540x960", folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"));
    }

    void End()
    {
        program.Terminate();
        Assert.Equal(0, program.WaitForEnd());
        Assert.DoesNotContain("Error", program.Log);
    }

    async Task Click((int X, int Y) point)
    {
        if (screen.Do("search --onlyvisible --name \"^Make Do$\"") is { Length: > 0 } window) screen.Do($"mousemove --window {window} {point.X} {point.Y} click 1");
        await Task.Delay(700);
    }

    /// <summary>Clicks the points in turn; without any, only waits.</summary>
    async Task ClickUntil(string step, Func<bool> reached, params (int X, int Y)[] points)
    {
        var watch = Stopwatch.StartNew();
        for (var turn = 0; !reached(); turn++)
        {
            if (program.HasEnded || watch.Elapsed > patience) Assert.Fail($"Not reached: {step}. The screen is in {screen.Keep()}. The program's log:\n{program.Log}");
            await (points.Length > 0 ? Click(points[turn % points.Length]) : Task.Delay(100));
        }
    }

    double Echoes => Number("mg_generator01", "_generatorUnit");
    double Nuts => Number("mg_currency_soft", "_amount");

    bool HasSeen(string story) => Saved("mg_stage001_stories", "_completedSequenceIds")?.EnumerateArray().Any(id => id.GetString() == story) == true;

    /// <summary>A saved number; the first of a list, and 0 as long as nothing was saved.</summary>
    double Number(string record, string field) =>
        Saved($"mg_content_{record}", field) is { } value ? (value.ValueKind is JsonValueKind.Array ? value[0] : value).GetDouble() : 0;

    JsonElement? Saved(string file, string field)
    {
        try
        {
            return JsonElement.Parse(File.ReadAllText(Path.Combine(saves, $"{file}.json"))).GetProperty(field);
        }
        catch (Exception failure) when (failure is IOException or JsonException)
        {
            // The file is not there yet, or is being written.
            return null;
        }
    }

    public void Dispose()
    {
        program?.Dispose();
        screen.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
