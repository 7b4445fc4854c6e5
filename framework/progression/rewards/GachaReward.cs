/*
 * Opens a crate slot by slot: each slot filters its items by what their rewards can pay, draws one
 * by weight and adds that reward's payout to a common list. The items hold only reward ids, so the
 * reward service supplies the rewards, which may be of different kinds. The flag ignoreFallback
 * travels through CanPay to the reward's own CanClaim and makes the two rounds of filtering
 * possible. The data classes nest in the same way: crate, slots, items.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>
/// A crate. Each slot pays one item, drawn by weight among those that can pay what they are meant to; only when there
/// is none of these, among those that can pay a fallback.
/// </summary>
public class GachaReward(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IGachaReward
{
    IGachaRewardData _rewardData;
    IRewardService _rewardService;
    IRandomService _randomService;

    public virtual IRewardData rewardData => _rewardData;
    public virtual IGachaRewardData gachaRewardData => _rewardData;
    public virtual IPayoutEntityData payoutEntityData => _rewardData;

    public override void Inject(IResolver resolver)
    {
        _rewardData = resolver.Resolve<IGachaRewardData>(_staticDataId)!;
        _rewardService = resolver.Resolve<IRewardService>();
        _randomService = resolver.Resolve<IRandomService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _rewardData = null!;
        _rewardService = null!;
        _randomService = null!;
    }

    /// <summary>
    /// The length is checked because TrueForAll is true for an empty array, which would make a
    /// crate without slots claimable.
    /// </summary>
    public virtual bool CanClaim(bool ignoreFallback) =>
        _rewardData.gachaSlots.Length > 0 && Array.TrueForAll(_rewardData.gachaSlots, slot => CanClaim(slot, ignoreFallback));

    /// <summary>
    /// One item that can pay is enough for a slot, but a slot without items fails and blocks the
    /// whole crate.
    /// </summary>
    protected virtual bool CanClaim(IGachaSlot slot, bool ignoreFallbacks) => Array.Exists(slot.gachaItems, item => CanPay(item, ignoreFallbacks));

    public virtual CurrencyAmount[] CalculatePayouts()
    {
        var slots = _rewardData.gachaSlots;
        if (slots.Length == 0)
        {
            VantorLog.LogException(new InvalidRewardClaimException("No valid reward found for reward:" + _rewardData.id));
            return [];
        }
        List<CurrencyAmount> payouts = [];
        for (var slot = 0; slot < slots.Length; slot++)
        {
            // Suppose a slot holds an unlock of an owned card and a plain currency reward. The
            // unlock fails this first round, so only the currency can be drawn. If the unlock were
            // alone, the second round would admit it with its fallback amount.
            var items = GetValidItems(slots[slot], true);
            if (items.Length == 0)
                items = GetValidItems(slots[slot], false);
            if (items.Length == 0)
            {
                // Gives up the whole crate: if the third slot has nothing to pay, the payouts
                // collected from the first two are dropped too.
                VantorLog.LogException(new InvalidRewardClaimException($"No valid reward found in slot:{slot} of gacha reward:{_rewardData.id} in "));
                return [];
            }
            // No item is drawn when all of them weigh 0.
            var item = _randomService.GetRandomWeightedElement(items) ?? items[0];
            // The reward is not null, because CanPay lets through only items whose reward was
            // found.
            payouts.AddRange(_rewardService.GetReward<IReward>(item.rewardId)!.CalculatePayouts());
        }
        return [.. payouts];
    }

    public virtual IGachaItem[] GetValidItems(IGachaSlot slot, bool ignoreFallback) => Array.FindAll(slot.gachaItems, item => CanPay(item, ignoreFallback));

    /// <summary>
    /// A missing reward makes the left side null, which is not equal to true, so its item counts as
    /// unable to pay.
    /// </summary>
    bool CanPay(IGachaItem item, bool ignoreFallback) => _rewardService.GetReward<IReward>(item.rewardId)?.CanClaim(ignoreFallback) == true;

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed) => throw new NotImplementedException();
}

public class GachaRewardData : IGachaRewardData
{
    [Data, ReadOnly] string _id = "";
    [Data] GachaSlot[] _gachaSlots = [];

    public GachaRewardData() { }

    public GachaRewardData(string id, GachaSlot[] gachaSlots)
    {
        _id = id;
        _gachaSlots = gachaSlots;
    }

    public string id => _id;
    /// <summary>
    /// Returns the stored GachaSlot array itself under the interface type. Changes to it reach the
    /// data, and storing another implementation in it throws an ArrayTypeMismatchException.
    /// </summary>
    public IGachaSlot[] gachaSlots => _gachaSlots;

    public IEntity CreateEntity(string instanceId) => new GachaReward(instanceId, _id);
}

public class GachaSlot : IGachaSlot
{
    [Data] GachaItem[] _gachaItems = [];

    public GachaSlot()
    {
    }

    public GachaSlot(GachaItem[] gachaItems) => _gachaItems = gachaItems;

    public IGachaItem[] gachaItems => _gachaItems;
}

public class GachaItem : IGachaItem
{
    [Data, GuidReference(typeof(IRewardData))] string _rewardId = "";
    /// <summary>
    /// Counts only against the items left after filtering: with weights 1, 1 and 2, the first two
    /// have even odds when the third cannot pay.
    /// </summary>
    [Data] int _weight;

    public GachaItem()
    {
    }

    public GachaItem(string rewardId, int weight)
    {
        _rewardId = rewardId;
        _weight = weight;
    }

    public string rewardId => _rewardId;
    public int randomWeight => _weight;
}

[GuidReferenceable(typeof(IGachaRewardData))]
public class GachaRewardDataAsset : RewardDataAsset<GachaRewardData>;
