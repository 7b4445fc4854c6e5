/*
 * Places the generator views of a stage and switches the bridge and prize areas to the content
 * that is being played. CreateViews lets the base class make the views, then sets them out, tells
 * the tutorial's hand where they are and has the camera bounds renewed. Separately,
 * ContentPostInitializedAction leads to UpdateBridgeAreaView, which builds a content's areas on
 * first need and keeps them for its return.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Stacks the generators of a stage up the ship, sides in turn, and builds the two character areas of each content.</summary>
/// <remarks>The scene holds a left and a right view; further ones are copies of these.</remarks>
public class WorldGeneratorPanel : NerithEntityPanel<IGeneratorEntity, WorldGeneratorView>
{
    /// <summary>
    /// Either area may be lent by the main game's container, so two containers can hold the same
    /// object.
    /// </summary>
    sealed record BridgePrizeAreaContainer(GenericArea? bridgeArea, GenericArea? prizeArea)
    {
        public void SetActive(bool active)
        {
            prizeArea?.Object.SetActive(active);
            bridgeArea?.Object.SetActive(active);
        }
    }

    /// <summary>Takes the place above the last generator.</summary>
    [Data] SceneObject softCurrencyAdSceneObject;
    [Data] float horizontalOffset, horizontalAdOffset;
    [Data] float generatorVerticalSpacing = 2, zOffsetBetweenGenerators = -1;
    [Data] Transform? bridgeAreaParent, prizeAreaParent;

    /// <summary>
    /// Keyed by static id, while currentContentId is an instance id: a second instance of the same
    /// content finds its areas built.
    /// </summary>
    readonly Dictionary<string, BridgePrizeAreaContainer> contentBridgePrizeAreaDictionary = [];
    ActionListeners? listeners;
    string? currentContentId;

    /// <summary>All areas that were built; those of other contents are inactive.</summary>
    public List<GenericArea> GenericAreas { get; } = [];

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentPostInitializedAction>(OnContentPostInitialized);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    protected override T[] CreateViews<T>(IEntity[] entities)
    {
        var views = base.CreateViews<T>(entities);
        // Filled before the hand gets its callback, which reads this array by index.
        _entityViews = [.. views.Cast<WorldGeneratorView>()];
        GeneratorPlacement();
        PanelManager.Instance?.GetPanel<StorySequencePanel>()?.Get<FTUHand>()?.UpdatedGeneratorTransforms(
            (ref FTUHand.GeneratorTransforms transforms, int index) => _entityViews[index].TryGetFTUGeneratorTransforms(out transforms), views.Length);
        CameraManager.Instance?.Panner?.UpdateCameraBounds();
        return views;
    }

    /// <summary>
    /// Even views copy the first, odd ones the second: index 5 takes 5 % 2 = 1. With a single view,
    /// all copy that one.
    /// </summary>
    protected override T SelectPrototype<T>(int index, T[] existingViews) => existingViews[index % Math.Min(2, existingViews.Length)];
    protected override SceneObject? SelectParent<T>(int index, T[] existingViews) => SelectPrototype(index, existingViews).Object.Parent;

    void GeneratorPlacement()
    {
        if (entityViews is not { Length: > 0 } views)
        {
            NerithLog.LogError($"No Components of type <b>{nameof(WorldGeneratorView)}s</b> found in Panel.");
            return;
        }
        for (var i = 0; i < views.Length; i++)
        {
            views[i].Object.SiblingIndex = i + 1;
            Place(views[i].Object, i, horizontalOffset);
        }
        // The ad takes the index after the last view and so keeps up the change of sides: above
        // three views it has index 3, on the side of the odd ones.
        Place(softCurrencyAdSceneObject, views.Length, horizontalAdOffset);
    }

    /// <summary>
    /// With spacing 2 and depth step -1, index 0 stands at (-offset, 2, -1) and index 1 at (offset,
    /// 4, -2).
    /// </summary>
    void Place(SceneObject thing, int index, float offset) => thing.Transform.LocalPosition =
        new(index % 2 == 1 ? offset : -offset, generatorVerticalSpacing * (index + 1), zOffsetBetweenGenerators * (index + 1));

    void OnContentPostInitialized(ContentPostInitializedAction action) => UpdateBridgeAreaView(action.content);

    public void UpdateBridgeAreaView(IContent content)
    {
        if (content.instanceId == currentContentId) return;
        currentContentId = content.instanceId;
        if (bridgeAreaParent == null || prizeAreaParent == null)
        {
            NerithLog.LogError("either the bridge or prize area parent is not set, which will cause the spawning of the bridge area to fail.");
            return;
        }
        var built = contentBridgePrizeAreaDictionary;
        // The main game's areas come first, whatever the content, since Build lends them to the
        // others.
        if (!built.TryGetValue(NerithIdManager.MainGameContentId, out var main))
        {
            if (UIDatabaseContainer.MainGame_uiDatabase is { } mainLooks) built[NerithIdManager.MainGameContentId] = main = Build(mainLooks, fallback: null);
            else NerithLog.LogError("there is no ui database for the main game.");
        }
        // All go off before one goes on: a lent area belongs to two containers, and would go dark
        // if the others were switched off last.
        foreach (var areas in built.Values) areas.SetActive(false);
        if (built.TryGetValue(content.staticDataId, out var own)) own.SetActive(true);
        else if (main is not null) (built[content.staticDataId] = Build(UIDatabaseContainer.GetCurrentUIDatabase()!, main)).SetActive(true);
    }

    /// <param name="fallback">Lends the area for which a content has no template of its own.</param>
    BridgePrizeAreaContainer Build(UIDatabase looks, BridgePrizeAreaContainer? fallback) =>
        new(Build(looks.BridgeAreaPrefab, bridgeAreaParent!) ?? fallback?.bridgeArea, Build(looks.PrizeAreaPrefab, prizeAreaParent!) ?? fallback?.prizeArea);

    GenericArea? Build(GenericArea? template, Transform parent)
    {
        // Null lets the caller fall back, and keeps a lent area from being listed twice.
        if (template == null) return null;
        GenericAreas.Add(Clone(template, parent.Object));
        return GenericAreas[^1];
    }
}
