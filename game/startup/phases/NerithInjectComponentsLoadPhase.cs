using Engine.Core;
using Vantor.Implementation;
using Vantor.Logging;

namespace Nerith;

/// <summary>Gives every component its services: those of the scene and those kept from earlier ones, active or not.</summary>
public class NerithInjectComponentsLoadPhase : LoadPhase
{
    IResolver? _resolver;

    public void Initialize(MonoContext context) => _resolver = context.container;
    public override void Cleanup() => _resolver = null;

    protected override void Run()
    {
        SceneObject[] roots = [.. Scenes.Active.Roots.Union(Scenes.Kept.Roots)];
        if (roots.Length == 0) VantorLog.LogException(new InvalidOperationException("There are no root objects in the scene."));
        foreach (var root in roots)
            if (root != null) CoreExtensions.InjectRecursive(root, _resolver!);
    }
}
