/*
 * Checks the window, its graphics card and its sound with SDL drivers that need no hardware, and
 * with sound servers that the tests start or imitate. Picture tests use OnCard, which builds a
 * CardDisplay on an offscreen window, and Middle, which draws one frame and reads the centre
 * pixel. Sound tests set an SDL hint or PULSE_SERVER before they create a Speaker or SoundServer,
 * as these are read when the sound opens. Such settings, like App.IsCovered, hold for the whole
 * process and reach later tests unless reset.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Engine.Audio;
using Engine.Core;
using Engine.Desktop;
using Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tests;

/// <summary>The parts of the window that need no screen and no speakers.</summary>
public unsafe class DesktopTests : ContentTest
{
    /// <summary>
    /// Runs a test on a CardDisplay over an offscreen OpenGL window, a tenth of the screen each
    /// way. Errors must be empty afterwards, so a right picture that came with a complaint fails
    /// too.
    /// </summary>
    void OnCard(Action<CardDisplay> test)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Assert.True(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        CardDisplay.Prepare();
        var window = SDL_CreateWindow("Test", 108, 192, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        using var display = CardDisplay.Create(window, out var problem) ?? throw new InvalidOperationException(problem);
        test(display);
        Assert.Empty(Errors);
        // What lives on the card has to go while its window still exists. The using calls Dispose
        // again at the end, after SDL_Quit, so Dispose must bear a second call.
        display.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// <summary>
    /// Draws one frame that lasts the given seconds for the game. The snapshot may live on the
    /// card, so it is copied to memory before its middle, half of 108 by 192, is read.
    /// </summary>
    SKColor Middle(CardDisplay display, double seconds = Tick)
    {
        Host.Frame(seconds, display.Begin());
        display.Show();
        using var image = display.Surface!.Snapshot();
        using var pixels = SKBitmap.FromImage(image.ToRasterImage());
        return pixels.GetPixel(54, 96);
    }

    [Fact]
    public void Neither_a_new_sprite_nor_a_lost_graphics_card_costs_a_picture() => OnCard(display =>
    {
        Write(("disc.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#20C040"/></svg>"""),
            ("new.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100"/></svg>"""),
            ("main.xml", """<scene><node><Canvas/><node size="400 400"><Image sprite="disc"/></node><node active="false" pos="400 0" size="100 100"><Image sprite="new"/></node></node></scene>"""));
        Open("main");
        Assert.Equal(new SKColor(0x20, 0xC0, 0x40), Middle(display));
        Scenes.Find<Engine.Controls.Canvas>()!.Object.Children[^1].Active = true;
        Assert.Equal(new SKColor(0x20, 0xC0, 0x40), Middle(display));
        // Renew plays the loss of the card: what lived on the old one must be made again for the
        // next frame to be green.
        display.Renew();
        Assert.Equal(new SKColor(0x20, 0xC0, 0x40), Middle(display));
    });

    [Fact]
    public void A_card_that_never_comes_back_leaves_the_picture_to_us()
    {
        Write(("main.xml", """<scene><node><Canvas/><node inset="0"><Image colour="#20C040"/></node></node></scene>"""));
        Open("main");
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        using var window = new Window("Test", (108, 192), openGL: true);
        var pictures = 0;
        // The third picture breaks OpenGL for good, after two with a working card. From then on
        // the loop waits for the window to change over to a PlainDisplay.
        window.Run(Host, () =>
        {
            if (++pictures == 3)
            {
                // No driver has this version, so none can begin anew.
                SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 99);
                ((CardDisplay)window.Display!).Renew();
            }
            // Closing the devices ends Run. The bound below turns an endless wait into a failure.
            if (window.Display is PlainDisplay) Host.Devices.Close();
            Assert.True(pictures < 2000, "The window keeps a card that is lost.");
        });
        Assert.IsType<PlainDisplay>(window.Display);
    }

    /// <summary>Simulates a screen: each picture takes some milliseconds to draw, and one of them far longer.</summary>
    [Theory]
    [InlineData("waits, 60 a second", 16.667, 5, 0, 119, 121)]
    [InlineData("waits, 75 a second", 13.333, 5, 0, 148, 151)]
    [InlineData("waits, and one picture comes late", 16.667, 5, 40, 116, 119)]
    [InlineData("doesn't wait", 0, 5, 0, 119, 135)]
    [InlineData("doesn't wait, and one picture comes late", 0, 5, 40, 116, 133)]
    public void A_picture_is_waited_for_once(string screen, double turn, double drawing, double late, int least, int most)
    {
        // Times here are milliseconds, but Rhythm takes and returns nanoseconds, hence 1e6. It
        // starts out believing that the screen waits. Where that is untrue it must do the waiting
        // itself: at 5 ms a picture, two seconds would otherwise hold 400 pictures instead of
        // about 120.
        var rhythm = new Rhythm { ScreenWaits = true };
        var (now, pictures) = (1000.0, 0);
        while (now < 3000)
        {
            now += ++pictures == 60 ? late + drawing : drawing;
            // A waiting screen shows a picture at its next turn: drawing from 1000 ends at 1005,
            // and the next multiple of 16.667 is about 1016.7. The late 60th picture takes 45 ms,
            // which fills three turns and so costs two pictures.
            if (turn > 0) now = Math.Ceiling(now / turn) * turn;
            now += rhythm.AfterPicture((ulong)(now * 1e6), 60) / 1e6;
        }
        Assert.True(pictures >= least && pictures <= most, $"A screen that {screen}: {pictures} pictures in two seconds");
    }

    [Fact]
    public void The_card_gets_back_the_room_of_sprites_that_are_not_drawn_and_shows_them_again() => OnCard(display =>
    {
        // Four sprites fill a screen, so these are 20 more than there is room for. The index is
        // also a red of two hex digits, so count can't exceed 256, nor Sprite.Screens 59.
        const int count = 4 * Sprite.Screens + 20;
        // Each sprite is a quarter of a screen, and has a red of its own.
        Write([.. Enumerable.Range(0, count).Select(i => ($"set{i}.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 540 960"><rect width="540" height="960" fill="#{i:X2}C040"/></svg>"""))]);
        Write(("main.xml", """<scene><node><Canvas/><node size="540 960"><Image/></node></node></scene>"""));
        Open("main");
        ArtCache.Open(Path.Combine(DataFolder, "art"));
        var image = Scenes.Find<Engine.Controls.Image>()!;
        // The second round returns to sprites whose pixels were dropped in the meantime.
        foreach (var i in Enumerable.Range(0, 2 * count).Select(i => i % count))
        {
            image.Sprite = Assets.Load<Sprite>($"set{i}");
            SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000);
            Assert.Equal(new SKColor((byte)i, 0xC0, 0x40), Middle(display, seconds: 2));
            Assert.InRange(Sprite.AllPixels, 1, Sprite.Screens * 108 * 192);
        }
        Assert.Equal(0, Assets.Load<Sprite>("set0")!.PixelCount);
    });

    [Theory]
    [InlineData("null", false)]
    [InlineData("dri/card0", false)]
    [InlineData("dri/renderD128", true)]
    [InlineData("nvidia0", true)]
    public void OpenGL_is_only_asked_where_a_device_could_draw(string device, bool asked)
    {
        // The content folder plays the folder of devices. The file is empty, so HasDevice has just
        // its name and place to go by.
        Write((device, ""));
        Assert.Equal(asked, CardDisplay.HasDevice(ContentFolder));
    }

    [Fact]
    public void A_device_plays_in_normal_time()
    {
        Directory.CreateDirectory(ContentFolder);
        File.Copy(Path.Combine(StructureTests.Root, "content/sound/sfx_tap.ogg"), Path.Combine(ContentFolder, "tap.ogg"));
        Assets.Reload();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using (var speaker = new Speaker())
        {
            Assert.True(Sound.HasDevice);
            var source = new SceneObject("Source").Add<AudioSource>();
            source.Clip = Assets.Load<AudioClip>("tap");
            source.Play();
            var watch = Stopwatch.StartNew();
            Assert.True(SpinWait.SpinUntil(() => !source.IsPlaying, 10_000));
            // A device that swallowed samples as fast as they came would be done at once; half the
            // length leaves a margin.
            Assert.True(watch.Elapsed.TotalSeconds > source.Clip!.Length / 2);
            speaker.Paused = true;
            source.Play();
            Assert.False(SpinWait.SpinUntil(() => !source.IsPlaying, 400));
        }
        Assert.False(Sound.HasDevice);
        SDL_Quit();
    }

    [Fact]
    public void A_sound_server_that_turns_the_game_away_leaves_other_ways_to_be_heard()
    {
        Assert.SkipUnless(NativeLibrary.TryLoad(SoundLine.Library, out _), "This system has no way to a sound server.");
        var folder = Directory.CreateTempSubdirectory("sound");
        // This listens like a sound server but never answers. Closing the accepted connection is
        // the refusal that must lead to IsAbsent.
        using var door = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        door.Bind(new UnixDomainSocketEndPoint($"{folder}/server"));
        door.Listen();
        SDL_setenv_unsafe("PULSE_SERVER", $"unix:{folder}/server", 1);
        try
        {
            using var server = new SoundServer();
            Assert.True(door.Poll(TimeSpan.FromSeconds(20), SelectMode.SelectRead));
            door.Accept().Dispose();
            Assert.True(SpinWait.SpinUntil(() => server.IsAbsent, 20_000));
        }
        finally
        {
            SDL_unsetenv_unsafe("PULSE_SERVER");
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void The_game_goes_on_in_silence_while_the_sound_server_has_no_output()
    {
        // Declared before the speaker, the server is disposed after it, so the speaker can still
        // take its leave.
        using var server = new OwnSoundServer();
        using var speaker = new Speaker();
        for (var i = 0; i < 2; i++)
        {
            Assert.False(SpinWait.SpinUntil(() => Sound.HasDevice, 500));
            server.Tell("load-module", "module-null-sink");
            Assert.True(SpinWait.SpinUntil(() => Sound.HasDevice, 20_000));
            server.Tell("unload-module", "module-null-sink");
            Assert.True(SpinWait.SpinUntil(() => !Sound.HasDevice, 20_000));
        }
    }

    [Fact]
    public void The_sound_server_has_more_in_hand_while_the_game_loads()
    {
        using var server = new OwnSoundServer();
        server.Tell("load-module", "module-null-sink");
        using var speaker = new Speaker();
        // InHand gives 0 while no stream is listed, so a number above 0 shows that sound has
        // begun. Covered, the game must have over 120 ms in hand, and under 60 ms again
        // afterwards.
        Assert.True(SpinWait.SpinUntil(() => InHand() is > 0 and < 60_000, 20_000));
        App.IsCovered = true;
        Assert.True(SpinWait.SpinUntil(() => InHand() > 120_000, 20_000));
        App.IsCovered = false;
        Assert.True(SpinWait.SpinUntil(() => InHand() < 60_000, 20_000));

        // Microseconds.
        int InHand() => int.TryParse(Regex.Match(server.Tell("list", "sink-inputs"), @"Buffer Latency: (\d+)").Groups[1].Value, out var held) ? held : 0;
    }

    /// <summary>A sound server without any output, which the game finds in place of the system's.</summary>
    sealed class OwnSoundServer : IDisposable
    {
        readonly DirectoryInfo folder;
        readonly Process process;

        public OwnSoundServer()
        {
            Assert.SkipUnless(File.Exists("/usr/bin/pulseaudio") && File.Exists("/usr/bin/pactl"), "This system has no sound server to try.");
            // It takes no longer path for a socket.
            folder = Directory.CreateTempSubdirectory("sound");
            // With -n it loads no default script, just the module for its socket, and so has no
            // output. It stays in the foreground, where Kill reaches it, and does not exit when
            // idle.
            process = Start("pulseaudio", "-n", "--daemonize=no", "--exit-idle-time=-1", "-L", $"module-native-protocol-unix auth-anonymous=1 socket={folder}/server");
            // Another test sets this hint to the dummy driver, which would keep SDL away from the
            // server.
            SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
            // The system's libraries don't see what .NET keeps as environment.
            SDL_setenv_unsafe("PULSE_SERVER", Address, 1);
            Assert.True(SpinWait.SpinUntil(() => File.Exists($"{folder}/server"), 20_000));
        }

        string Address => $"unix:{folder}/server";

        /// <summary>
        /// Runs one pactl command and returns what it prints. The output is read to its end before
        /// the wait, since a full pipe would keep pactl from exiting.
        /// </summary>
        public string Tell(params string[] words)
        {
            using var teller = Start("pactl", ["--server", Address, .. words]);
            var answer = teller.StandardOutput.ReadToEnd();
            teller.WaitForExit();
            Assert.Equal(0, teller.ExitCode);
            return answer;
        }

        Process Start(string program, params string[] words)
        {
            var start = new ProcessStartInfo(program, words) { RedirectStandardError = true, RedirectStandardOutput = true };
            // With these pointing at the folder, the user's own settings and running server have
            // no say. LC_ALL keeps the English words that InHand searches for.
            start.Environment["XDG_RUNTIME_DIR"] = start.Environment["HOME"] = folder.FullName;
            start.Environment["LC_ALL"] = "C";
            return Process.Start(start)!;
        }

        public void Dispose()
        {
            SDL_unsetenv_unsafe("PULSE_SERVER");
            // The server must be gone before the folder that holds its socket is deleted.
            process.Kill();
            process.WaitForExit();
            process.Dispose();
            folder.Delete(recursive: true);
        }
    }
}
