/*
 * Starts the real program and judges it from outside: by its log, its exit code, the files it
 * leaves and the colours on a virtual screen. Tests that must wait for something poll through
 * Until, then usually end the program and check its code. The test framework makes a new instance
 * for each case, so each has an empty data folder. Programs and screens are held by "using" inside
 * the tests, so they are gone before Dispose deletes that folder.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Tests;

public sealed class ProgramTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("makedo-").FullName;

    /// <summary>
    /// Polls up to 600 times with 100 ms between, so a minute plus the time that the checks take.
    /// It stops early when the program has ended, and either way fails with the log, which would
    /// otherwise be lost with the program.
    /// </summary>
    static async Task Until(Func<bool> reached, string what, MakeDo program)
    {
        for (var i = 0; i < 600 && !program.HasEnded; i++)
        {
            if (reached()) return;
            await Task.Delay(100);
        }
        Assert.Fail($"{what}: not seen. The program's log:\n{program.Log}");
    }

    [Theory]
    [InlineData("First picture", "--opengl", "NONE", "")]
    [InlineData("There is no graphics card", "", "NONE", "")]
    [InlineData("There is no OpenGL", "--opengl", "SDL_OPENGL_LIBRARY", "/nowhere")]
    public async Task A_player_can_use_the_window(string told, string option, string variable, string value)
    {
        using var screen = new VirtualScreen();
        // Rows that need no variable of their own set an empty one named NONE, which keeps one
        // signature for the three cases.
        using var program = new MakeDo($"--preview scenes/sampler --size 540x960 --debug {option}", folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"), (variable, value));

        // The colour of the panel: a good part of the screen, or none of it when the letter lies over it.
        double Panel() => screen.Share(0xFA, 0xEB, 0xCF);
        await Until(() => Panel() > 0.03, "first picture", program);
        // The later steps are measured against this share, not against fixed numbers, so they hold
        // however large the panel is drawn.
        var whole = Panel();
        var window = screen.Do("search --onlyvisible --name \"^Make Do$\"");
        // The name that desktops list it by.
        Assert.Equal(window, screen.Do("search --onlyvisible --class \"^Make Do$\""));

        screen.Do($"mousemove --window {window} 390 885 click 1");
        await Until(() => Panel() < whole / 2, "letter after a click", program);
        screen.Do("key Escape");
        await Until(() => Panel() > whole * 0.9, "panel after Escape", program);

        screen.Do($"windowsize {window} 540 480");
        // A picture that keeps its shape at half the height is also half as wide, so the panel
        // covers about a quarter of its former area. The bounds of a fifth and a third leave room
        // around that.
        await Until(() => Panel() is var now && now > whole / 5 && now < whole / 3, "smaller picture", program);
        screen.Do($"windowsize {window} 540 960");
        await Until(() => Panel() > whole * 0.9, "larger picture", program);

        screen.Do($"windowminimize {window}");
        // Exactly zero is meant: a minimised window may leave no pixel of the panel on the screen.
        await Until(() => Panel() == 0, "no window", program);
        screen.Do($"windowmap {window}");
        await Until(() => Panel() > whole * 0.9, "window again", program);

        program.Terminate();
        Assert.True(program.WaitForEnd() == 0, program.Log);
        Assert.Contains("There is no sound", program.Log);
        Assert.Contains(told, program.Log);
        // The row with a working picture must log neither complaint, and each of the others at
        // least one of them.
        Assert.Equal(told == "First picture", !program.Log.Contains("There is no graphics card") && !program.Log.Contains("There is no OpenGL"));
        // Split gives one piece more than there are matches: two warnings make three pieces, less
        // one is 2.
        Assert.Equal(variable == "SDL_OPENGL_LIBRARY" ? 2 : 1, program.Log.Split("Warning").Length - 1);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(16)]
    [InlineData(30)]
    public async Task A_screen_with_other_colours_shows_the_same_picture(int depth)
    {
        using var screen = new VirtualScreen(depth);
        using var program = new MakeDo("--preview scenes/sampler --size 540x960", folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"));
        // With 5 bits a colour has 31 steps of about 8.2 each. Share accepts a difference smaller
        // than one step, so the same colour is found at each of these depths.
        await Until(() => screen.Share(0xFA, 0xEB, 0xCF) > 0.03, "picture", program);
    }

    [Fact]
    [System.Runtime.Versioning.SupportedOSPlatform("linux")]
    public async Task A_minimised_game_hands_its_reminder_to_the_desktop_and_a_closed_one_to_the_systems_timers()
    {
        // The path is that of the recorded call, not of the script. The file appears once the
        // program has run the tool.
        var received = StandInFor("notify-send");
        var (timers, end) = (StandInFor("systemd-run"), StandInFor("systemctl"));
        // Nobody knows how long the start takes, and one reminder may not come more often than once an hour.
        var now = TimeProvider.System.GetUtcNow().UtcDateTime;
        // The title looks like an option, and the text holds signs that a shell, markup and
        // systemd each treat in their own way. The checks below show that they arrive as plain
        // words.
        object Reminder(string title, double seconds, TimeSpan? interval = null) =>
            new { Title = title, Text = "$(ready) & waiting", FireTime = now.AddSeconds(seconds), RepeatInterval = interval, LargeIcon = "icon_large" };
        // Due 5, 10 and so on up to 95 seconds from now, so that some are still ahead when the
        // world is up and the window is minimised.
        var reminders = Enumerable.Range(1, 19).ToDictionary(id => id, id => Reminder("--Tea", id * 5));
        // Half an hour away, this one can't come due while the test runs, so it is still pending
        // when the game closes.
        reminders[0] = Reminder("--Cake", 1800, TimeSpan.FromHours(1));
        // Must be written before the program starts. The reminders are serialized twice, as the
        // preference holds them as a string of JSON. The second key begins with the version of the
        // test assembly in three parts, so the tests and the program have to share one version.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "make-do/keeper")).FullName, "preferences.json"),
            JsonSerializer.Serialize(new Dictionary<string, object>
            {
                ["AgreedToPrivacyTos"] = 1,
                [$"{typeof(ProgramTests).Assembly.GetName().Version!.ToString(3)}_ClearedAllNotifications"] = 1,
                ["PendingNotifications"] = JsonSerializer.Serialize(reminders),
            }));
        using var screen = new VirtualScreen();
        // PATH names the test's folder alone, so a tool looked up there is one of the three
        // scripts and nothing reaches the real desktop or its timers.
        using var program = new MakeDo("--size 180x320 --debug", folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"), ("PATH", folder));
        await Until(() => program.Log.Contains("EARNED ITEM"), "the world", program);

        screen.Do("search --onlyvisible --name \"^Make Do$\" windowminimize --sync");
        await Until(() => File.Exists(received), "reminder", program);
        // With the first call's file gone, the next one to appear proves a second call.
        File.Delete(received);
        await Until(() => File.Exists(received), "reminder after a rest", program);
        var words = File.ReadAllLines(received);
        // The first two words are options. The "--" after them ends the options, so that "--Tea"
        // is read as a title, and the "&" is escaped because the text is taken as markup.
        Assert.Equal(["--", "--Tea", "$(ready) &amp; waiting"], words[2..]);
        Assert.True(File.Exists(words[1]["--icon=".Length..]));

        // Read before Terminate, since a later call of systemctl would replace the file.
        var taken = File.ReadAllLines(end);
        Assert.Equal(["--user", "stop"], taken[..2]);
        program.Terminate();
        Assert.Equal(0, program.WaitForEnd());
        // Several timers may have been set, so the files of the single calls are searched for the
        // one with the cake. First throws when there is none.
        var left = Directory.GetFiles(folder, Path.GetFileName(timers) + ".*").Select(File.ReadAllLines).First(timer => timer.Contains("--Cake"));
        // What was stopped earlier is a pattern ending in "*". The new unit has to begin with the
        // part before the star, or the same pattern would not find it.
        Assert.StartsWith("--unit=" + taken[2].Split('*')[0], Array.Find(left, word => word.StartsWith("--unit=")));
        // The hourly repeat is handed over as eight separate times, written in UTC.
        Assert.Equal(8, left.Count(word => word.StartsWith("--on-calendar=20") && word.EndsWith(" UTC")));
        // The last six words are the command that the timer runs: the tool, the two options with
        // their "--", the title and the text. systemd reads "$$" as a plain "$".
        Assert.Equal(["notify-send", .. words[..3], "--Cake", "$$(ready) &amp; waiting"], left[^6..]);

        // Each call also has a file of its own, as some come at once.
        string StandInFor(string program)
        {
            var (tool, calls) = (Path.Combine(folder, program), Path.Combine(folder, program + "-call"));
            // Writes one argument per line to a file named after the shell's process number. A
            // copy is then renamed to the shared name, so a reader finds a whole call there or
            // none. cp and mv need full paths because PATH holds only the test's folder.
            File.WriteAllText(tool, $"#!/bin/sh\nprintf '%s\\n' \"$@\" >{calls}.$$ && /bin/cp {calls}.$$ {calls}.new$$ && /bin/mv {calls}.new$$ {calls}\n");
            File.SetUnixFileMode(tool, UnixFileMode.UserRead | UnixFileMode.UserExecute);
            return calls;
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public async Task A_game_whose_screen_is_gone_saves_before_it_ends(bool onWayland)
    {
        var profile = Directory.CreateDirectory(Path.Combine(folder, "make-do/keeper")).FullName;
        File.WriteAllText(Path.Combine(profile, "preferences.json"), """{"AgreedToPrivacyTos":1}""");
        using var screen = onWayland ? null : new VirtualScreen();
        using var desktop = onWayland ? new VirtualDesktop() : null;
        // Just one of screen and desktop exists, and the program gets the variables that lead to
        // it.
        using var program = new MakeDo("--size 180x320 --debug", folder, desktop?.Environment ?? [("DISPLAY", screen!.Name), ("SDL_VIDEO_DRIVER", "x11")]);
        // Waiting for the "running" file too gives the last check its meaning: the file was there
        // and has been removed.
        await Until(() => program.Log.Contains("EARNED ITEM") && File.Exists(Path.Combine(profile, "running")), "the world", program);
        var saved = File.GetLastWriteTimeUtc(Path.Combine(profile, "preferences.json"));

        screen?.Vanish();
        desktop?.Vanish();
        // Nobody asks the program to end here; it has to notice the loss by itself and still
        // return 0.
        Assert.True(program.WaitForEnd() == 0, program.Log);
        Assert.True(File.GetLastWriteTimeUtc(Path.Combine(profile, "preferences.json")) > saved);
        // A crash would leave this file behind.
        Assert.False(File.Exists(Path.Combine(profile, "running")));
    }

    [Fact]
    public async Task A_disk_that_is_full_at_the_quit_is_no_failure_to_start()
    {
        var profile = Directory.CreateDirectory(Path.Combine(folder, "make-do/keeper")).FullName;
        File.WriteAllText(Path.Combine(profile, "preferences.json"), """{"AgreedToPrivacyTos":1}""");
        using var screen = new VirtualScreen();
        using var program = new MakeDo("--size 180x320 --debug", folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"));
        await Until(() => program.Log.Contains("EARNED ITEM"), "the world", program);

        // Each write to /dev/full fails as on a full disk. The links stand where the game writes
        // its preferences and journals, so the saving at the quit runs into them.
        foreach (var file in (string[])["preferences.json.new", "_gamesave/journal.0", "_gamesave/journal.1"])
        {
            // Moved into place, as the game may be writing that file.
            var link = File.CreateSymbolicLink(Path.Combine(folder, "full"), "/dev/full").FullName;
            File.Move(link, Path.Combine(profile, file), overwrite: true);
        }
        program.Terminate();
        // The failed saving belongs in the log but must not change the exit code.
        Assert.True(program.WaitForEnd() == 0, program.Log);
        Assert.Contains("No space left", program.Log);
        Assert.DoesNotContain("cannot start", program.Log);
    }

    [Theory]
    [InlineData("make-do/keeper/in-use", "", "is being played already")]
    [InlineData("make-do", "", "make-do")]
    [InlineData("content", "--content {0}", "is not the game's content")]
    public async Task A_start_that_ends_at_once_says_so_in_a_window(string file, string arguments, string reason)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The file stands in the place of a folder, or is held as a running game does.
        using var held = new FileStream(path, FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        using var screen = new VirtualScreen();
        // Only the last row has a {0} to fill with the path; the other rows pass no arguments.
        using var program = new MakeDo(string.Format(arguments, path), folder, ("DISPLAY", screen.Name), ("SDL_VIDEO_DRIVER", "x11"));
        // xdotool prints no window number while no window is active, so any answer means that the
        // message is up.
        await Until(() => screen.Do("getactivewindow").Length > 0, "message", program);
        Assert.Contains(reason, program.Log);
        // A player needs some time to read the message.
        await Task.Delay(500, TestContext.Current.CancellationToken);
        // Shows that the message waits for the key, and that the program did not close it by
        // itself.
        Assert.False(program.HasEnded);
        screen.Do("key Return");
        Assert.Equal(1, program.WaitForEnd());
    }

    [Fact]
    public async Task Who_starts_again_right_after_closing_waits_until_the_old_game_has_ended()
    {
        Directory.CreateDirectory(Path.Combine(folder, "make-do/keeper"));
        using var old = new FileStream(Path.Combine(folder, "make-do/keeper/in-use"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        using var program = new MakeDo($"--profile keeper --editor --shot {Path.Combine(folder, "again.png")} --size 90x160", folder);
        // Gives the program time to meet the held file. Were it freed at once, the test could pass
        // without any waiting.
        await Task.Delay(1000, TestContext.Current.CancellationToken);
        // Frees the file while the program waits. The second Dispose, at the end of the method,
        // does nothing.
        old.Dispose();
        Assert.True(program.WaitForEnd() == 0, program.Log);
    }

    [Fact]
    public void A_faulty_scene_is_shown_without_its_faults()
    {
        var scene = Path.Combine(folder, "wrong.xml");
        var picture = Path.Combine(folder, "wrong.png");
        File.WriteAllText(scene, """<scene><node><Canvas/><Imagge/><node inset="0"><Image sprite="art/nothing" colour="red"/></node></node></scene>""");
        using var program = new MakeDo($"--preview {scene} --shot {picture}", folder);
        Assert.Equal(1, program.WaitForEnd());
        // Column 24 is the first letter of the wrong name: <scene>, <node> and <Canvas/> take 7, 6
        // and 9 characters, so its "<" is the 23rd.
        Assert.Contains("wrong.xml, line 1, column 24: <Imagge>: no component \"Imagge\"; did you mean \"Image\"?", program.Log);
        Assert.Contains("no Sprite \"art/nothing\"", program.Log);
        // The exit code tells of the faults, yet the picture is written all the same.
        Assert.True(new FileInfo(picture).Length > 0);
    }

    [Fact]
    public void A_panel_that_is_authored_switched_off_is_in_its_picture()
    {
        // Both calls use the same two files, so the bytes are read before the next call overwrites
        // them.
        byte[] Picture(string active)
        {
            var (scene, picture) = (Path.Combine(folder, "panel.xml"), Path.Combine(folder, "panel.png"));
            File.WriteAllText(scene, $"""<scene><node active="{active}"><Canvas/><Image/></node></scene>""");
            using var program = new MakeDo($"--preview {scene} --shot {picture} --size 90x160", folder);
            Assert.True(program.WaitForEnd() == 0, program.Log);
            return File.ReadAllBytes(picture);
        }
        Assert.Equal(Picture("true"), Picture("false"));
    }

    [Fact]
    public void The_editor_opens()
    {
        using var program = new MakeDo($"--editor --shot {Path.Combine(folder, "editor.png")} --size 90x160", folder);
        Assert.True(program.WaitForEnd() == 0, program.Log);
    }

    /// <summary>
    /// Code 2 stands for arguments that are refused as such, code 1 for well-formed ones that can't
    /// be carried out.
    /// </summary>
    [Theory]
    [InlineData("--preview nowhere.xml --shot /dev/null", 1, "no scene \"nowhere.xml\"")]
    [InlineData("--profile ../../other", 2, "letters")]
    [InlineData("--profile --debug", 2, "--profile needs a value")]
    [InlineData("--profile Art", 2, "itself uses the name \"Art\"")]
    [InlineData("--profile a-Reference", 2, "itself uses the name")]
    [InlineData("--size wide", 2, "540x960")]
    [InlineData("--fast", 2, "There is no --fast")]
    [InlineData("--shot /nowhere/a.png", 1, "/nowhere")]
    public void What_cannot_be_done_is_said(string arguments, int code, string text)
    {
        using var program = new MakeDo(arguments, folder);
        Assert.Equal(code, program.WaitForEnd());
        Assert.Contains(text, program.Log);
    }

    [Theory]
    [InlineData("scenes/Boot.xml\n", "scenes/Boot.xml is missing")]
    [InlineData(null, "scenes/Boot.xml and 2 more are missing")]
    public void A_published_folder_that_lacks_a_file_names_it_and_so_do_the_sources(string? list, string reason)
    {
        var content = Path.Combine(folder, "content");
        Directory.CreateDirectory(Path.Combine(content, "scenes"));
        // The list lies beside the content folder, not in it. With it only the listed scene is
        // missed; without it the program names that scene and counts two more.
        if (list is not null) File.WriteAllText(content + ".files", list);
        using var program = new MakeDo($"--content {content}", folder);
        Assert.Equal(1, program.WaitForEnd());
        Assert.Contains($"{content}/{reason}", program.Log);
    }

    /// <summary>Without its art worked out, the game still runs, only slower.</summary>
    [Fact, Trait("Length", "Long")]
    public void A_published_folder_has_what_each_picture_draws()
    {
        var configuration = Path.GetFileName(MakeDo.Folder);
        // With --no-build the publishing takes what is built already, so it needs the
        // configuration that these tests run from, which is the last part of MakeDo.Folder.
        var start = new ProcessStartInfo("dotnet", $"publish app --no-build -c {configuration} -p:PublishReadyToRun=false -o {folder}/given -v quiet") { WorkingDirectory = Path.Combine(MakeDo.Folder, "../../../..") };
        using var publish = Process.Start(start)!;
        publish.WaitForExit();
        Assert.Equal(0, publish.ExitCode);
        // The size is a lower bound, so that a bundle that exists but is nearly empty fails too.
        Assert.True(new FileInfo(Path.Combine(folder, "given/content/AssetBundles/art")).Length > 10_000_000);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
