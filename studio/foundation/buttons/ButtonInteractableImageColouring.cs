/*
 * Listens to the button's OnInteractableChanged while initialised and gives its images one of two
 * colours. The button raises that event only when its own Interactable value changes, so a canvas
 * group that blocks it leaves the tint alone.
 */
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Tints images with the state of a button, from its first change on.</summary>
[Unused]
public class ButtonInteractableImageColouring : NerithBehaviour
{
    [Data] PushButton button;
    [Data] Image[] images = [];
    [Data] Colour enabledColour = Colour.White, disabledColour = new(0.5f, 0.5f, 0.5f);

    protected override void Initialise() => button.OnInteractableChanged += OnInteractableChanged;
    protected override void Deinitialise() => button.OnInteractableChanged -= OnInteractableChanged;

    void OnInteractableChanged(bool interactable)
    {
        foreach (var image in images) image.Colour = interactable ? enabledColour : disabledColour;
    }
}
