using Bellhaven.EffectControlSystem;

namespace Nerith;

/// <summary>Of something that can come out of a crate.</summary>
public interface IRewardUIData
{
    EffectItem? EffectOnGachaCollect { get; }
}
