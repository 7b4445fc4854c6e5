/*
 * Picks the title and the body by one flag, so the two can't speak of different choices.
 * ConfigurePanel sets only the terms; opening the panel is left to the caller.
 */
using Engine.Controls;
using Engine.Core;
using Terms = Bellhaven.QvTranslation.Key.UI.CloudSaves;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Says what follows from the choice.</summary>
public class CloudSaveSelectionConfirmationPanel : Panel
{
    [Data] LocalisedText _titleLocalize, _bodyLocalize;

    public void ConfigurePanel(bool cloudSelected) => (_titleLocalize.Term, _bodyLocalize.Term) = cloudSelected
        ? (Terms.SaveSelectionCloudTitle, Terms.SaveSelectionCloudBody)
        : (Terms.SaveSelectionLocalTitle, Terms.SaveSelectionLocalBody);
}
