/*
 * Shows each reported trouble in a dialog, with a text chosen by its kind and buttons chosen by
 * what the player can still do. It listens to a static event from wake to destruction. The latest
 * trouble is kept, so that the go-on button can run its retry; a newer report replaces the one on
 * screen.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Tells of a save that can't be read or written, and of a load that can't finish. It needs no service.</summary>
[Unused]
public class CanvasTroubleDialog : Component
{
    /// <summary>Switched on while there is something to tell.</summary>
    [Data] SceneObject _dialog;
    [Data] Label _titleText, _bodyText;
    [Data] Button _goOnButton, _quitButton;

    Trouble? _trouble;

    protected override void HandleWake()
    {
        Trouble.Reported += Show;
        _goOnButton.onClick.Add(GoOn);
        _quitButton.onClick.Add(App.Quit);
    }

    /// <summary>
    /// The event is static and outlives the scene: without this it would hold the destroyed
    /// component and go on calling it.
    /// </summary>
    protected override void HandleDestroy() => Trouble.Reported -= Show;

    void Show(Trouble trouble)
    {
        _trouble = trouble;
        _dialog.SetActive(true);
        const string goesOn = "You can play on. Saving goes on by itself as soon as it can.";
        (_titleText.Text, var body) = trouble.Kind switch
        {
            TroubleKind.SaveUnreadable => ("Your save can't be read", "Nothing is changed or saved while this file can't be opened:"),
            TroubleKind.LoadFailed => ("The game can't be loaded", "Your save stays as it is. This log tells what went wrong:"),
            TroubleKind.RecordLost => ("Part of your save was damaged", "That part starts afresh, and the rest is as you left it. A damaged file is kept in this folder, with .bad at the end of its name:"),
            TroubleKind.DiskFull => ("Your game isn't being saved", $"{goesOn} The disk with this folder is full:"),
            _ => ("Your game isn't being saved", $"{goesOn} This folder can't be written to:"),
        };
        _bodyText.Text = $"{body}\n\n{trouble.Path}";
        _quitButton.Object.SetActive(trouble.StopsTheGame);
        // A trouble that stops the game shows Quit, and "Try again" beside it only if there is a
        // retry. One that doesn't stop it shows no Quit, just "Okay" or "Try again".
        _goOnButton.Object.SetActive(trouble.TryAgain is not null || !trouble.StopsTheGame);
        _goOnButton.SetText(trouble.TryAgain is null ? "Okay" : "Try again");
    }

    void GoOn()
    {
        // Hidden before the retry, because a retry that fails at once may report again and reopen
        // the dialog, which hiding afterwards would close.
        _dialog.SetActive(false);
        _trouble?.TryAgain?.Invoke();
    }
}
