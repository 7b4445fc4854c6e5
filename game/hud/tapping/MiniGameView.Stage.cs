/*
 * Builds the stage of a tapping game and carries out what its cues ask for. LoadStage fetches the
 * templates and has to finish before the character and the props are added; Place then makes each
 * copy and notes it in onStage. ApplyVisualFeedbackChanges is the way in for each event and hands
 * its parts to the look, backgrounds, effects, particles, crew and dissolver. HandleFrame does the
 * slow work between events: calming particles, growing the scaled prop and sending the crew back
 * to idle. ClearStage takes down everything that was placed but keeps the loaded templates.
 */
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using static Nerith.BackgroundChange;

namespace Nerith;

// The stage: backgrounds, props, particles and the crew, and what the game's events do to them.
partial class MiniGameView
{
    const float shipKnockBackDuration = 1.6f, shipKnockBackDelay = 0.6f, idleMix = 0.2f;

    public float timeToReturnToIdleWhenStopTapping = 1;
    /// <summary>Scale that the growing prop gains in a second.</summary>
    public float shipScaleRate = 0.051f;

    [Data] Image backgroundBottom, backgroundMiddle, backgroundTop;
    [Data] AspectFitter backgroundAspectRatioFitter;
    [Data] SceneObject midgroundPropPlacement, midgroundEffectsPlacement, foregroundCharacterPlacement;
    /// <summary>The parents of effects "behind the mask", in the games of the two tags below.</summary>
    [Data] Transform? driveheartMaskedEffectsPlacement, commandMaskedEffectsPlacement;
    [Data] string engineeringTag = "", commandTag = "";

    readonly MiniGameParticles particles = new();
    readonly MiniGameDissolver dissolver = new();
    readonly List<MiniGameTarget> targets = [];
    /// <summary>Everything that was made for the running game, and goes with it.</summary>
    readonly List<SceneObject> onStage = [];
    /// <summary>What the game puts on its stage. It is loaded before the screen opens, or an empty stage would be seen.</summary>
    Dictionary<SceneObjectAssetReference, SceneObject?> templates = [];
    Sprite[] expectedArt = [];
    MiniGameCrew crew = new([]);
    /// <summary>
    /// Both may be null: effects meant for the bone are then not started, and nothing is scaled.
    /// </summary>
    Transform? boneFollowerEffectsPlacement, shipToBeScaled;
    float returnToIdleTimer;
    bool returnedToIdle;

    void LoadStage(Action? onComplete)
    {
        // Distinct is needed because the loads are counted by the keys of a dictionary. Two props
        // with the same asset would otherwise leave the count below wanted.Length for good, and
        // onComplete would not come.
        SceneObjectAssetReference[] wanted = currentMiniGame is not { } game ? []
            : [.. game.MiniGameProps.Select(prop => prop.PropReference).Append(game.CharacterSkeletalAssetReference).Distinct()];
        var loaded = new Dictionary<SceneObjectAssetReference, SceneObject?>();
        if (wanted.Length == 0) onComplete?.Invoke();
        foreach (var reference in wanted)
            reference.LoadAsset(template =>
            {
                // A failed load is stored as null and still counts, so one missing asset doesn't
                // hold up the rest. The methods that place things log it later.
                loaded[reference] = template;
                if (loaded.Count < wanted.Length) return;
                // Swapped in only when the set is complete, so a half-loaded one is not seen.
                templates = loaded;
                expectedArt = [.. currentMiniGame!.StartingVisuals.visualFeedback.backgroundSwap.Select(change => change.sprite)
                    .Concat(loaded.Values.SelectMany(made => made == null ? [] : made.InChildren<Image>(inactive: true)).Select(image => image.Sprite)).OfType<Sprite>()];
                onComplete?.Invoke();
            });
    }

    /// <summary>To be called in each frame before the game may start.</summary>
    public void ExpectArt()
    {
        foreach (var sprite in expectedArt) sprite.Expect();
    }

