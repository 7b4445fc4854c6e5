namespace Vantor.Framework;

/// <summary>A crate: every slot pays one of its items, drawn by weight.</summary>
public interface IGachaReward : IReward
{
    IGachaRewardData gachaRewardData { get; }
}

public interface IGachaRewardData : IRewardData
{
    IGachaSlot[] gachaSlots { get; }
}

public interface IGachaSlot
{
    IGachaItem[] gachaItems { get; }
}

public interface IGachaItem : IRandomWeighted
{
    string rewardId { get; }
}

/// <summary>An element of a weighted draw; one of weight 0 is never drawn.</summary>
public interface IRandomWeighted
{
    int randomWeight { get; }
}
