/*
 * Gives tracks of different kinds a common view, with an id, a progress bar, activation buttons
 * and a row of entries. Subclasses supply the panel, its scroll view and PopulateViews.
 * InitializeView sets the states and fills the row if the track is active; later a toggle, a
 * completion or ShowStep updates the states and then calls Rebuild.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>A track with a row of what it consists of, which is seen while the track is active.</summary>
[Unused]
public abstract class CanvasTrackView<T> : CanvasActivatableView<T> where T : class, ITrack
{
    [Data] protected Label _trackId, _progressText;
    [Data] protected Slider _progressSlider;
    [Data] protected SceneObject _progressContainer, _buttonContainer;

    /// <summary>Holds the row.</summary>
    protected abstract CanvasView panel { get; }
    protected abstract ScrollView scrollRect { get; }
    protected abstract IEnumerator PopulateViews(Action<float>? onProgress);

    protected override void FindEntities() => EntityListeners
        .On<ToggleActivatableStateAction>(OnToggleActivatable, Entity)
        .On<TrackCompletedAction>(OnTrackCompleted, Entity);

    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        _trackId.Text = Entity.instanceId;
        _buttonContainer.SetActive(true);
        // The bar counts entries, so its range is set before UpdateStates puts the current index
        // into it.
        _progressSlider.Greatest = Entity.activatables.Length;
        FindContent();
        UpdateStates();
        // The row of a track that is off is made when it is switched on.
        if (Entity.isActive) yield return PopulateViews(onProgress);
        onProgress?.Invoke(1);
    }

    protected override void CleanupView()
    {
        _progressSlider.Greatest = _progressSlider.Value = 0;
        _trackId.Text = _progressText.Text = "";
    }

    /// <summary>For a track that only its owner may switch.</summary>
    public virtual void HideActivationButtons() => _buttonContainer.SetActive(false);

    /// <summary>
    /// InitializeView shows the buttons again, so HideActivationButtons has to be called after the
    /// view is set up.
    /// </summary>
    public override void ResetScrollRect() => scrollRect.HorizontalPosition = 0;

    protected virtual void OnToggleActivatable(ToggleActivatableStateAction action)
    {
        // UpdateStates shows or hides the panel, and Rebuild looks at just that. In the other
        // order a track switched on would not be filled.
        UpdateStates();
        Rebuild();
    }

    protected virtual void OnTrackCompleted(TrackCompletedAction action)
    {
        UpdateStates();
        Rebuild();
    }

    /// <summary>Shows the track one step further.</summary>
    protected void ShowStep()
    {
        UpdateTrackProgress();
        Rebuild();
    }

    protected void Rebuild()
    {
        // A hidden row is left alone; it is made when the track is next switched on.
        if (panel.IsActive) StartRoutine(PopulateViews(null));
    }

    protected virtual void UpdateStates()
    {
        UpdatePanelStates();
        UpdateButtonStates();
        UpdateTrackProgress();
    }

    protected virtual void UpdatePanelStates()
    {
        panel.Object.SetActive(Entity.isActive);
        _progressContainer.SetActive(Entity.isActive);
    }

    protected virtual void UpdateButtonStates()
    {
        _activateButton.CanInteract = !Entity.isActive;
        _deactivateButton.CanInteract = Entity.isActive;
    }

    protected virtual void UpdateTrackProgress()
    {
        // The index is also the number of steps passed: index 3 of 5 entries sets the bar to 3 and
        // shows "3/5".
        var index = Entity.trackSavedData.currentActivatableIndex;
        _progressSlider.Value = index;
        _progressText.Text = $"{index}/{Entity.activatables.Length}";
    }
}
