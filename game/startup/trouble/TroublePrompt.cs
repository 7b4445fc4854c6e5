using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Platform;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Tells of a save that can't be read or written, of a load that can't finish, and of a backend that can't use its data.</summary>
/// <remarks>It is no panel: it must show in front of the loading screen and of any story, also when the scene's panels are half built.</remarks>
public class TroublePrompt : PersistentSingleton<TroublePrompt>
{
    /// <summary>Switched on while there is something to tell.</summary>
    [Data] SceneObject window;
    [Data] LocalisedText title, body;
    [Data] Label path;
    /// <summary>A row of keys for each case.</summary>
    [Data] SceneObject askingKeys, endingKeys, tellingKeys;
    [Data] PushButton tryAgainButton, okayButton;
    [Data] PushButton[] quitButtons = [];
    [Data] EffectItem sound = new();

    readonly Queue<Trouble> waiting = [];

    /// <summary>The trouble that the player is being told of.</summary>
    public Trouble? Shown { get; private set; }

    protected override void Initialise()
    {
        base.Initialise();
        Trouble.Reported += Show;
        tryAgainButton.onClickActions.Add(Close);
        okayButton.onClickActions.Add(Close);
        foreach (var quit in quitButtons) quit.onClickActions.Add(Utils.QuitApplication);
        StartRoutine(TellOfBackend());
    }

    /// <summary>Waits until the splash and the consent are over.</summary>
    IEnumerator TellOfBackend()
    {
        yield return null;
        while (!NerithQvNetManager.QvNetInitialised || LoadingScreenManager.Instance is not { HoldsPrompts: false }) yield return null;
        if (LocalBackend.Current.Rest is { } rest) Show(new(rest.IsDiskFull ? TroubleKind.BackendDiskFull : TroubleKind.BackendUnusable, rest.Path));
    }

    protected override void Deinitialise()
    {
        Trouble.Reported -= Show;
        base.Deinitialise();
    }

    void Show(Trouble trouble)
    {
        if (Shown is not null && !trouble.StopsTheGame)
        {
            waiting.Enqueue(trouble);
            return;
        }
        Shown = trouble;
        window.SetActive(true);
        PanelManager.Instance?.StartEffect(sound);
        title.Term = $"UI/Trouble/{trouble.Kind}/Title";
        body.Term = $"UI/Trouble/{trouble.Kind}/Body";
        path.Text = trouble.Path;
        var keys = !trouble.StopsTheGame ? tellingKeys : trouble.TryAgain is null ? endingKeys : askingKeys;
        foreach (var row in new[] { askingKeys, endingKeys, tellingKeys }) row.SetActive(row == keys);
    }

    void Close()
    {
        var closed = Shown;
        Shown = null;
        window.SetActive(false);
        closed?.TryAgain?.Invoke();
        if (Shown is null && waiting.TryDequeue(out var next)) Show(next);
    }
}
