/*
 * Each control edits the selected actor's data through Change, which then hands the data back to
 * the actor. Whether an edit has any effect depends on _actor alone: Show sets it, Hide clears it,
 * and without it Change returns at once.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Vantor.Tools;

/// <summary>Changes what the selected actor shows. The panel closes when another frame is set, which deals the actors out anew.</summary>
[Unused]
public class ActorInspector : Component
{
    /// <summary>
    /// The smaller button passes 1 / 1.25 = 0.8, so the factors of one click each way multiply to
    /// 1.
    /// </summary>
    const float Step = 1.25f;

    [Data] PlotPointEditor _editor;
    [Data] EditorPlotPointController _controller;
    [Data] TextField _textInput;
    [Data] Dropdown _spriteDropdown;
    /// <summary>The pictures that an image can show.</summary>
    [Data] Sprite[] _sprites = [];
    [Data] Button _smallerButton, _largerButton, _flipButton, _doneButton;

    PlotPointBaseActor? _actor;

    protected override void HandleWake()
    {
        _spriteDropdown.SetOptions(["No picture", .. _sprites.Select(sprite => sprite.Name)]);
        _editor.onActorSelected += Show;
        _controller.onFrameSet += _ => Hide();
        // The casts here and below hold because Show displays each control only for an actor with
        // data of the matching kind.
        _textInput.Changed += text => Change(data => ((PlotPointWordsActorData)data).SetText(text));
        // Option 0 is "No picture", so the sprites start at option 1. Option 0 looks up index -1,
        // for which ElementAtOrDefault returns null.
        _spriteDropdown.Changed += index => Change(data => ((PlotPointImageActorData)data).SetSprite(_sprites.ElementAtOrDefault(index - 1)));
        _smallerButton.onClick.Add(() => Change(data => data.Resize(1 / Step)));
        _largerButton.onClick.Add(() => Change(data => data.Resize(Step)));
        _flipButton.onClick.Add(() => Change(data => data.Flip()));
        _doneButton.onClick.Add(Hide);
    }

    protected override void HandleFirstFrame() => Hide();

    void Show(PlotPointBaseActor actor)
    {
        // Filling the controls changes nobody.
        _actor = null;
        Object.SetActive(true);
        _textInput.Object.SetActive(actor.data is PlotPointWordsActorData);
        _spriteDropdown.Object.SetActive(actor.data is PlotPointImageActorData);
        _textInput.Text = (actor.data as PlotPointWordsActorData)?.text ?? "";
        // IndexOf gives -1 for a sprite that is not in the list, which becomes 0, "No picture".
        _spriteDropdown.Value = Array.IndexOf(_sprites, (actor.data as PlotPointImageActorData)?.sprite) + 1;
        // Set only after the controls are filled, since from here on their events reach the actor.
        _actor = actor;
    }

    void Hide()
    {
        _actor = null;
        Object.SetActive(false);
    }

    void Change(Action<PlotPointBaseActorData> change)
    {
        if (_actor?.data is not PlotPointBaseActorData data) return;
        change(data);
        _actor.Set(data);
    }
}
