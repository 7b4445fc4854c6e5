using System.Collections;
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>A visit to an automated room: somebody comes in, works for a moment, and goes on.</summary>
public class AutomationAnimation : NerithBehaviour
{
    const float totalBeamInOutEffectTime = 3.5f, animationLifetime = 2, beamMax = 3;

    /// <summary>Shown while working.</summary>
    [Data] SceneObject characterObject;
    /// <summary>Shown while coming and going. Its sprite fades, and with it all that is drawn below it.</summary>
    [Data] SceneObject characterSpriteObject;
    [Data] ParticleSystem[] particleSystems = [];
    /// <summary>Has the trigger "collect".</summary>
    [Data] Animator animator;
    /// <summary>The visitor's id, and the figures that put on the visitor's costume.</summary>
    [Data] string characterId = "";
    [Data] CrewAnimationController[] figures = [];
    /// <summary>The way covered while coming, and again while going.</summary>
    [Data] float travel;

    Renderer[] beam = [];
    Vector3 defaultLocalScale;
    Routine? visit;
    Tween? _fadeTween;

    public bool IsVisiting => characterObject.Active || characterSpriteObject.Active;

    protected override void Initialise()
    {
        base.Initialise();
        beam = characterSpriteObject.InChildren<Renderer>(inactive: true);
        defaultLocalScale = Transform.LocalScale;
        ResetAutomation();
    }

    /// <summary>The visitor's room went out of use, and took the visit's routine with it.</summary>
    protected override void HandleDisable() => ResetAutomation();

    public void EndVisit()
    {
        visit?.Stop();
        if (IsVisiting) ResetAutomation();
    }

    public void ResetAutomation()
    {
        Show(null);
        _fadeTween.KillTween();
        SetAlpha(0);
    }

    /// <summary>Dresses the visitor as the player has chosen, or for the outing.</summary>
    public void Dress(ICostumeService costumes)
    {
        var costume = EventManager.IsInEvent ? EventManager.EventThemeID : costumes.GetCurrentCostumeIDForCharacter(characterId);
        foreach (var figure in figures) figure.UpdateCostume(costume);
    }

    public void PlayAnimation(Transform anchor)
    {
        visit?.Stop();
        Object.SetParent(anchor.Object, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, defaultLocalScale);
        // The room that the visitor comes from may have been in front.
        WorldFocus.SetLayer(Object, inFront: false);
        if (Object.ActiveInScene) visit = StartRoutine(Visit());
    }

    IEnumerator Visit()
    {
        yield return Beam(from: -travel, to: 0, alpha: 1);
        Show(characterObject);
        animator.SetTrigger("collect");
        yield return Wait.Seconds(animationLifetime);
        yield return Beam(from: 0, to: travel, alpha: 0);
        Show(null);
    }

    IEnumerator Beam(float from, float to, float alpha)
    {
        Show(characterSpriteObject);
        foreach (var system in particleSystems) system.Play();
        var place = characterSpriteObject.Transform;
        place.LocalPosition = place.LocalPosition with { X = from };
        SetAlpha(1 - alpha);
        _fadeTween.KillTween();
        // The visitor is faint only at the far end of the way: half seen for long, they would be taken for an Echo.
        _fadeTween = new Sequence().Append(place.TweenLocalX(to, totalBeamInOutEffectTime).Ease(Ease.Linear))
            .Join(Tween.To(this, () => 1 - alpha, SetAlpha, alpha, beamMax).Ease(alpha > 0 ? Ease.OutExpo : Ease.InExpo));
        yield return Wait.Seconds(totalBeamInOutEffectTime);
    }

    void Show(SceneObject? shown)
    {
        characterObject.SetActive(shown == characterObject);
        characterSpriteObject.SetActive(shown == characterSpriteObject);
    }

    void SetAlpha(float alpha)
    {
        foreach (var renderer in beam) renderer.Alpha = alpha;
    }
}
