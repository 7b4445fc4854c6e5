using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets small icons ("doobers") fly from where something was earned to its counter. It never changes a balance.</summary>
/// <remarks>
/// It stands on a canvas in front of all panels, and whatever crosses the screen does so on that canvas:
/// below its origin an icon would vanish with a closing panel, and below its counter it would pass behind the jobs.
/// </remarks>
public class DooberManager : Singleton<DooberManager>
{
    const int meritPointsUnitTargetHitRewardAmount = 2;
    const string iconSpacing = "    X";
    const float worldCanvasMinimumMagnitude = 0.6f, iconRadiusFromOrigin = 0.91f;
    const float initialDelayForParticles = 0.3f, initialIconScaleDuration = 0.4f, initialMoveToPositionDuration = 0.3f;
    const float nonMeritPauseScalar = 2.2f, storeScaleDuration = 0.275f;
    const float minimumRandomisedMovementTime = 0.75f, maximumRandomisedMovementTime = 1.1f;
    const float endParticleCleanUpDelay = 2, storeCleanUpDelay = 1, worldCleanUpDelay = 4;
    const float counterPunch = 0.12f, counterPunchDuration = 0.2f;

    /// <summary>Places in <see cref="effectsControllers"/>.</summary>
    const int WorldBurst = 0, EndParticles = 1, EndGlow = 2, StoreBurst = 3, EffectPools = 4;

    /// <summary>The counter of each <see cref="DooberType"/>.</summary>
    [Data] Transform?[] targets = new Transform?[5];
    /// <summary>The number of icons of one call that light their counter up.</summary>
    [Data] int endEffectLimit = 3;
    [Data] EffectController? effectController;
    [Data] PoolerModel[] currencyModels = [], effectsModels = [];
    [Data] PoolerController[] currencyControllers = [];
    [Data] PoolerController?[]? effectsControllers;
    [Data] Sprite? defaultGeneratorSprite, defaultCharacterSprite;
    /// <summary>By default the camera of all canvases that name none.</summary>
    [Data] Camera? uiCamera;
    [Data] EffectItem dooberMeritPoints = new(), dooberZerrium = new(), dooberVessium = new(), dooberGenerator = new(), dooberCharacter = new();
    /// <summary>From the least to the greatest payout, the number of icons rises from the least to the greatest.</summary>
    [Data] int dooberMin = 1, dooberMax = 5, currencyMin = 1, currencyMax = 1000;
    /// <summary>Seconds that an icon hovers in the world before it flies.</summary>
    [Data] float pauseBeforeGoingToUITarget = 0.17f;

    /// <summary>The icons that are still on their way.</summary>
    readonly Dictionary<SceneObject, (Tween Flight, DooberType Type, bool FromScreen)> flying = [];
    Camera? mainWorldCamera;
    int endEffectsCounter;

    /// <summary>Whether prizes of a panel are on their way to the counters.</summary>
    public bool PaysFromScreen => flying.Values.Any(icon => icon.FromScreen);

    protected override void Initialise()
    {
        base.Initialise();
        mainWorldCamera = Camera.Main;
        PanelManager.onPanelShown += OnPanelShown;
        foreach (var model in currencyModels.Concat(effectsModels)) Fill(model);
    }

    /// <summary>Icons from the world would cross the panel, and look like part of what it pays. Before somebody new and on a parcel's stage there is no counter to fly to.</summary>
    void OnPanelShown(IPanel panel)
    {
        var hasNoCounters = panel is CurrencyObtainedPanel or RewardsPanel;
        if (!hasNoCounters && !panel.ContainsBlackTint) return;
        foreach (var (icon, (flight, type, fromScreen)) in flying.ToArray())
        {
            if (fromScreen && !hasNoCounters) continue;
            flying.Remove(icon);
            flight.Kill();
            if (icon != null) GiveBack(icon, currencyControllers[(int)type]);
        }
    }

    /// <summary>Fills the pool up. Icons in the world are lost when the thing from which they came goes.</summary>
    static void Fill(PoolerModel model)
    {
        model.SpawnedObjects.RemoveAll(spawned => spawned == null);
        while (model.ObjectPool.Count + model.SpawnedObjects.Count < model.Pooler.size)
        {
            var pooled = Clone(model.Pooler.objectTemplate!, model.Object);
            pooled.SetActive(false);
            model.ObjectPool.Enqueue(pooled);
        }
    }

