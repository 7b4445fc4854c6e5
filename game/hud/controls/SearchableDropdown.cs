/*
 * Keeps the full list of options apart from the dropdown, which gets only those that contain the
 * typed text. A new list goes through the same search, so text already in the field narrows it at
 * once.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A list to choose from, which a text field narrows down.</summary>
public class SearchableDropdown : Component
{
    [Data] TextField searchField;
    [Data] Dropdown dropdown;

    List<DropdownOption> searchableContent = [];

    /// <summary>Empty when the search has left nothing.</summary>
    public string SelectedContent => dropdown.options.ElementAtOrDefault(dropdown.Value)?.text ?? "";

    protected override void HandleWake() => searchField.Changed += Search;

    protected override void HandleDestroy()
    {
        if (searchField != null) searchField.Changed -= Search;
    }

    public void Initialise(IEnumerable<string> texts) => Initialise([.. texts.Select(text => new DropdownOption(text))]);

    public void Initialise(List<DropdownOption> options)
    {
        // The list is kept, not copied, so later changes to it show at the next search.
        searchableContent = options;
        Search(searchField.Text);
    }

    public void ClearSearch() => searchField.Text = "";

    void Search(string typed)
    {
        dropdown.options = searchableContent.FindAll(option => option.text.Contains(typed, StringComparison.OrdinalIgnoreCase));
        // The old index counted within the former matches, so the choice returns to the first.
        dropdown.Value = 0;
        dropdown.Refresh();
    }
}
