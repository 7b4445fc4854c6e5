/*
 * Keeps the particle systems of the running game by name and changes their speed and alpha.
 * Register places the templates and notes which systems calm down over time, and by which entry.
 * Stir then raises the values when an event comes, up to the entry's maximum, and Calm lowers them
 * frame by frame towards the minimum. Clear only forgets the systems; whoever supplied the make
 * function has to destroy the objects.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The particles of a tapping game. Events stir them up and time calms them; they are told apart by their names.</summary>
sealed class MiniGameParticles
{
    /// <summary>
    /// Maximum, minimum and added alpha are given on a scale to 255 and divided by this, so 51
    /// becomes 0.2. The reduction per second is used as it stands.
    /// </summary>
    const float maximumColourIntensity = 255;

    readonly Dictionary<string, ParticleSystem> miniGameParticles = [];
    /// <summary>Of several entries that calm one system, the first counts.</summary>
    readonly Dictionary<ParticleSystem, ParticleSystemDetailsAdjustment> reduceSpeedParticlesWithMin = [], reduceAlphaParticlesWithMin = [];

    /// <param name="make">Puts a template on the stage.</param>
    public void Register(ParticleSystemDetailsAdjustment[] entries, Func<SceneObject, SceneObject> make)
    {
        foreach (var entry in entries)
        {
            // A template whose first system has a known name is not placed again, so cues that
            // name the same effect share one copy.
            foreach (var template in entry.effectPrefabs)
                if (SystemsIn(template) is [var first, ..] && !miniGameParticles.ContainsKey(first.Name))
                    foreach (var system in SystemsIn(make(template))) miniGameParticles.TryAdd(system.Name, system);
            foreach (var system in Playing(entry))
            {
                if (entry.decreaseSimulationSpeedOverTime) reduceSpeedParticlesWithMin.TryAdd(system, entry);
                if (entry.decreaseAlphaOverTime) reduceAlphaParticlesWithMin.TryAdd(system, entry);
            }
        }
    }

    /// <summary>Every entry of an event acts on the systems of all its entries.</summary>
    public void Stir(ParticleSystemDetailsAdjustment[] entries)
    {
        // A system that two entries name comes up twice here, and so is raised twice by each
        // entry.
        foreach (var system in entries.SelectMany(Playing))
            foreach (var entry in entries)
            {
                if (entry.changeSimulationSpeedOnEvent)
                    system.SimulationSpeed = Math.Min(entry.maxSimulationSpeed, system.SimulationSpeed + entry.additionalSimulationSpeed);
                if (entry.changeAlphaOnEvent)
                    SetAlpha(system, Math.Min(entry.maxAlpha / maximumColourIntensity, AlphaOf(system) + entry.additionalAlphaValue / maximumColourIntensity));
            }
    }

    public void Calm(float seconds)
    {
        // The minimum is tested before the step, so the last step may end slightly below it; then
        // the value rests.
        foreach (var (system, entry) in reduceSpeedParticlesWithMin)
            if (system.SimulationSpeed > entry.minSimulationSpeed) system.SimulationSpeed -= entry.simulationSpeedReductionMultiplier * seconds;
        foreach (var (system, entry) in reduceAlphaParticlesWithMin)
            if (AlphaOf(system) > entry.minAlpha / maximumColourIntensity) SetAlpha(system, AlphaOf(system) - entry.alphaReductionMultiplier * seconds);
    }

    public void Clear()
    {
        miniGameParticles.Clear();
        reduceSpeedParticlesWithMin.Clear();
        reduceAlphaParticlesWithMin.Clear();
    }

    /// <summary>
    /// Entries point at templates, so the placed copy is found through the template's system names.
    /// Names that were not registered drop out.
    /// </summary>
    IEnumerable<ParticleSystem> Playing(ParticleSystemDetailsAdjustment entry) =>
        entry.effectPrefabs.SelectMany(SystemsIn).Select(system => miniGameParticles.GetValueOrDefault(system.Name)).OfType<ParticleSystem>();

    static ParticleSystem[] SystemsIn(SceneObject root) => root.InChildren<ParticleSystem>(inactive: true);
    static float AlphaOf(ParticleSystem system) => system.StartColour.From.A;
    static void SetAlpha(ParticleSystem system, float alpha) => system.StartColour = system.StartColour.WithAlpha(Math.Max(0, alpha));
}
