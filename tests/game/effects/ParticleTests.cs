/*
 * Runs particle effects in a live game and checks where their objects end up. Tests start effects
 * on the inherited Controller or load prefabs straight from ObjectPool, let time go by with Frames
 * or Pass, then read activeEffects, the children of the parent and the pool of the template. A
 * particle object is thus followed from the pool to its place and back again. The last tests turn
 * to the choice of a form by level of detail, to destroyed copies, and to particle systems that
 * already stand in the scene.
 */
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;
using Level = Bellhaven.EffectControlSystem.EffectManager.EffectLOD;

namespace Tests.Effects;

public class ParticleTests : EffectTest
{
    static Poolable Template(string name) => Assets.Load<Poolable>($"particles/{name}")!;

    /// <summary>
    /// Built in code rather than taken from a bank, with loop set, so it runs until StopEffects is
    /// called. Its particles still come from the bank "Common".
    /// </summary>
    static Effect Endless()
    {
        var sparkle = new PoolableParticleElementOption { effectElement = new() { bankName = "Common", groupName = "world-sparkle" } };
        return new() { effectName = "Endless", poolableParticles = [new() { loop = true, elementOptions = [sparkle] }] };
    }

    [Fact]
    public void Every_template_shows_particles_and_goes_back_to_the_pool()
    {
        foreach (var group in PoolableBank.LoadBank("Common")!.groups)
        {
            var taken = ObjectPool.LoadPrefab(group.name, "Common", Controller.Transform)!;
            Frames(3);
            Assert.All(taken.InChildren<ParticleSystem>(), system => Assert.True(system.Living.Length > 0, group.name));
            Pass(2);
            Assert.Equal((false, null), (taken.Object.Active, taken.Object.Parent));
            // The copy went back by itself, so the next load must give the same object. The two
            // calls of Pool after it must leave one entry, or the same object could be handed out
            // twice.
            Assert.Same(taken, ObjectPool.LoadPrefab(group.name, "Common", Vector3.One));
            taken.Pool();
            taken.Pool();
            Assert.Single(ObjectPool.GetPool(taken.PrefabRef!));
        }
    }

    [Fact]
    public void An_effect_places_its_particles_and_ends_with_them()
    {
        Controller.Transform.Position = new(1, 2, 0);
        Controller.StartEffect(new EffectItem("WorldConfetti", "World"), Vector3.UnitX, effectParent: Controller.Transform, setLocalPos: true);
        // The offset counts from the parent: (1, 2, 0) plus (1, 0, 0) gives (2, 2, 0).
        Assert.Equal(new(2, 2, 0), Assert.Single(Controller.Object.Children).Transform.Position);
        Pass(2);
        Assert.Empty(Controller.activeEffects);
        Assert.Empty(Controller.Object.Children);
    }

    [Fact]
    public void On_a_panel_that_stops_time_particles_come_back_and_none_are_left_for_its_next_opening()
    {
        Clock.Scale = 0;
        var panel = new SceneObject("Panel").Add<Engine.Controls.Canvas>();
        var sparkle = new EffectItem("Sparkle", "UI");
        Controller.StartEffect(sparkle, effectParent: panel.Transform);
        Pass(1.2);
        Assert.Empty(Controller.activeEffects);

        Controller.StartEffect(sparkle, effectParent: panel.Transform);
        Pass(0.1);
        // Switching the panel off in the middle of the effect must take the particles out of it,
        // or they would show up at its next opening.
        panel.Object.SetActive(false);
        panel.Object.SetActive(true);
        Assert.Empty(panel.Object.Children);
        Controller.StartEffect(sparkle, effectParent: panel.Transform);
        Pass(0.1);
        Assert.True(Assert.Single(panel.Object.Children).Get<ParticleSystem>()!.IsAlive());
        // An empty pool shows that the third start took the returned copy. Had it made a new one,
        // the old copy would still lie here.
        Assert.Empty(ObjectPool.GetPool(Template("sparkle")));
    }

