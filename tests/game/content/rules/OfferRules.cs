/*
 * Checks that offers can be activated, sold and paid out as their records say. Each rule is a lazy
 * query over the RecordBook that yields one problem for each breach it finds. The rules on sale
 * time, rewards and price read an offer by itself, while those on conditions, products and outings
 * compare it with other records or with the shop's listing. A_condition_can_be_met starts from the
 * conditions instead, and uses RoomCardsOf to learn which cards a stage's rooms have.
 */
using System.Globalization;
using Engine.Core;
using Nerith.Offers;
using Platform;
using Vantor.Implementation.Offers;

namespace Tests.Content.Rules;

/// <summary>Offers and their conditions.</summary>
static class OfferRules
{
    /// <summary>
    /// The first offer with a given id keeps it and the later ones are reported: three offers on
    /// one condition give two problems. Offers with an empty id are all reported, as none of them
    /// has a condition to keep.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_has_a_condition_of_its_own(RecordBook book) =>
        from same in book.Of<IOfferData>().GroupBy(offer => offer.Data.ActivationConditionId)
        from offer in same.Skip(same.Key == "" ? 0 : 1)
        select offer.Entry.Problem("it needs an \"_activationConditionId\" that no other offer has");

    /// <summary>
    /// The duration counts only when both dates are absent. With one date alone the comparison
    /// involves a null and is false, so the offer is reported, as it is when both dates are equal.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_is_on_sale_for_a_while(RecordBook book) =>
        from offer in book.Of<IOfferData>()
        where offer.Data is { StartDate: null, EndDate: null } ? offer.Data.OfferDuration <= 0 : !(offer.Data.StartDate < offer.Data.EndDate)
        select offer.Entry.Problem("it needs an \"_offerDuration\" above 0, or a \"_startDate\" before an \"_endDate\", both as \"2027/03/01 18:00\"");

    /// <summary>A tile shows what its reward would pay at that moment, and the purchase draws again.</summary>
    public static IEnumerable<ContentProblem> What_it_shows_is_what_it_pays(RecordBook book) =>
        from offer in book.Of<IOfferData>()
        from id in offer.Data.RewardIds.DefaultIfEmpty("")
        where book.Find<IRewardData>(id) switch
        {
            // Parcels pass whatever they hold. Amounts must have equal bounds, so 5 to 5 passes
            // and 5 to 8 is reported, and for an unlock the fallback amounts must be fixed too. An
            // id that finds no reward ends in the last arm. DefaultIfEmpty gives an offer without
            // rewards one empty id to look up, so that it isn't skipped.
            IGachaRewardData => false,
            ICurrencyUnlockRewardData card => card.min != card.max || card.fallbackMin != card.fallbackMax,
            ICurrencyRewardData amount => amount.min != amount.max,
            _ => true,
        }
        select offer.Entry.Problem("_rewardIds", $"it holds fixed amounts and parcels, which \"{id}\" is not");

    public static IEnumerable<ContentProblem> A_price_is_above_nothing(RecordBook book) =>
        from offer in book.Of<IGameCurrencyOfferData>()
        where offer.Data.GameCurrencyId == "" || offer.Data.Cost <= 0
        select offer.Entry.Problem("it needs a \"_gameCurrencyId\" and a \"_cost\" above 0");

    /// <summary>The shop's answer is granted to the first thing that bears the product's name.</summary>
    public static IEnumerable<ContentProblem> One_for_money_has_a_product_of_its_own(RecordBook book) =>
        from offer in book.Of<IIAPOfferData>()
        let name = offer.Data.IAPName
        let product = Array.Find(Assets.LoadAll<IAPItem>("products"), item => item.friendlyID == name)
        where Assets.Load<ShopListing>("shop/listing")?.products.Any(listed => listed.storeId == product?.GetStoreID()) != true
            || book.Of<IIAPOfferData>().Count(other => other.Data.IAPName == name) > 1 || book.Of<IIapStorePurchaseData>().Any(pack => pack.Data.IapName == name)
        select offer.Entry.Problem("_iapName", $"\"{name}\" must be in \"products\" and in the shop's listing, and be the name of nothing else");

    /// <summary>
    /// Only offers whose content is played by some run are tested. If several runs play that
    /// content, each of them must list the offer, and each that doesn't gives a problem.
    /// </summary>
    public static IEnumerable<ContentProblem> An_outing_lists_its_own(RecordBook book) =>
        from offer in book.Of<IOfferData>()
        from run in book.Of<IEventSettingsData>()
        where run.Data.eventContentId == offer.Entry.Content && !run.Data.OffersAvailable.Contains(offer.Data.id)
        select offer.Entry.Problem($"it is never sold: \"_offersAvailable\" of {run.Data.id} doesn't list it");

    /// <summary>
    /// The first arm that applies gives the reason, so a condition has one problem at most. The
    /// missing stage is tested first because the arms for jobs and rooms use the stage without
    /// testing it. Dates are read with the invariant culture, so the result doesn't depend on the
    /// machine, and only need to be readable.
    /// </summary>
    public static IEnumerable<ContentProblem> A_condition_can_be_met(RecordBook book) =>
        from condition in book.Of<IOfferConditionData>()
        let stage = book.Find<IStageData>((condition.Data as IStageSpecificOfferConditionData)?.TargetStage)
        let why = condition.Data switch
        {
            IStageSpecificOfferConditionData when stage is null => "it needs a \"_targetStage\"",
            IGoalCompleteOfferConditionData job when !RecordBook.Names(stage).Any(name => name.Id == job.GoalId) => $"\"{job.GoalId}\" is no job of {stage!.id}",
            IGeneratorPurchaseOfferConditionData room when !RoomCardsOf(book, stage!).Contains(room.GeneratorId) =>
                $"\"{room.GeneratorId}\" is the card of no room of {stage!.id}",
            ITimedOfferOfferConditionData date when !DateTime.TryParse(date.ActivationDateTime, CultureInfo.InvariantCulture, out _) =>
                $"\"{date.ActivationDateTime}\" is no date",
            _ => null,
        }
        where why is not null
        select condition.Entry.Problem(why);

    /// <summary>
    /// A condition's GeneratorId is compared with card ids, not room ids, so each room or pet named
    /// by the stage is turned into its first card. Names of other kinds give null entries.
    /// </summary>
    static IEnumerable<string?> RoomCardsOf(RecordBook book, IStageData stage) =>
        RecordBook.Names(stage).Select(name => book.Find<IBaseCollectorData>(name.Id)?.associatedUpgradeableCurrencyIds.FirstOrDefault());
}
