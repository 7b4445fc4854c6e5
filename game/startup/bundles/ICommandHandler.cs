namespace AssetBundles;

/// <summary>A link of the chain through which bundles are fetched.</summary>
public interface ICommandHandler<in T>
{
    void Handle(T command);
    /// <summary>Lets all commands fail that still wait for their turn.</summary>
    void SkipAll();
}
