using System.Globalization;
using Engine.Controls;
using Engine.Core;
using Nerith.CloudSaves;
using Terms = Bellhaven.QvTranslation.Key.UI.CloudSaves;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>The key that keeps one of the two saves, and the card that describes it.</summary>
public class SaveSelectionButton : ConnectionAwarePushButton
{
    const string LastEpisodeTerm = "UI/SaveSelectionButton/LastEpisode";

    [Data] LocalisedText _saveLocalize, _episodeLocalize;
    [Data] TermParameters _episodeParams;
    [Data] Label _lastSaveText, _vessiumText, _zerriumText;

    public void SetupSelectionButton(SaveSelectionData data, bool isCloud)
    {
        _saveLocalize.Term = isCloud ? Terms.SaveSelectionButtonRemote : Terms.SaveSelectionButtonLocal;
        _episodeLocalize.Term = data.episode == CloudSaveSelectionPanel.XX ? LastEpisodeTerm : Terms.SaveSelectionButtonEpisode;
        Utils.Translation.SetLocalizeParameter(_episodeLocalize, _episodeParams, "episode", data.episode);
        SetLocalTime(data.lastSave);
        _vessiumText.Text = data.vessium;
        _zerriumText.Text = data.zerrium;
    }

    /// <summary>Writes the month in letters: the player must not have to guess which number is the day.</summary>
    void SetLocalTime(string lastSave)
    {
        if (DateTime.TryParse(lastSave, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var local)) _lastSaveText.Text = $"{local:d MMM yyyy, HH:mm:ss}";
        else NerithLog.LogError("SetLocalTime method TryParse failed for the lastSaveString within the SaveSelectionButton class.");
    }
}
