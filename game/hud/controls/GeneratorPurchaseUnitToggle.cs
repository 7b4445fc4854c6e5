// Early form.
using Engine.Core;

namespace Nerith;

public class GeneratorPurchaseUnitToggle : Component
{
    public void SetInteractable(bool interactable) { }
    public void SetButtonTint(Colour colour, bool desaturate) { }
}
