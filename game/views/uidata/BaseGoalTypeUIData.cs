using Engine.Core;
using Engine.Drawing;

namespace Nerith;

public interface IGoalTypeUIData
{
    string Id { get; }
    /// <param name="spriteId">What the goal is about; empty when it is nothing in particular.</param>
    Sprite? GetSprite(string? spriteId);
    Sprite? GetSmallSprite(string? spriteId);
}

public interface IGoalTypeUIDataAsset<out T> : IGoalTypeUIData
{
    T Data { get; }
}

/// <summary>Chooses the picture for one kind of goal.</summary>
public abstract class BaseGoalTypeUIData : BaseUIData, IGoalTypeUIData
{
    /// <summary>The name of the goal's class, without its namespace.</summary>
    [Data] string goalTypeId = "";

    public override string Id => goalTypeId;

    public abstract Sprite? GetSprite(string? spriteId);
    public abstract Sprite? GetSmallSprite(string? spriteId);

    protected static Sprite? LookUp(string? spriteId, Sprite? fallback, Func<UIDatabaseContainer, Sprite?> find)
    {
        if (string.IsNullOrEmpty(spriteId)) return fallback;
        if (UIDatabaseContainer.Instance is { } databases && find(databases) is { } sprite) return sprite;
        NerithLog.LogError($"Unable to find sprite for spriteId: {spriteId} ");
        return fallback;
    }
}

public abstract class BaseGoalTypeUIDataAsset<T> : BaseUIDataAsset<T>, IGoalTypeUIDataAsset<T> where T : BaseGoalTypeUIData, new()
{
    public Sprite? GetSprite(string? spriteId) => data.GetSprite(spriteId);
    public Sprite? GetSmallSprite(string? spriteId) => data.GetSmallSprite(spriteId);
}
