using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Lets the switch on its object sound when the player turns it, and not when code does.</summary>
public class ToggleSound : Component, IPointerClick
{
    public EffectItem sound = new();

    public void OnPointerClick(PointerEvent e)
    {
        if (Get<Toggle>() is { IsInteractable: true }) InParents<EffectController>()?.StartEffect(sound);
    }
}
