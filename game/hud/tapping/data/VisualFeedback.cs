using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The changes that an event makes to the stage of a tapping game.</summary>
public class VisualFeedback
{
    public enum ScreenShakeStrength { None, Light, Heavy }

    public BackgroundChange[] backgroundSwap = [];
    public ParticleSystemPlayOrStop[] midgroundPlayOrStopEffects = [];
    public ParticleSystemDetailsAdjustment[] midgroundParticleEffectAdjustments = [];
    /// <summary>Clips of the character, taken in turn.</summary>
    public string[] animationsToPlay = [];
    public bool randomiseAnimation, interruptAnimation;
    /// <summary>Seconds in which the clip takes over.</summary>
    public float animationBlend;
    /// <summary>Added to the clip's speed of 1.</summary>
    public float animationTimeScaleIncrease;
    /// <summary>Has no effect.</summary>
    public ScreenShakeStrength screenShake;
    /// <summary>Of a timed event: from then on the meters flash between their first look and this event's.</summary>
    public bool startAlarmPulse;
    public bool dissolveObject, dissolveAll;
    public ShipScaleAdjustment midgroundShipScaleAdjustment = new();
}

public class BackgroundChange
{
    public enum BackgroundLayer { Bottom, Middle, Top }

    public Sprite? sprite;
    public BackgroundLayer layer;
    /// <summary>With a new top layer, the middle one moves here.</summary>
    public float xOffset;
}

public class ParticleSystemPlayOrStop
{
    public EffectItem? effect;
    public Transform? position;
    public bool spawnBehindMask, spawnBehindBone;
    /// <summary>False stops the effect.</summary>
    public bool playEffect;
}

/// <summary>Particles that grow quicker and denser with each event, and calm down in between. Their alphas count to 255.</summary>
public class ParticleSystemDetailsAdjustment
{
    public SceneObject[] effectPrefabs = [];
    public bool changeSimulationSpeedOnEvent, decreaseSimulationSpeedOverTime;
    public float additionalSimulationSpeed, maxSimulationSpeed, minSimulationSpeed;
    /// <summary>Speed lost in a second.</summary>
    public float simulationSpeedReductionMultiplier;
    public bool changeAlphaOnEvent, decreaseAlphaOverTime;
    public float additionalAlphaValue, maxAlpha, minAlpha;
    /// <summary>Alpha lost in a second, on a scale to 1.</summary>
    public float alphaReductionMultiplier;
}

public class ShipScaleAdjustment
{
    public bool changeScaleOnEvent;
    /// <summary>The factor by which the event changes the scale.</summary>
    public float scaleOnEventDecreaseAmount = 1;
}