    protected override void Deinitialise()
    {
        mainWorldCamera = null;
        PanelManager.onPanelShown -= OnPanelShown;
        foreach (var pool in currencyControllers.Concat(effectsControllers ?? []).OfType<PoolerController>())
        {
            // Icons in the world don't go with this object.
            foreach (var spawned in pool.GetSpawnedObjects()) Destroy(spawned);
            pool.ReturnAllToPool();
        }
        base.Deinitialise();
    }

    /// <param name="useTextToDisplayAmount">One icon that bears the amount, in place of one for each.</param>
    /// <param name="payoutAmount">Above 0, the number of icons follows from it.</param>
    /// <param name="storeDoober">The origin lies on the screen, as on a panel, and not in the world.</param>
    public void CreateDoober(string currencyIdString, Transform? origin, bool useTextToDisplayAmount, int amountRewarded, int payoutAmount,
        bool storeDoober)
    {
        if (WhyNotReady() is { } reason)
        {
            NerithLog.LogError(reason);
            return;
        }
        var type = DooberTypeConverter.CurrencyIdToDooberType(currencyIdString);
        if (origin == null)
        {
            NerithLog.LogError("Origin transform used for creating doobers is null!");
            return;
        }
        if (type == DooberType.Game) amountRewarded = meritPointsUnitTargetHitRewardAmount;
        if (payoutAmount > 0) amountRewarded = MeritPointDooberAmountBasedOnPayoutAmount(payoutAmount);
        var text = type != DooberType.Game && useTextToDisplayAmount ? iconSpacing + amountRewarded : "";

        foreach (var model in currencyModels.Concat(effectsModels)) Fill(model);
        var home = storeDoober ? Object : origin.Object.Parent;
        ShowFor(storeDoober ? storeCleanUpDelay : worldCleanUpDelay, storeDoober ? StoreBurst : WorldBurst, home, origin.Position);
        if (storeDoober) PlaySound(type);
        // The sound comes with the icons: the click on the world has made one of its own.
        else new Sequence().Wait(initialDelayForParticles).Call(() => PlaySound(type));

        var art = ArtOf(type, currencyIdString);
        var count = text.Length > 0 ? 1 : amountRewarded;
        for (endEffectsCounter = 0; endEffectsCounter < count; endEffectsCounter++)
        {
            if (Spawn(currencyControllers[(int)type], home, origin.Position) is not { } icon) continue;
            if (art != null && icon.Get<Image>() is { } image) image.Sprite = art;
            if (icon.InChildren<Label>() is [var label, ..]) label.Text = text;
            Fly(icon, type, storeDoober, lightsCounter: endEffectsCounter < endEffectLimit);
        }
    }

    string? WhyNotReady()
    {
        if (mainWorldCamera == null) mainWorldCamera = CameraManager.Instance?.MainCamera;
        if (mainWorldCamera == null) return "MainCamera not found";
        if (effectController == null) return $"Effect controller is null on {Object}";
        if (effectsControllers is null) return "EffectControllers is null!";
        if (effectsControllers.Length < EffectPools) return "EffectControllers does not contain all four PoolerControllers!";
        return Array.Exists(effectsControllers, pool => pool == null)
            ? "EffectController (OriginEffectPooler) used to spawn merit point doobers from generators is null." : null;
    }

    int MeritPointDooberAmountBasedOnPayoutAmount(int payout)
    {
        var share = Math.Clamp((float)(payout - currencyMin) / (currencyMax - currencyMin), 0, 1);
        return (int)MathF.Round(dooberMin + (dooberMax - dooberMin) * share);
    }

    /// <summary>Null leaves the icon as it is.</summary>
    Sprite? ArtOf(DooberType type, string id)
    {
        var looks = UIDatabaseContainer.Instance;
        return type switch
        {
            DooberType.Character => looks?.GetUpgradeableCurrencyUIData(id, useEventContext: true)?.Sprite ?? defaultCharacterSprite,
            // Naps have no kind of their own, but an icon.
            DooberType.Generator => looks?.GetGeneratorFromUpgradeableCurrency(id, useEventContext: true)?.Icon
                ?? looks?.GetCurrencyUIDataAsset(id, useEventContext: true)?.Icon ?? defaultGeneratorSprite,
            _ => looks?.GetCurrencyUIDataAsset(id, useEventContext: true)?.Icon,
        };
    }

    void PlaySound(DooberType type) => effectController?.StartEffect(type switch
    {
        DooberType.Game => dooberMeritPoints,
        DooberType.Hard => dooberZerrium,
        DooberType.Soft => dooberVessium,
        DooberType.Generator => dooberGenerator,
        _ => dooberCharacter,
    });

