using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Tells that the backend no longer serves this version of the game: the start goes no further.</summary>
public class ForceUpdatePanel : Panel
{
    [Data] Label currentVersionText;
    [Data] PushButton updateButton, quitButton;
    [Data] string currentVersionTerm = "";
    /// <summary>Without this file, the program's own version is shown.</summary>
    [Data] TextAsset? buildVersionSource;
    /// <summary>The address of the new version; without one its key is hidden.</summary>
    [Data] string updateURL = "";

    protected override void Initialise()
    {
        base.Initialise();
        updateButton.Object.SetActive(updateURL.Length > 0);
        updateButton.onClickActions.Add(ForceUpdate);
        quitButton.onClickActions.Add(App.Quit);
    }

    /// <param name="versionId">The one that is asked for. Players are told the one that they have.</param>
    public void Show(string versionId)
    {
        currentVersionText.Text = (Terms.Translate(currentVersionTerm) ?? "{0}").Replace("{0}", buildVersionSource?.Text.Trim() ?? App.Version);
        Show(PanelBackButtonAction.QuitGame);
    }

    void ForceUpdate() => App.OpenAddress(updateURL);
}
