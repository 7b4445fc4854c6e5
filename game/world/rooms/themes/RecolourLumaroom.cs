/*
 * Looks up a lit and a dim colour by id and writes them into the materials. Without the colour
 * controller or the lamp material nothing changes, while the dark material may be missing on its
 * own.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Gives what the lamps shed in all rooms, and the dark beyond it, the colours of the content.</summary>
public class RecolourLumaroom : Component
{
    const float intensityMultiplier = 1.79f;
    const string LumaroomLitColour_RecolourId = "LumaroomLitColour_Recolour";
    const string LumaroomDimColour_RecolourId = "LumaroomDimColour_Recolour";

    [Data] Material? lumaroomMaterial, darkMaterial;

    public void SetLumaroomColour()
    {
        if (!UIColourController.Exists || lumaroomMaterial is null) return;
        var lit = UIColourController.Instance!.ReturnColourFromStringId(LumaroomLitColour_RecolourId, null);
        // Alpha is scaled too. A channel of 0.5 becomes 0.895, and one above about 0.56 passes 1.
        lumaroomMaterial.SetColour("_LitCol", new(lit.R * intensityMultiplier, lit.G * intensityMultiplier, lit.B * intensityMultiplier, lit.A * intensityMultiplier));
        var dim = UIColourController.Instance.ReturnColourFromStringId(LumaroomDimColour_RecolourId, null);
        lumaroomMaterial.SetColour("_DimCol", dim);
        darkMaterial?.SetColour("_Color", dim);
    }
}
