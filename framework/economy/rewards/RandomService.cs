/*
 * Supplies random integers, doubles and weighted picks from one shared generator. Passing a seed
 * restarts that generator before the draw, and later calls without a seed carry on from there.
 * Ranges include min and exclude max for integers. Since the state is shared, adding, removing or
 * moving a draw changes each later result of a seeded roll.
 */
namespace Vantor.Implementation;

/// <summary>All draws come from one sequence: the same seed repeats a whole roll, as long as the draws keep their order.</summary>
public class RandomService : IRandomService, IInjectable
{
    /// <summary>Stands for no seed.</summary>
    const int DEFAULT_SEED = -1;

    /// <summary>
    /// Must not become readonly: Next changes the struct in place, and would then work on a copy
    /// and repeat the same number.
    /// </summary>
    Generator _random = new(0);

    protected virtual int defaultSeed => DEFAULT_SEED;

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        InitializeRandom(defaultSeed);
        onInitialized?.Invoke(this);
    }

    public virtual void Cleanup() { }

    /// <summary>
    /// Compares with the constant and not with defaultSeed, so a subclass that overrides
    /// defaultSeed starts from a fixed sequence.
    /// </summary>
    public virtual void InitializeRandom(int seed) => _random = new(seed == DEFAULT_SEED ? Random.Shared.NextInt64() : seed);

    /// <summary>
    /// Draws from the engine's source, so asking for a seed doesn't advance the sequence here.
    /// Starting at 0 keeps the result apart from -1.
    /// </summary>
    public virtual int GetRandomSeed() => Engine.Core.RandomSource.Range(0, int.MaxValue);

    public virtual int GetRandomInt() => GetRandomInt(DEFAULT_SEED);
    public virtual int GetRandomInt(int seed) => GetRandomInt(0, int.MaxValue, seed);
    public virtual int GetRandomInt(int min, int max) => GetRandomInt(min, max, DEFAULT_SEED);

    public virtual int GetRandomInt(int min, int max, int seed)
    {
        CheckRange(min, max);
        if (seed != DEFAULT_SEED) InitializeRandom(seed);
        // Drawn in every case, so that an empty range doesn't shift what follows.
        var draw = _random.Next();
        // The high half of the 128-bit product scales the draw to the width of the range. For 3 to
        // 7 the width is 4: a draw of 2^63 gives 2 and so 5, and the largest draw gives 3 and so
        // 6.
        return max <= min ? min : (int)(min + (long)Math.BigMul(draw, (ulong)((long)max - min), out _));
    }

    public virtual double GetRandomDouble() => GetRandomDouble(DEFAULT_SEED);
    /// <summary>
    /// Without bounds the range runs up to double.MaxValue, not from 0 to 1.
    /// </summary>
    public virtual double GetRandomDouble(int seed) => GetRandomDouble(0, double.MaxValue, seed);
    public virtual double GetRandomDouble(double min, double max) => GetRandomDouble(min, max, DEFAULT_SEED);

    public virtual double GetRandomDouble(double min, double max, int seed)
    {
        CheckRange(min, max);
        if (seed != DEFAULT_SEED) InitializeRandom(seed);
        // The top 53 bits, as many as a double holds exactly, become a fraction from 0 to just
        // under 1. A draw of 2^63 gives 0.5, which between 2 and 6 is 4.
        return (max - min) * ((_random.Next() >> 11) * (1.0 / (1ul << 53))) + min;
    }

    public virtual TRandomWeighted? GetRandomWeightedElement<TRandomWeighted>(TRandomWeighted?[] collection)
        where TRandomWeighted : class, IRandomWeighted => GetRandomWeightedElement(collection, DEFAULT_SEED);

    public virtual TRandomWeighted? GetRandomWeightedElement<TRandomWeighted>(TRandomWeighted?[] collection, int seed)
        where TRandomWeighted : class, IRandomWeighted
    {
        // Summed as long, so that many large weights can't overflow an int; null elements count as
        // 0.
        var total = collection.Sum(element => element?.randomWeight ?? 0L);
        // Draws before the check for an empty total, so that a collection without weight still
        // uses up one number.
        var rest = GetRandomInt(0, (int)Math.Clamp(total, 0, int.MaxValue), seed);
        if (total <= 0) return null;
        foreach (var element in collection)
        {
            if (element == null || element.randomWeight <= 0) continue;
            // With weights 2, 0 and 3, a draw of 0 or 1 picks the first element and 2 to 4 the
            // third.
            rest -= element.randomWeight;
            if (rest < 0) return element;
        }
        return null;
    }

    /// <summary>
    /// Zero as min passes, and so does an empty range where min equals max.
    /// </summary>
    static void CheckRange(double min, double max)
    {
        if (min < 0 || max < min)
            VantorLog.LogException(new ArgumentOutOfRangeException(null, "min must be greater than 0 and cannot be greater than max."));
    }

    /// <summary>SplitMix64: cheap to seed, which happens at every collection.</summary>
    struct Generator(long seed)
    {
        ulong _state = (ulong)seed;

        public ulong Next()
        {
            // Only the added constant moves the state on; the mixing below works on the copy. The
            // arithmetic relies on wrapping around at 64 bits.
            var z = _state += 0x9E3779B97F4A7C15;
            z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
            z = (z ^ z >> 27) * 0x94D049BB133111EB;
            return z ^ z >> 31;
        }
    }
}
