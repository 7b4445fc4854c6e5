using Engine.Drawing;

namespace Nerith;

/// <summary>Fades props: the materials that it is given, or else that of the <see cref="MaterialGroup"/> beside it.</summary>
public class PropMaterialFadeController : MaterialFadeController
{
    protected override string WhereFadingIn => $" in {InParents<Simulation>()?.Name}";

    protected override void CheckInitialised()
    {
        if (fadeMaterials.Length == 0 && Get<MaterialGroup>() is { } group) fadeMaterials = [group.Material];
        if (fadeMaterials.Length == 0) NerithLog.LogError($"Materials not set for {Name}");
        else base.CheckInitialised();
    }
}
