/*
 * Listens for static data that is added or removed, and loads or unloads the boost entities whose
 * ids occur in it.
 */
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Brings every boost of a content to life. A content itself names only the one that its newsreels pay.</summary>
[Unused]
public class BoostLoader : Component, IInjectable
{
    IEntityLoaderService _entityLoaderService;
    IEntityResolver _entityResolver;
    ActionListeners? _listeners;

    public void Inject(IResolver resolver)
    {
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        // A second injection would otherwise leave the former listeners running, and each action
        // would be handled twice.
        _listeners?.Stop();
        _listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<StaticDataAddedAction>(OnStaticDataAdded)
            .On<StaticDataRemovedAction>(OnStaticDataRemoved);
    }

    void OnStaticDataAdded(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<IBoost, IBoostData>(action.GetIds<IBoostData>());

    /// <summary>
    /// OfType drops ids that resolve to null, and ToArray finishes the lookup before the unloading
    /// begins.
    /// </summary>
    void OnStaticDataRemoved(StaticDataRemovedAction action) =>
        _entityLoaderService.UnloadEntities(_entityResolver.ResolveAll<IBoost>(action.GetIds<IBoostData>()).OfType<IBoost>().ToArray());
}
