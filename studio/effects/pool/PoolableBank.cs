using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Templates for the <see cref="ObjectPool"/> under names. The name of its file is the name of the bank.</summary>
public class PoolableBank : DataAsset
{
    public const string EFFECT_BANK_PATH = "Particles/";

    public List<PoolableGroup> groups = [];

    /// <summary>Finds built-in banks only, none in a bundle.</summary>
    public static PoolableBank? LoadBank(string? name) =>
        string.IsNullOrEmpty(name) ? null : AssetBundleResourceLoader.LoadBuiltIn<PoolableBank>(EFFECT_BANK_PATH + name);

    public Poolable? GetRandomItem(string groupName, EffectManager.EffectLOD lod) =>
        groups.Find(group => group.name == groupName) is { items.Count: > 0 } found ? found.items.RandomItem().For(lod) : null;

    public void UnloadBank() => groups.ForEach(static group => group.Unload());

    public class PoolableGroup(string name)
    {
        public string name = name;
        /// <summary>Copies of each template that a prewarm makes.</summary>
        public int prewarmCount;
        /// <summary>Each use takes one of these by chance.</summary>
        public List<PoolableParticleLODGroup> items = [];

        public PoolableGroup() : this("") { }

        internal IEnumerable<Poolable> Templates => items.SelectMany(item => item.LODs).Select(level => level.particle).OfType<Poolable>();

        public void AddItem() => items.Add(new());

        public void RemoveItem(PoolableParticleLODGroup item)
        {
            if (items.LastIndexOf(item) is >= 0 and var index) items.RemoveAt(index);
        }

        /// <summary>A template itself is a few numbers; what takes room is its copies in the pool.</summary>
        public void Unload()
        {
            foreach (var template in Templates)
                while (ObjectPool.GetPool(template).TryPop(out var copy)) Destroy(copy.Object);
        }

        /// <summary>A template in its forms for several levels of detail.</summary>
        public class PoolableParticleLODGroup
        {
            /// <summary>A level without a form takes that of the next higher number instead of the next lower one.</summary>
            public bool defaultToLowerLOD;
            public List<PoolableParticleLOD> LODs = [];

            SortedDictionary<EffectManager.EffectLOD, PoolableParticleLOD>? sortedLODs;

            internal Poolable? For(EffectManager.EffectLOD lod)
            {
                var levels = sortedLODs ??= Sort();
                if (!levels.TryGetValue(lod, out var chosen) || chosen.particle == null && !chosen.dontSpawn)
                    chosen = (defaultToLowerLOD ? levels.FirstOrDefault(level => level.Key > lod) : levels.LastOrDefault(level => level.Key < lod)).Value;
                if (chosen is null) BECSLog.Warning("Could not find a particle in any LOD!");
                chosen?.particle?.LOD = lod;
                return chosen?.particle;
            }

            SortedDictionary<EffectManager.EffectLOD, PoolableParticleLOD> Sort()
            {
                SortedDictionary<EffectManager.EffectLOD, PoolableParticleLOD> levels = [];
                foreach (var level in LODs)
                    if (!levels.TryAdd(level.particleLOD, level) && levels[level.particleLOD] is { particle: null } first)
                    {
                        first.particle = level.particle;
                        first.dontSpawn |= level.dontSpawn;
                    }
                return levels;
            }
        }

        public class PoolableParticleLOD
        {
            public EffectManager.EffectLOD particleLOD;
            public Poolable? particle;
            /// <summary>Without a template nothing appears at this level, instead of the form of another.</summary>
            public bool dontSpawn;
        }
    }
}
