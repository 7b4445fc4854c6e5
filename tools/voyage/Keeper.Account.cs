using Platform;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Voyaging;

// Last of all: a letter to support, and the move to another computer.
sealed partial class Keeper
{
    const string Name = "Keeper", Mail = "keeper@example.org";

    /// <summary>Makes a guest's account on a new computer and deletes it, then fetches the voyage's save from the cloud.</summary>
    /// <param name="support">Answers the letter.</param>
    public void MoveHouse(Action support)
    {
        var chapter = Chapter;
        tell("writes to support");
        WriteLetter();
        support();
        game.Restart();
        Meet<CustomerSupportPanel>();
        OpenSettings();
        if (game.Sees("UI/SettingsPanel/SignIn")) SignIn();
        PlayUntil(() => IsInWorld, "the world");
        // The cloud takes one copy a minute.
        game.Play(70);

        tell("moves to another computer");
        game.Close();
        game.Profile = "elsewhere";
        game.Launch();
        DeleteAccount();
        game.Launch();
        OpenSettings();
        SignIn();
        Meet<CloudSaveSelectionPanel>();
        game.Click("SaveSelection/Remote/Keep");
        Meet<CloudSaveSelectionVerifyPanel>();
        game.Click("UI/CloudSaveSelectionVerifyPanel/Yes");
        Meet<CloudSaveSelectionConfirmationPanel>();
        PlayUntil(() => IsInWorld && Chapter == chapter, "the save from the cloud");
    }

    void WriteLetter()
    {
        OpenSettings();
        game.Click("UI/SettingsPanel/Help");
        game.Click("UI/SupportPanel/Write");
        Fill(Meet<CustomerMessageToolPanel>(), Mail, "The goose has had my sandwiches.");
        game.Click("Letter/Post");
        game.WaitFor("UI/CustomerMessageToolPanel/Confirmed");
    }

    void SignIn()
    {
        game.Click("UI/SettingsPanel/SignIn");
        game.Click("UI/CloudConnectGamePanel/Connect");
        Fill(Meet<SignInSheet>(), Name);
        game.Click("UI/HarbourOffice/SignIn");
    }

    void DeleteAccount()
    {
        OpenSettings();
        game.Click("UI/SettingsPanel/DeleteAccount");
        Fill(Meet<DeleteCloudSavePanel>(), Mail, QvTranslation.Get("UI/DeleteCloudSavePanel/ConfirmationPhrase"));
        game.Click("UI/DeleteCloudSavePanel/Delete");
        EndWith(Meet<DeleteCloudSavePendingPanel>());
        game.Launch();
        EndWith(Meet<DeleteCloudSaveConfirmationPanel>());
    }

    /// <summary>Presses the panel's only key, which ends the game.</summary>
    void EndWith(Component panel)
    {
        game.WaitUntil(() => !game.IsRunning || Press(KeysOf(panel).FirstOrDefault()) && !game.IsRunning, 30, "the game's end");
        game.Close();
    }

    void Fill(Component form, params string[] texts)
    {
        foreach (var (field, text) in form.InChildren<TextField>().Zip(texts)) game.Type(field, text);
    }

    /// <summary>A new player has to get through the first lessons for it.</summary>
    void OpenSettings() => PlayUntil(() => IsInWorld && Open("Footer/Settings") is SettingsPanel, "the settings");

    T Meet<T>() where T : Component
    {
        game.TryWait(() => Front is T, 3);
        PlayUntil(() => Front is T, typeof(T).Name);
        var panel = game.WaitFor<T>();
        // The splash may still lie over it.
        game.WaitUntil(() => KeysOf(panel).Any(game.CanClick));
        album.Look(typeof(T).Name);
        return panel;
    }

    void PlayUntil(Func<bool> done, string what)
    {
        const int mostSteps = 3000;
        for (var steps = 0; !done(); steps++)
        {
            if (steps == mostSteps || !game.IsRunning) throw game.Stuck($"The way to {what} is not found.");
            Step();
        }
    }
}
