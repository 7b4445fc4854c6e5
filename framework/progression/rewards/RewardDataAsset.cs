/*
 * Ties static data assets to reward data through one generic base.
 */
namespace Vantor.Implementation;

public abstract class RewardDataAsset<T> : StaticDataAsset<T>, IRewardDataAsset<T> where T : IRewardData;
