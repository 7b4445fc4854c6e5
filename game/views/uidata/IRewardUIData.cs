using Bellhaven.EffectControlSystem;

namespace Nerith;

/// <summary>The look of something that can come out of a crate.</summary>
public interface IRewardUIData
{
    EffectItem? EffectOnGachaCollect { get; }
}
