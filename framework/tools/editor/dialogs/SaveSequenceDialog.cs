/*
 * Each change of the name goes through ChooseLocation, which gets the output path from the editor,
 * sets the dropdowns and then decides whether saving is possible. The dropdowns' CanInteract
 * doubles as state: while it is off, their change handlers return at once, and the label speaks of
 * replacing. The arrays stored by Fill run parallel to the options, so a dropdown's value is an
 * index into them.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Asks for a name, for the event that starts the sequence, and for its collection. A sequence that was saved before keeps the last two.</summary>
[Unused]
public class SaveSequenceDialog : BasicDialog
{
    const string DEFAULT_FILE_SELECT_TEXT = "Select File Location";

    [Data] TextField _nameInput;
    [Data] Label _fileLocationText;
    [Data] Dropdown _collectionsDropdown, _activationConditionDropdown;

    /// <summary>
    /// Indices of the last choices made by hand. They come back when the name changes from a saved
    /// sequence to a new one.
    /// </summary>
    int _chosenActivation, _chosenCollection;
    string _chosenOutput = "";
    string[] _collectionIds = [];
    IPlotPointActivationConditionDataAsset[] _activationConditions = [];

    /// <summary>
    /// The last part of the output path is the sequence's id: "a/b/intro" gives "intro".
    /// </summary>
    string _sequenceId => Path.GetFileName(_chosenOutput);

    protected override void HandleWake()
    {
        base.HandleWake();
        _nameInput.Changed += _ => ChooseLocation();
        _activationConditionDropdown.Changed += OnSelectActivation;
        _collectionsDropdown.Changed += OnSelectCollection;
    }

    protected override void Fill()
    {
        // Only the player's own choices are remembered, not the values that code sets here.
        _collectionsDropdown.CanInteract = _activationConditionDropdown.CanInteract = false;
        _activationConditions = _editor.dataProvider.GetAllAssets<IPlotPointActivationConditionDataAsset>();
        _collectionIds = [.. _editor.dataProvider.GetAllData<IPlotPointSequenceCollectionData>().Select(collection => collection.id)];
        _activationConditionDropdown.SetOptions(_activationConditions.Select(condition => condition.name));
        _collectionsDropdown.SetOptions(_collectionIds);
        _nameInput.Text = Path.GetFileName(_editor.sequenceSavePath);
        // Called outright, so that the state is rebuilt whether or not setting the text raised its
        // event. The arrays and options must be in place by now, as the checks index into them.
        ChooseLocation();
    }

    void OnSelectActivation(int index)
    {
        if (!_activationConditionDropdown.CanInteract) return;
        _chosenActivation = index;
        UpdateConfirmButton();
    }

    void OnSelectCollection(int index)
    {
        if (!_collectionsDropdown.CanInteract) return;
        _chosenCollection = index;
        UpdateConfirmButton();
    }

    /// <summary>
    /// The order counts: the dropdowns depend on the id within the new location, and the confirm
    /// button depends on the values of the dropdowns.
    /// </summary>
    void ChooseLocation()
    {
        _editor.SaveFileLocation(_nameInput.Text, out _chosenOutput);
        UpdateDropdownStates();
        UpdateConfirmButton();
    }

    void UpdateDropdownStates()
    {
        _collectionsDropdown.CanInteract = _activationConditionDropdown.CanInteract = false;
        if (_editor.dataProvider.HasAsset<IPlotPointSequenceDataAsset>(_sequenceId) && ForceValues()) return;
        _activationConditionDropdown.Value = _chosenActivation;
        _collectionsDropdown.Value = _chosenCollection;
        // Stays last, so that the handlers ignore the two assignments above. After the early
        // return the dropdowns remain locked on the saved values.
        _collectionsDropdown.CanInteract = _activationConditionDropdown.CanInteract = true;
    }

    /// <summary>
    /// Sets both dropdowns to what the sequence was saved with. On false, the caller falls back to
    /// the free choice.
    /// </summary>
    bool ForceValues()
    {
        if (_editor.GetCollectionForSequence(_sequenceId) is not { } collection)
        {
            Log.Warning($"[SaveSequenceDialog] Sequence Asset found but could not find SequenceCollection Asset. Sequence:\n{_chosenOutput}");
            return false;
        }
        // First throws when nothing matches, so this relies on the collection found above having
        // an activator for the sequence.
        var conditionId = collection.activators.First(activator => activator.storySequenceId == _sequenceId).plotPointActivationConditionId;
        _collectionsDropdown.Value = Array.IndexOf(_collectionIds, collection.id);
        _activationConditionDropdown.Value = Array.FindIndex(_activationConditions, condition => condition.id == conditionId);
        return true;
    }

    void UpdateConfirmButton()
    {
        var obstacle = Obstacle();
        _confirmButton.CanInteract = obstacle is null;
        // Locked dropdowns mean here that ForceValues succeeded, so the name belongs to a saved
        // sequence.
        _fileLocationText.Text = obstacle ?? (_collectionsDropdown.CanInteract ? _chosenOutput : $"Replaces {_chosenOutput}");
    }

    /// <summary>
    /// Returns the first reason against saving, or null. The check for empty arrays must precede
    /// the lookup, which indexes into both. If a collection starts "a" on some condition, saving
    /// "b" on it is refused, while saving "a" again passes, because a sequence's own activator is
    /// left out.
    /// </summary>
    string? Obstacle()
    {
        if (_chosenOutput.Length == 0) return $"{DEFAULT_FILE_SELECT_TEXT}: a name of letters, digits, - and _";
        if (_collectionIds.Length == 0 || _activationConditions.Length == 0) return "There is no collection or no condition to save it under";
        // Of two sequences that wait for one condition, only the first would ever play.
        var other = _editor.dataProvider.GetData<IPlotPointSequenceCollectionData>(CollectionId).activators
            .FirstOrDefault(activator => activator.plotPointActivationConditionId == ConditionId && activator.storySequenceId != _sequenceId);
        return other is null ? null : $"That condition starts {other.storySequenceId} already";
    }

    string CollectionId => _collectionIds[_collectionsDropdown.Value];
    string ConditionId => _activationConditions[_activationConditionDropdown.Value].id;

    protected override void HandleConfirmClick()
    {
        // When the editor reports failure the dialog stays open, with its input kept.
        if (_editor.SaveSequence(CollectionId, ConditionId, _sequenceId, _chosenOutput)) CloseDialog();
    }
}