    public void AddCharacterToMiniGame(SceneObjectAssetReference character, Action onComplete, SceneObject? boneFollower)
    {
        var template = templates.GetValueOrDefault(character);
        if (template == null) NerithLog.LogError($"Failed to load character into mini game: {character.AssetName}");
        // Without a template the crew is empty, and onComplete is still called so that the caller
        // can go on.
        var figures = template == null ? [] : Place(template, foregroundCharacterPlacement).InChildren<FigureGraphic>();
        crew = new(figures);
        if (boneFollower != null && figures is [var leader, ..])
        {
            var boneFollowerObject = Place(boneFollower, midgroundEffectsPlacement);
            boneFollowerObject.Get<BoneFollower>()?.Figure = leader;
            // Effects hang on the first child of the follower, not on the follower itself. Only
            // the first figure is followed.
            boneFollowerEffectsPlacement = boneFollowerObject.Children is [var first, ..] ? first.Transform : null;
        }
        onComplete();
    }

    public void AddPropsToMiniGame(MiniGameProp[] props)
    {
        dissolver.Clear();
        foreach (var prop in props)
        {
            var template = templates.GetValueOrDefault(prop.PropReference);
            if (template == null) NerithLog.LogError($"Failed to load prop into mini game: {prop.Name}");
            else AddProp(prop, Place(template, midgroundPropPlacement));
        }
    }

    void AddProp(MiniGameProp prop, SceneObject made)
    {
        made.Transform.LocalPosition = prop.PositionToSpawn;
        made.Transform.LocalScale = prop.PropScale;
        targets.AddRange(made.InChildren<MiniGameTarget>());
        if (prop.ToBeDissolved) dissolver.Add(prop, made);
        // The first child is scaled, which leaves the PropScale on the root untouched. If several
        // props are to be scaled, the last one counts.
        if (prop.ToBeScaled) shipToBeScaled = made.Children is [var first, ..] ? first.Transform : null;
    }

    public void AddEffectsToMiniGame()
    {
        var game = currentMiniGame!;
        // The order matters: where cues share a system, the first entry that calms it counts, so
        // the starting visuals go before the others and the end visuals come last.
        foreach (var cue in game.VisualFeedbackQues.Prepend(game.StartingVisuals).Append(game.EndVisuals))
            particles.Register(cue.visualFeedback.midgroundParticleEffectAdjustments, template => Place(template, midgroundEffectsPlacement));
    }

    SceneObject Place(SceneObject template, SceneObject parent)
    {
        onStage.Add(Clone(template, parent));
        return onStage[^1];
    }

    void ClearStage()
    {
        // The lists and helpers below hold parts of these objects, so they must be emptied along
        // with them.
        foreach (var made in onStage) Destroy(made);
        onStage.Clear();
        targets.Clear();
        particles.Clear();
        dissolver.Clear();
        crew = new([]);
        boneFollowerEffectsPlacement = null;
        shipToBeScaled = null;
    }

    void SetMood(int mood)
    {
        foreach (var target in targets) target.SetMood(mood);
    }

    public void SetEndVisuals()
    {
        // Each target clamps this to its last face, whatever number of faces it has.
        SetMood(int.MaxValue);
        ApplyVisualFeedbackChanges(currentMiniGame!.EndVisuals);
    }

