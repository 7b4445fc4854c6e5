/*
 * Turns presses on the buttons above the cards into a filter, shows it and saves it. Each choice
 * changes filterSettings and goes through Choose to ApplyFilterSettings, which brings the
 * sections, the buttons and the saved preference into line together. Initialise only loads the
 * saved filter; it takes effect once CreateEntityViews has made the sections. The flag
 * isFilterOfBefore tells RefreshSections whether new cards are listed in spite of the filter.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

// The keys above the cards, and the filter that they set. It is kept across restarts.
partial class CharacterCollectionSectionedPanel
{
    /// <summary>
    /// With another key, filters that are already saved would not be found, and players would start
    /// from the defaults.
    /// </summary>
    const string CharacterCollectionFilterSettingsKey = "CharacterCollectionFilterSettings";

    public enum ViewModes { Simulations, Ascension }
    public enum FilterOptions { All, Characters, UpgradeableNow, EventRewards }

    /// <summary>
    /// A new object is the default filter: locked cards are shown, and the two enums start at their
    /// first values, Simulations and All.
    /// </summary>
    public class FilterSettings
    {
        /// <summary>Also lists those who are not aboard yet.</summary>
        public bool showLocked = true;
        public ViewModes viewMode;
        public FilterOptions filterOptions;
    }

    [Data] LocalisedText lockedText, filterOptionsText;
    [Data] SceneObject lockedIcon, dropdownParent;
    [Data] PushButton[] lockedToggleButtons = [], filterToggleButtons = [];
    [Data] PushButton simulationViewModeButton, ascensionViewModeButton;
    [Data] SceneObject simulationUnselectedImage, simulationSelectedImage, ascensionUnselectedImage, ascensionSelectedImage;
    [Data] string showLockedLocalisationKey = "", hideLockedLocalisationKey = "";
    [Data] string filterAllLocalisationKey = "", filterCharactersLocalisationKey = "";
    [Data] string filterEventRewardsLocalisationKey = "", filterUpgradableNowLocalisationKey = "";

    FilterSettings filterSettings = new();
    /// <summary>The tab announces whoever is new, so a filter of an earlier visit doesn't hide them. One just chosen does.</summary>
    bool isFilterOfBefore = true;

    protected override void Initialise()
    {
        base.Initialise();
        LoadFilterSettings();
        foreach (var button in lockedToggleButtons) button.onClickActions.Add(ToggleShowLocked);
        foreach (var button in filterToggleButtons) button.onClickActions.Add(ToggleFilterDropdown);
        simulationViewModeButton.onClickActions.Add(() => SetViewMode(ViewModes.Simulations));
        ascensionViewModeButton.onClickActions.Add(() => SetViewMode(ViewModes.Ascension));
    }

    void LoadFilterSettings()
    {
        // Without a saved preference the defaults from the field's initialiser stand.
        if (!QvPlayerPrefs.HasKey(CharacterCollectionFilterSettingsKey)) return;
        try
        {
            // A null result gives way to the defaults. If reading throws, the assignment is never
            // reached and filterSettings keeps the object it had.
            filterSettings = RecordJson.Read<FilterSettings>(QvPlayerPrefs.GetString(CharacterCollectionFilterSettingsKey)) ?? new();
        }
        catch (System.Text.Json.JsonException failure)
        {
            Log.Warning($"The preference {CharacterCollectionFilterSettingsKey} can't be read and counts as absent: {failure.Message}");
        }
    }

    void Choose()
    {
        // Has to come before the refresh, which reads the flag. From here until OnHide sets it
        // again, a new card that fails the filter is hidden like the others.
        isFilterOfBefore = false;
        ApplyFilterSettings();
    }

    void ApplyFilterSettings()
    {
        // Before the sections exist nothing is shown or saved. A choice made that early stays in
        // filterSettings, and CreateEntityViews applies it after making the sections.
        if (sections.Count == 0) return;
        RefreshSections();
        ShowFilterSettings();
        QvPlayerPrefs.SetString(CharacterCollectionFilterSettingsKey, RecordJson.Write(filterSettings));
        // Cards may have moved or vanished, so the old scroll position no longer points at the
        // same ones.
        ScrollToTop();
    }

    void ShowFilterSettings()
    {
        var isAscension = filterSettings.viewMode == ViewModes.Ascension;
        simulationSelectedImage.SetActive(!isAscension);
        simulationUnselectedImage.SetActive(isAscension);
        ascensionSelectedImage.SetActive(isAscension);
        ascensionUnselectedImage.SetActive(!isAscension);
        // The term follows the present state: showLocked true takes showLockedLocalisationKey. The
        // icon below works the other way round and appears only while locked cards are hidden.
        lockedText.Term = filterSettings.showLocked ? showLockedLocalisationKey : hideLockedLocalisationKey;
        lockedIcon.SetActive(!filterSettings.showLocked);
        filterOptionsText.Term = filterSettings.filterOptions switch
        {
            FilterOptions.Characters => filterCharactersLocalisationKey,
            FilterOptions.UpgradeableNow => filterUpgradableNowLocalisationKey,
            FilterOptions.EventRewards => filterEventRewardsLocalisationKey,
            _ => filterAllLocalisationKey,
        };
    }

    public void SetDefaultFilterSettings()
    {
        // Goes past Choose, so isFilterOfBefore keeps its value: if it is still true, new cards
        // stay listed under the default filter too.
        filterSettings = new();
        ApplyFilterSettings();
    }

    public void SetViewMode(ViewModes mode)
    {
        filterSettings.viewMode = mode;
        Choose();
    }

    public void ToggleShowLocked()
    {
        filterSettings.showLocked = !filterSettings.showLocked;
        Choose();
    }

    public void SetFilterOption(FilterOptions option)
    {
        filterSettings.filterOptions = option;
        // The list closes even if the chosen option was the current one already.
        ShowFilterDropDown(false);
        Choose();
    }

    public void SetFilterOptionAll() => SetFilterOption(FilterOptions.All);
    public void SetFilterOptionCharacters() => SetFilterOption(FilterOptions.Characters);
    public void SetFilterOptionUpgradeableNow() => SetFilterOption(FilterOptions.UpgradeableNow);
    public void SetFilterOptionEventRewards() => SetFilterOption(FilterOptions.EventRewards);
    /// <summary>
    /// Reads the state from the scene object itself, so no separate flag has to be kept in step
    /// when OnShow or the back key closes the list.
    /// </summary>
    public void ToggleFilterDropdown() => ShowFilterDropDown(!dropdownParent.Active);
    public void ShowFilterDropDown(bool show) => dropdownParent.SetActive(show);

    /// <summary>Escape closes the open list first, and only then the screen.</summary>
    public override void OnBackPressed()
    {
        if (dropdownParent.Active) ShowFilterDropDown(false);
        else base.OnBackPressed();
    }
}
