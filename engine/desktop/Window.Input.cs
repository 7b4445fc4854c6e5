/*
 * Turns SDL's events into calls on the host's devices, once per turn of the loop in Run and before
 * the frame that acts on them. ReadEvents empties the queue through Read, which hands pointer
 * positions to MoveTo, keys to Press and minimising to Minimise. Other threads touch none of this
 * directly: they set a volatile flag, then call Wake. Type goes the other way and tells SDL when a
 * text field wants input.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

// What the player and the desktop do to the window, on its way to the host.
unsafe partial class Window
{
    /// <summary>
    /// Set on a worker thread when a notice could not be shown, and taken by the loop's thread.
    /// </summary>
    volatile bool wantsAttention;
    /// <summary>
    /// What SDL was last told for this window. LeaveCard resets it, as its new window has not been
    /// asked for text input yet.
    /// </summary>
    bool typing;

    void ReadEvents()
    {
        // A minimised window sleeps here. An alarm due in 250.4 ms gives a wait of 251, one in 90
        // s gives 60,000 and another turn of the loop, and no alarm gives -1, which waits until an
        // event comes.
        SDL_Event e;
        // Nothing but alarms runs until the window comes back.
        if (minimised && SDL_WaitEventTimeout(&e, MillisecondsToRest)) Read(e);
        SessionEnd.EndWithScreen();
        while (SDL_PollEvent(&e)) Read(e);
        if (told) host.Devices.Close();
        // Reads and clears in one step, so that a request made in between isn't lost.
        if (Interlocked.Exchange(ref wantsAttention, false)) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>A minute at most while an alarm is set: the wait does not count the computer's sleep.</summary>
    static int MillisecondsToRest => Alarm.Next is { } next ? (int)Math.Clamp((next - Clock.UtcNow).TotalMilliseconds + 1, 1, 60_000) : -1;

    /// <summary>Ends the rest of a minimised window, from any thread.</summary>
    static void Wake()
    {
        // Read has no case for this type: the event only ends the wait. Set the flag that the loop
        // shall find before calling.
        var wake = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&wake);
    }

    void Read(in SDL_Event e)
    {
        var devices = host.Devices;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT: devices.Close(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: devices.Focus(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: devices.Focus(false); break;
            // Differs from the wanted frame rate, so Pace asks the card again to follow the
            // screen, which may now be another.
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED: rate = 0; break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: Minimise(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED: Minimise(false); break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: MoveTo(e.motion.x, e.motion.y); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                // A press beside the picture moves the pointer but doesn't count. A release counts
                // anywhere, or a drag that ends outside would leave the button down.
                if (MoveTo(e.button.x, e.button.y)) devices.Button(true);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                MoveTo(e.button.x, e.button.y);
                devices.Button(false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: devices.Scroll(e.wheel.x, e.wheel.y); break;

            case SDL_EventType.SDL_EVENT_TEXT_INPUT: devices.Type(e.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: Press(e.key); break;

            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_FORMAT_CHANGED:
                speaker?.Changed(e.adevice);
                break;
        }
    }

    void Minimise(bool away)
    {
        // Being maximised doesn't imply having been minimised, so only real changes go on to host
        // and speaker.
        if (minimised == away) return;
        minimised = away;
        host.Devices.Minimise(away);
        speaker?.Paused = away;
    }

    /// <summary>False for a point beside the picture.</summary>
    bool MoveTo(float x, float y)
    {
        // Events come in window units, but Screen was fitted in pixels: at a density of 2, x = 100
        // becomes 200.
        var point = Screen.FromWindow(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));
        host.Devices.MoveTo(point.X, point.Y);
        return point is { X: >= 0 and <= Screen.Width, Y: >= 0 and <= Screen.Height };
    }

    void Press(SDL_KeyboardEvent e)
    {
        var devices = host.Devices;
        const SDL_Keymod control = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;
        // Letters count only with Ctrl or the GUI key; without, they arrive as text input. Keys
        // found here repeat while held, whereas Escape and F12 below act once per press.
        Key? key = (e.key, (e.mod & control) != 0) switch
        {
            (SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER, _) => Key.Enter,
            (SDL_Keycode.SDLK_TAB, false) => Key.Tab,
            (SDL_Keycode.SDLK_BACKSPACE, _) => Key.Backspace,
            (SDL_Keycode.SDLK_DELETE, _) => Key.Delete,
            (SDL_Keycode.SDLK_LEFT, _) => Key.Left,
            (SDL_Keycode.SDLK_RIGHT, _) => Key.Right,
            (SDL_Keycode.SDLK_UP, _) => Key.Up,
            (SDL_Keycode.SDLK_DOWN, _) => Key.Down,
            (SDL_Keycode.SDLK_HOME, _) => Key.Home,
            (SDL_Keycode.SDLK_END, _) => Key.End,
            (SDL_Keycode.SDLK_A, true) => Key.SelectAll,
            (SDL_Keycode.SDLK_C, true) => Key.Copy,
            (SDL_Keycode.SDLK_X, true) => Key.Cut,
            (SDL_Keycode.SDLK_V, true) => Key.Paste,
            _ => null,
        };
        if (key is { } k) devices.Press(k);
        else if (e.repeat) return;
        else if (e.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK) devices.Cancel();
        else if (e.key == SDL_Keycode.SDLK_F12) devices.Debug();
    }

    void Type(bool wanted)
    {
        // Frame calls this after each picture it shows, so only changes reach SDL.
        if (typing == wanted) return;
        typing = wanted;
        if (typing) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }
}
