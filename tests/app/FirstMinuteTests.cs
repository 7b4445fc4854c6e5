using System.Text.Json;

namespace Tests;

/// <summary>A player's first minute in the real window; what was reached is read from the saves.</summary>
public sealed class FirstMinuteTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("makedo-").FullName;

    /// <summary>0 as long as nothing was saved.</summary>
    double Saved(string record, string field)
    {
        var file = Path.Combine(folder, "make-do/reference/_gamesave/reference", $"mg_content_{record}.json");
        try
        {
            using var saved = JsonDocument.Parse(File.ReadAllText(file));
            var value = saved.RootElement.GetProperty(field);
            return (value.ValueKind is JsonValueKind.Array ? value[0] : value).GetDouble();
        }
        catch (IOException)
        {
            return 0;
        }
    }

    [Fact]
    public async Task Its_clicks_are_in_the_saves()
    {
        using var screen = new VirtualScreen();
        using var program = new MakeDo("--reference --size 540x960", folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"));

        async Task Click(int x, int y)
        {
            if (screen.Do("search --onlyvisible --name \"^Make Do$\"") is { Length: > 0 } window) screen.Do($"mousemove --window {window} {x} {y} click 1");
            // Saves follow within half a second.
            await Task.Delay(700);
        }

        async Task ClickUntil(int x, int y, Func<bool> reached)
        {
            for (var i = 0; i < 120 && !program.HasEnded; i++)
            {
                await Click(x, y);
                if (reached()) return;
            }
            Assert.Fail($"Nothing came of the clicks at {x}, {y}. The program's log:\n{program.Log}");
        }

        double Units() => Saved("mg_generator01", "_generatorUnit");
        // The first room is bought and gets helpers, works, gets one more; that is the first job.
        await ClickUntil(270, 373, () => Units() >= 1);
        await ClickUntil(393, 388, () => Units() >= 4);
        await ClickUntil(451, 332, () => Saved("mg_currency_game", "_amount") >= 16);
        await ClickUntil(146, 388, () => Units() >= 5);
        await ClickUntil(459, 201, () => Saved("mg_currency_soft", "_amount") == 5);

        // Some window managers hand a quick click on twice. It counts once: the tools open, close, and so on.
        await Click(270, 569);
        for (var click = 1; click <= 4; click++)
        {
            await Click(492, 918);
            bool IsRight() => click % 2 == 1 == screen.Share(0x2E, 0x21, 0x49) > 0.03;
            for (var i = 0; i < 50 && !IsRight(); i++) await Task.Delay(100, TestContext.Current.CancellationToken);
            Assert.True(IsRight(), $"Click {click} on the tools' key");
        }

        program.Terminate();
        Assert.Equal(0, program.WaitForEnd());
        Assert.DoesNotContain("Error", program.Log);
        Assert.Equal(1, Saved("mg_stage001", "_activeGoalIndices"));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