    public void ApplyVisualFeedbackChanges(VisualFeedbackEventData cue)
    {
        // A cue for the alarm changes the look only while the alarm shows. Of the others, a tap
        // cue holds back its look during the alarm, so that tapping doesn't wipe it off. The rest
        // of the cue is played in either case.
        if (cue.onlyDuringAlarm ? ShowsAlarm : !cue.onTap || !ShowsAlarm) ApplyLook(cue.uiVisuals);
        var feedback = cue.visualFeedback;
        foreach (var change in feedback.backgroundSwap) ChangeBackground(change);
        foreach (var effect in feedback.midgroundPlayOrStopEffects) PlayOrStop(effect);
        particles.Stir(feedback.midgroundParticleEffectAdjustments);
        if (feedback.midgroundShipScaleAdjustment is { changeScaleOnEvent: true } knock && shipToBeScaled != null)
        {
            Tween.Kill(shipToBeScaled);
            // The amount is a factor: 0.9 takes a scale of 1.2 to 1.08. The goal is fixed now,
            // before the delay.
            shipToBeScaled.TweenScale(shipToBeScaled.LocalScale * knock.scaleOnEventDecreaseAmount, shipKnockBackDuration)
                .Delay(shipKnockBackDelay).Ease(Ease.InOutSine);
        }
        if (feedback.animationsToPlay.Length > 0)
        {
            // Only cues with clips restart the wait for idle; others let it run on.
            returnToIdleTimer = 0;
            returnedToIdle = false;
            crew.Animate(feedback, InGameplay);
        }
        if (feedback.dissolveObject) dissolver.DissolveNext();
        if (feedback.dissolveAll) dissolver.DissolveAll();
        // Range leaves out its upper bound, so each of the effects can be drawn.
        if (cue.audioEffects.Length > 0) effectController.StartEffect(cue.audioEffects[RandomSource.Range(0, cue.audioEffects.Length)]);
    }

    void ChangeBackground(BackgroundChange change)
    {
        var layer = change.layer switch { BackgroundLayer.Top => backgroundTop, BackgroundLayer.Middle => backgroundMiddle, _ => backgroundBottom };
        layer.Sprite = change.sprite;
        layer.On = change.sprite != null;
        // Only a top layer with a sprite goes further. Its size sets the ratio, 1920 by 1080
        // giving about 1.78, and its xOffset moves the middle layer, not the top one.
        if (change is not { layer: BackgroundLayer.Top, sprite.Size: var size }) return;
        backgroundAspectRatioFitter.Ratio = size.X / size.Y;
        backgroundMiddle.Transform.LocalPosition = new(change.xOffset, 0, 0);
    }

    void PlayOrStop(ParticleSystemPlayOrStop entry)
    {
        if (entry.effect is null) return;
        if (!entry.playEffect)
        {
            effectController.StopEffects(entry.effect);
            return;
        }
        // The mask goes before the bone if both are set. A null parent means that this game has no
        // such place, and the effect is left out.
        var parent = entry.spawnBehindMask ? MaskedPlacement : entry.spawnBehindBone ? boneFollowerEffectsPlacement : midgroundEffectsPlacement.Transform;
        var place = (entry.position?.LocalPosition ?? default) with { Z = 0 };
        if (parent != null) effectController.StartEffect(entry.effect, new StartOptions(EffectPosition: place, EffectParent: parent, SetLocalPos: true));
    }

    Transform? MaskedPlacement =>
        currentType?.typeTag == engineeringTag ? driveheartMaskedEffectsPlacement : currentType?.typeTag == commandTag ? commandMaskedEffectsPlacement : null;

    public void UnfreezeCharacter() => crew.Unfreeze();
    public void ReturnToIdleAnimation(float mixDuration) => crew.ReturnToIdle(mixDuration);

    protected override void HandleFrame()
    {
        if (Clock.Now >= leavesAt) Leave();
        if (!InGameplay)
        {
            // Held at zero outside gameplay, so the wait for idle starts afresh when play begins.
            returnToIdleTimer = 0;
            returnedToIdle = false;
            return;
        }
        particles.Calm(Clock.Delta);
        // Growth pauses during a knock-back, as both write the same scale. At the default rate ten
        // seconds add 0.51 to each axis.
        if (shipToBeScaled != null && !Tween.IsRunning(shipToBeScaled)) shipToBeScaled.LocalScale += Vector3.One * Clock.Delta * shipScaleRate;
        returnToIdleTimer += Clock.Delta;
        // The flag lets this happen once per pause; the next cue with clips clears it.
        if (returnedToIdle || returnToIdleTimer <= timeToReturnToIdleWhenStopTapping) return;
        ReturnToIdleAnimation(idleMix);
        returnedToIdle = true;
    }
}
