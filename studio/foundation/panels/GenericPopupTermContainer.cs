namespace Bellhaven;

/// <summary>The texts of a message, as terms.</summary>
public class GenericPopupTermContainer
{
    public string TitleTerm = "";
    public string DescriptionTerm = "";
    public string ButtonTerm = "";
    /// <summary>Values for the names in braces of the description.</summary>
    public Dictionary<string, string> LocalizationParameters = [];

    public static GenericPopupTermContainer GetServerUnavailableTerms() => new()
    {
        TitleTerm = Utils.NetworkConnection.NO_NETWORK_TITLE_LOCALISATION_KEY,
        DescriptionTerm = Utils.NetworkConnection.NO_NETWORK_CONNECTION_REQUIRED_BODY_LOCALISATION_KEY,
        ButtonTerm = QvTranslation.Key.UI.TryAgain,
    };
}