    [Fact]
    public void A_loop_that_is_let_to_die_out_loops_again_the_next_time()
    {
        for (var round = 0; round < 2; round++)
        {
            Controller.StartEffect(Endless(), effectParent: Controller.Transform);
            Pass(3);
            // StopEmitting lets living particles finish, so the effect stays in activeEffects
            // until the last has died, within the 1.1 passed below.
            Controller.StopEffects("Endless", stopBehavior: ParticleStopBehavior.StopEmitting);
            Assert.True(Controller.InChildren<ParticleSystem>()[0].IsAlive());
            Assert.Single(Controller.activeEffects);
            Pass(1.1);
            Assert.Empty(Controller.activeEffects);
            // One entry after the second round too means that the same copy served twice. It had
            // been told to stop emitting, so reuse has to set it looping again.
            Assert.Single(ObjectPool.GetPool(Template("world-sparkle")));
        }
    }

    [Fact]
    public void Another_level_of_detail_starts_a_loop_anew()
    {
        Controller.StartEffect(Endless(), effectParent: Controller.Transform);
        Manager.ChangeLOD(Level.LOD_Two);
        Pass(0.5);
        // The old form must be gone, not merely joined by the new one, while the effect itself
        // still counts as one.
        Assert.Equal(Level.LOD_Two, Assert.Single(Controller.InChildren<Poolable>()).LOD);
        Assert.Single(Controller.activeEffects);
    }

    /// <summary>
    /// LOD_One has no entry: without the flag it falls back to the first form, Sparkle, and with it
    /// goes on to LOD_Three, Puff. LOD_Five has nothing beyond it and gives null. LOD_Four has an
    /// entry of its own that says dontSpawn, so it gives null instead of looking to a neighbour.
    /// </summary>
    [Theory]
    [InlineData(Level.LOD_One, false, "Sparkle")]
    [InlineData(Level.LOD_One, true, "Puff")]
    [InlineData(Level.LOD_Five, true, null)]
    [InlineData(Level.LOD_Four, false, null)]
    public void A_level_without_a_form_takes_its_neighbours(Level level, bool upwards, string? name)
    {
        var forms = new PoolableBank.PoolableGroup.PoolableParticleLODGroup
        {
            defaultToLowerLOD = upwards,
            LODs =
            [
                new() { particle = Template("sparkle") },
                new() { particleLOD = Level.LOD_Three, particle = Template("puff") },
                new() { particleLOD = Level.LOD_Four, dontSpawn = true },
            ],
        };
        Assert.Equal(name, new PoolableBank { groups = [new("dust") { items = [forms] }] }.GetRandomItem("dust", level)?.Name);
    }

    [Fact]
    public void What_was_destroyed_in_the_pool_is_not_handed_out()
    {
        ObjectPool.PrewarmItem(Template("puff"), 2);
        foreach (var copy in ObjectPool.GetPool(Template("puff"))) EngineObject.DestroyNow(copy.Object);
        // Both prewarmed copies are dead by now, so a live result has to be a new one.
        Assert.True(ObjectPool.LoadPrefab(Template("puff"), Vector3.Zero)!.IsActive);
    }

    [Theory]
    [InlineData(Level.LOD_Zero, false, true)]
    [InlineData(Level.LOD_One, false, false)]
    [InlineData(Level.LOD_One, true, true)]
    public void Particles_of_the_scene_rest_until_an_effect_takes_them_at_their_level(Level level, bool always, bool plays)
    {
        // The root stays inactive until the levels and names are set, so that its components do
        // not wake half configured.
        var root = new SceneObject { Active = false };
        var controller = root.Add<EffectController>();
        var system = new SceneObject("Steam", root).Add<ParticleSystem>();
        var offered = system.Object.Add<ParticleEffectObject>();
        (offered.compatibleEffects, offered.particleElement) = (["Steam"], new() { compatibleLODs = [level], ignoreLOD = always });
        root.Active = true;
        Assert.False(system.IsEmitting);
        controller.StartEffect(new Effect { effectName = "Steam", searchForLocalParticles = true });
        // When no particles fit the level, the controller must not count as active either;
        // ignoreLOD lifts that condition.
        Assert.Equal((plays, plays), (system.IsEmitting, controller.isActive));
    }
}
