namespace Vantor.Framework;

/// <summary>The one generator that all rewards, crates and trades draw from.</summary>
public interface IRandomService : IService
{
    /// <summary>Starts the shared sequence anew; -1 takes an unpredictable seed.</summary>
    void InitializeRandom(int seed);
    /// <summary>A fresh seed; the shared sequence is not touched.</summary>
    int GetRandomSeed();
    int GetRandomInt();
    /// <summary>Without the upper end.</summary>
    int GetRandomInt(int min, int max);
    int GetRandomInt(int min, int max, int seed);
    double GetRandomDouble(double min, double max);
    /// <summary>Null when no element has a positive weight.</summary>
    TRandomWeighted? GetRandomWeightedElement<TRandomWeighted>(TRandomWeighted?[] collection) where TRandomWeighted : class, IRandomWeighted;
}