    void Fly(SceneObject icon, DooberType type, bool fromScreen, bool lightsCounter)
    {
        var (place, counter) = (icon.Transform, targets.ElementAtOrDefault((int)type));
        place.LocalScale = Vector3.Zero;
        var flight = new Sequence();
        flying[icon] = (flight, type, fromScreen);
        if (fromScreen) flight.Append(place.TweenScale(1, storeScaleDuration));
        else
            flight.Wait(initialDelayForParticles)
                .Append(place.TweenScale(1, initialIconScaleDuration))
                .Join(place.TweenPosition(SpreadPoint(place.Position), initialMoveToPositionDuration))
                .Wait(pauseBeforeGoingToUITarget * (type == DooberType.Game ? 1 : nonMeritPauseScalar))
                .Call(() => SwapToCanvas(icon));

        var seconds = RandomSource.Range(minimumRandomisedMovementTime, maximumRandomisedMovementTime);
        var goal = counter != null ? counter.Position : new(Screen.Width / 2f, Screen.Height, 0);
        flight.Append(place.TweenPosition(goal, seconds).Ease(Ease.InOutQuart))
            // The icon keeps its size for most of the way: shrinking early, it would never be seen to arrive.
            .Join(place.TweenScale(0, seconds / 2).Delay(seconds / 2 - 0.03f).Ease(Ease.InQuart))
            .OnComplete(() =>
            {
                flying.Remove(icon);
                GiveBack(icon, currencyControllers[(int)type]);
                if (lightsCounter && counter != null) LightUp(counter);
            });
    }

    /// <summary>A point above the origin, and towards the middle of the screen.</summary>
    Vector3 SpreadPoint(Vector3 origin)
    {
        var way = Vector2.Abs(RandomSource.InUnitCircle);
        if (way.Length() is < worldCanvasMinimumMagnitude and var length) way = length > 1e-5f ? way / length : Vector2.Zero;
        if (origin.X > mainWorldCamera!.Transform.Position.X) way.X = -way.X;
        return origin + new Vector3(way * iconRadiusFromOrigin, 0);
    }

    void SwapToCanvas(SceneObject icon)
    {
        if (mainWorldCamera == null) return;
        var onScreen = mainWorldCamera.WorldToScreen(icon.Transform.Position) with { Z = 0 };
        Put(icon, Object, (uiCamera ?? Camera.Interface).ScreenToWorld(onScreen) with { Z = Transform.Position.Z });
    }

    void LightUp(Transform counter)
    {
        ShowFor(endParticleCleanUpDelay, EndParticles, Object, counter.Position);
        // The glow lies behind the counter, so it needs a place among the counter's siblings.
        if (ShowFor(endParticleCleanUpDelay, EndGlow, counter.Object.Parent, counter.Position) is { } glow)
            glow.SiblingIndex = counter.Object.SiblingIndex;
        Tween.Complete(counter);
        counter.PunchScale(new(counterPunch, counterPunch, 0), counterPunchDuration, vibrato: 0);
    }

    /// <summary>A quick hand can empty an effect's pool; one burst less among so many is no loss, and no error.</summary>
    SceneObject? ShowFor(float seconds, int effectPool, SceneObject? parent, Vector3 position)
    {
        var pool = effectsControllers![effectPool]!;
        if (effectsModels[effectPool].ObjectPool.Count == 0 || Spawn(pool, parent, position) is not { } effect) return null;
        CoroutineHelper.WaitForSeconds(seconds, () => GiveBack(effect, pool));
        return effect;
    }

    static SceneObject? Spawn(PoolerController pool, SceneObject? parent, Vector3 position)
    {
        if (pool.SpawnObjectFromPool() is not { } spawned) return null;
        Put(spawned, parent, position);
        return spawned;
    }

    static void Put(SceneObject thing, SceneObject? parent, Vector3 position)
    {
        thing.SetParent(parent, keepWorld: false);
        (thing.Transform.Position, thing.Transform.Rotation, thing.Transform.LocalScale) = (position, Quaternion.Identity, Vector3.One);
    }

    void GiveBack(SceneObject pooledObject, PoolerController poolerController)
    {
        // The scene has gone meanwhile, and the pools with it.
        if (!this.IsAlive()) return;
        if (pooledObject == null) NerithLog.Log("Unable to Clean Up pooledObject as it is null");
        else if (poolerController == null) NerithLog.LogError("Unable to clean Up poolerController as it is null");
        else
        {
            poolerController.ReturnObjectToPool(pooledObject);
            pooledObject.SetParent(poolerController.Object, keepWorld: false);
        }
    }
}
