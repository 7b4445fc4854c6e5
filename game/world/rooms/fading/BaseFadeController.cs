/*
 * Defines the light and dissolve effect through two shader properties, and leaves to subclasses
 * which materials it applies to. Initialise resets the look and then marks the controller as
 * ready; until then TweenFadeIn, TweenFadeOut and ShowAtOnce do nothing. The public methods call
 * the abstract DoFade methods, whose subclasses can come back to the material tweens here. Whether
 * a fade also dissolves depends on applyAlphaFade and on a suppression that lasts until a fade in
 * uses it up.
 */
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets materials turn into light and dissolve, and come back the same way.</summary>
public abstract class BaseFadeController : NerithBehaviour
{
    protected const float pause = 0.2f, fadeDuration = 0.5f, colourTransitionDuration = 1;
    /// <summary>0 is invisible.</summary>
    public const string shaderUpgradeFadeProperty = "_UpgradeFade";
    /// <summary>1 is all light.</summary>
    public const string shaderUpgradeColourOverrideProperty = "_UpgradeColOverride";

    /// <summary>Without this, things only light up, and stay.</summary>
    [Data] bool applyAlphaFade = true;

    bool supressNextAlphaFade;

    /// <summary>Whether the controller has found its materials.</summary>
    public bool initialiseSuccessful { get; private set; }

    bool Dissolves => applyAlphaFade && !supressNextAlphaFade;

    protected override void Initialise()
    {
        base.Initialise();
        CheckInitialised();
    }

    public abstract void DoFadeIn();
    public abstract void DoFadeOut();
    public abstract void ResetFadeController();

    protected virtual void CheckInitialised()
    {
        // An override that finds no materials can return without calling this base method;
        // initialiseSuccessful then stays false and the tweens are skipped.
        ResetFadeController();
        initialiseSuccessful = true;
    }

    public void TweenFadeIn()
    {
        if (initialiseSuccessful) DoFadeIn();
    }

    public void TweenFadeOut()
    {
        if (initialiseSuccessful) DoFadeOut();
    }

    /// <summary>
    /// Not held back by initialiseSuccessful, so it also runs before the controller is ready.
    /// </summary>
    public void ResetFade() => ResetFadeController();

    /// <summary>For things that were there before the player looks.</summary>
    public void ShowAtOnce()
    {
        if (initialiseSuccessful) DoShowAtOnce();
    }

    protected virtual void DoShowAtOnce() { }

    /// <summary>Things only light up until they have faded in again.</summary>
    public void SuppressNextAlphaFade() => supressNextAlphaFade = true;

    /// <summary>
    /// When nothing dissolves, fade stays 1, so the thing stands there as pure light and does not
    /// vanish.
    /// </summary>
    public virtual void SetFadedOut(Material material) => Set(material, light: 1, fade: Dissolves ? 0 : 1);
    public virtual void SetFadedIn(Material material) => Set(material, light: 0, fade: 1);
    public void InitializeMaterial(Material material) => SetFadedOut(material);

    static void Set(Material material, float light, float fade)
    {
        material.SetFloat(shaderUpgradeColourOverrideProperty, light);
        material.SetFloat(shaderUpgradeFadeProperty, fade);
    }

    public Tween TweenFadeOutMaterial(Material material, Action<bool>? onComplete)
    {
        // Starts from the full look, whatever an earlier fade left behind.
        SetFadedIn(material);
        // Lights up for 1 s, waits 0.2 s and dissolves for 0.5 s, so it is gone after 1.7 s.
        // Without the dissolve it ends after 1 s, still lit.
        var sequence = new Sequence().Append(material.TweenFloat(shaderUpgradeColourOverrideProperty, 1, colourTransitionDuration));
        if (Dissolves) sequence.Wait(pause).Append(material.TweenFloat(shaderUpgradeFadeProperty, 0, fadeDuration));
        return sequence.Target(this).OnComplete(() => onComplete?.Invoke(true));
    }

    public Tween TweenFadeInMaterial(Material material, Action<bool>? onComplete)
    {
        SetFadedOut(material);
        var sequence = new Sequence();
        if (Dissolves) sequence.Append(material.TweenFloat(shaderUpgradeFadeProperty, 1, fadeDuration)).Wait(pause);
        else if (applyAlphaFade) supressNextAlphaFade = false;
        sequence.Append(material.TweenFloat(shaderUpgradeColourOverrideProperty, 0, colourTransitionDuration));
        return sequence.Target(this).OnComplete(() => onComplete?.Invoke(true));
    }

    /// <summary>
    /// Takes 0.2 + 0.5 + 0.2 + 0.5 = 1.4 s and touches only the light, so visibility stays as it
    /// was.
    /// </summary>
    public Tween TweenFlashWhiteMaterial(Material material, Action<bool>? onComplete = null) => new Sequence()
        .Wait(pause).Append(material.TweenFloat(shaderUpgradeColourOverrideProperty, 1, fadeDuration))
        .Wait(pause).Append(material.TweenFloat(shaderUpgradeColourOverrideProperty, 0, fadeDuration))
        .Target(this);
}
