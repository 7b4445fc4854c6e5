/*
 * Compares the numbers written in texts and stories with the values in the records. Promises
 * gathers from five sources what the records hold, each number with its place and unit, and Named
 * picks the numbers out of each text with the patterns above it; the first rule then matches the
 * two by place and unit. Both sides must therefore spell units alike and give times in hours. The
 * other rules check plurals in job texts, the chapter in which a room opens, and the discounts
 * that offers claim. Those discounts rest on Packs, PriceOf and Cheapest, which work out what the
 * same goods cost otherwise.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine.Core;
using Nerith.CharacterIntroduction;
using Nerith.Implementation;
using Nerith.Offers;
using Platform;
using StorySequence;
using Vantor.Implementation;
using Vantor.Implementation.Offers;

namespace Tests.Content.Rules;

/// <summary>Numbers that players read: texts have them in words, and records decide whether they are true.</summary>
static partial class PromiseRules
{
    /// <summary>
    /// Units shared by promises and texts, compared as exact strings. The remaining units are the
    /// lower-case words that the patterns capture, such as "drop", "card" or "chapter", and "%".
    /// </summary>
    const string Hours = "hours", EveryRoom = "times in every room", OneRoom = "times in a room";

    /// <param name="Place">A term, or the name of a story.</param>
    readonly record struct Promise(string Place, double Number, string Of);

    /// <summary>
    /// The position of a word is its value, from "no" at 0 to "twenty" at 20, so the order must
    /// stay and nothing may be left out.
    /// </summary>
    static readonly string[] numbers =
    [
        "no", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve", "thirteen", "fourteen", "fifteen", "sixteen", "seventeen", "eighteen",
        "nineteen", "twenty",
    ];

    /// <summary>Texts whose numbers are told for the fun of it, and the takings, which code doubles. Tock's four minutes are his own.</summary>
    [GeneratedRegex("^(UI/Newsreel/Takings|UI/Newsreel/Notice|UI/Newsreel/Headline|UI/Episode(Title|Description)/|BalanceData/Description/(?!.*_col_))")] private static partial Regex Tale { get; }

    /// <summary>
    /// Takes any word before a unit as a possible number and leaves it to NumberOf to refuse it:
    /// "tonight" matches as "to" and "night", and is dropped there. "two good nights" gives "two"
    /// and "night", and "a good half-hour" gives "a good half-" and "hour".
    /// </summary>
    [GeneratedRegex(@"\b(?!four minutes|one card)(?<n>\d+|half a|an? good half-|an? good|[a-z]+)(?: good)? ?(?<of>hour|minute|night|day|Drop|Nut|card|room)s?\b", RegexOptions.IgnoreCase)]
    private static partial Regex Amount { get; }
    /// <summary>
    /// Case counts here, unlike in the patterns around it, so the captured unit is already in lower
    /// case and can be compared as it is.
    /// </summary>
    [GeneratedRegex(@"(?<n>\d+)(?<of>%)|\b(?<of>chapter|level) (?<n>\d+)")] private static partial Regex Rank { get; }
    [GeneratedRegex(@"×(?<n>\d)|pays? (?<n>double)|(?<n>double)s what|(?<n>twice) as fast", RegexOptions.IgnoreCase)] private static partial Regex Factor { get; }
    /// <summary>
    /// Searched for in the whole text and not just beside the factor. In a story, where the frames
    /// are joined, a mention in one frame decides for the factors in all the others.
    /// </summary>
    [GeneratedRegex("every room|they all|your rooms|all rooms", RegexOptions.IgnoreCase)] private static partial Regex Rooms { get; }

    /// <summary>
    /// Applied to the text before the amount is filled in, so it looks for the placeholder followed
    /// by a plural, as in "{amount} Drops".
    /// </summary>
    [GeneratedRegex(@"\{amount\} (crew )?\w+s\b")] private static partial Regex Several { get; }

    /// <summary>
    /// A number passes only if the records hold exactly one value for its place and unit, and it is
    /// equal to that one. If they hold none, or two that differ, the text is reported whatever it
    /// says.
    /// </summary>
    public static IEnumerable<ContentProblem> No_text_names_a_number_that_the_records_do_not_hold(RecordBook book)
    {
        // A lookup gives an empty group for a place without promises, so such texts need no
        // special case.
        var promises = Promises(book).ToLookup(promise => promise.Place);
        var scripts = Assets.LoadAll<StorySequenceScript>("stories");
        // A term's place is its first column and its text the third. A story is read as one text,
        // its frames joined by spaces. Cutscenes are read only if some record makes a promise
        // about them, while other stories are always read. The Tale filter applies to the tables
        // alone, as the stories are added after it.
        var texts = Assets.LoadAll<TermTable>("").SelectMany(table => table.Rows.Select(row => (Asset: (Asset)table, Place: row[0], Text: row[2])))
            .Where(text => !Tale.IsMatch(text.Place))
            .Concat(scripts.Where(script => script.StorySequenceType != StorySequenceType.Cutscene || promises.Contains(script.Name))
                .Select(script => (Asset: (Asset)script, Place: script.Name, Text: string.Join(' ', script.Frames.Select((_, frame) => Terms.Translate(StorySequenceScript.DialogueTerm(script.Name, frame)))))));
        // Equal promises from several records count as one because of Distinct. The small
        // tolerance allows for rounding, as in 20 minutes, which are a third of an hour.
        return from text in texts
               from named in Named(text.Text)
               let held = promises[text.Place].Where(promise => promise.Of == named.Of).Select(promise => promise.Number).Distinct().ToList()
               where held is not [var only] || Math.Abs(only - named.Number) > 1e-9
               select ContentCheck.At(text.Asset, text.Place, $"{text.Place}: \"{named.Words}\" is {named.Number:0.##} {named.Of}, and the records hold {(held.Count == 0 ? "nothing about it" : string.Join(" and ", held))}");
    }

    /// <summary>Finds the numbers in a text, with all times in hours.</summary>
    static IEnumerable<(string Words, double Number, string Of)> Named(string text)
    {
        // A night counts as 8 hours and a day as 24, so "two nights" must agree with a record of
        // 16 hours. Words that are no number are skipped.
        foreach (Match match in Amount.Matches(text))
            if (NumberOf(match.Groups["n"].Value) is { } number)
                yield return match.Groups["of"].Value.ToLowerInvariant() switch
                {
                    "minute" => (match.Value, number / 60, Hours),
                    "hour" => (match.Value, number, Hours),
                    "night" => (match.Value, number * 8, Hours),
                    "day" => (match.Value, number * 24, Hours),
                    var thing => (match.Value, number, thing),
                };
        // The value is taken without a test, because these two patterns capture only digits or the
        // words "double" and "twice", which NumberOf knows. A new word in them must be added there
        // as well.
        foreach (Match match in Rank.Matches(text)) yield return (match.Value, NumberOf(match.Groups["n"].Value)!.Value, match.Groups["of"].Value);
        foreach (Match match in Factor.Matches(text)) yield return (match.Value, NumberOf(match.Groups["n"].Value)!.Value, Rooms.IsMatch(text) ? EveryRoom : OneRoom);
    }

    /// <summary>
    /// Whole phrases are tried first, then the list of words, then digits. "no" gives 0, which is a
    /// number to be checked, while null means that the word is none. IndexOf gives -1 for unknown
    /// words, hence the lower bound.
    /// </summary>
    static double? NumberOf(string words) => words.ToLowerInvariant() switch
    {
        "half a" or "a good half-" => 0.5,
        "a good" => 1,
        "double" or "twice" => 2,
        var word when Array.IndexOf(numbers, word) is >= 0 and var place => place,
        var digits => double.TryParse(digits, CultureInfo.InvariantCulture, out var number) ? number : null,
    };

    /// <summary>
    /// Places must be the exact term or story name. Several sources may speak of the same place and
    /// unit, but then their numbers have to agree.
    /// </summary>
    static IEnumerable<Promise> Promises(RecordBook book) => [.. OfTime(book), .. OfJobs(book), .. OfCards(book), .. OfTheStore(book), .. OfLessons(book)];

    static IEnumerable<Promise> OfTime(RecordBook book)
    {
        // Each boost needs at least one modifier, whose amount at level 0 is the factor told to
        // players. A place may appear for both hours and a factor, as the units keep them apart.
        foreach (var (_, mood) in book.Of<ITimedBoostData>())
        {
            foreach (var place in new[] { "UI/Newsreel/GoodMood/HowMuch", "UI/GenerationAdWatchPanel/Adds", "EP004_FTU_Newsreel" }) yield return new(place, InHours(mood.duration), Hours);
            yield return new("UI/GenerationAdWatchPanel/Limit", InHours(mood.maxDuration), Hours);
            foreach (var place in new[] { "UI/GenerationAdWatchPanel/Body", "UI/GenerationAdWatchPanel/Failed", "EP004_FTU_Newsreel" })
                yield return new(place, mood.modifierDatas[0].GetAmount(0), mood.modifierDatas[0].affectAll ? EveryRoom : OneRoom);
            // The panel says above it what it is a factor of.
            foreach (var place in new[] { "UI/Newsreel/GoodMood/HowMuch", "UI/GenerationAdWatchPanel/Factor" }) yield return new(place, mood.modifierDatas[0].GetAmount(0), OneRoom);
        }
        // The factor is the step from one amount to the next: 10, 20, 40 gives 2 and 2. All steps
        // of all rooms go to the same places, so a single uneven step makes any factor told there
        // fail.
        foreach (var marks in book.Of<IGeneratorBalanceData>().SelectMany(room => room.Data.modifierDatas).Select(own => own.amounts))
            foreach (var (before, after) in marks.Zip(marks.Skip(1)))
                foreach (var place in new[] { "UI/GoalTypePanel/HitGeneratorUnitTargetsGoal", "EP002_FTU_Handful" }) yield return new(place, after / before, OneRoom);
        foreach (var (_, bag) in book.Of<ITimerTrunkData>())
            foreach (var place in new[] { "UI/GoalTypePanel/CollectRewardTypeGoal", "EP004_FTU_PostBag" }) yield return new(place, InHours(bag.duration), Hours);
        foreach (var place in new[] { "UI/EventTeaserPanel/Body", "EVLR_S01_Ahoy", "EVJS_S01_Jars" }) yield return new(place, LiveEventPlan.Current.hours, Hours);
        // Asks the service to convert the largest possible sum, so the stories are held to what it
        // gives for that.
        foreach (var place in new[] { "EVLR_S01_Ahoy", "EVJS_S01_Jars" }) yield return new(place, EventSchedulerService.ConvertedSoftCurrency(double.MaxValue), "nut");
    }

    /// <summary>
    /// Records keep these durations in milliseconds: 5,400,000 gives 1.5.
    /// </summary>
    static double InHours(long milliseconds) => TimeSpan.FromMilliseconds(milliseconds).TotalHours;

    /// <summary>
    /// Only these two kinds of job make promises. A number with a unit written into the text of any
    /// other job is reported, as no record speaks for it.
    /// </summary>
    static IEnumerable<Promise> OfJobs(RecordBook book) =>
        from goal in book.Of<IGoalData>()
        let place = "BalanceData/GoalDescription/" + goal.Data.id
        from promise in goal.Data switch
        {
            IDynamicGoalData time => [new Promise(place, InHours(time.duration), Hours)],
            GetGeneratorUnitsForGeneratorsGoalData rooms => [new Promise(place, rooms.generatorAmount, "room")],
            _ => Array.Empty<Promise>(),
        }
        select promise;

    /// <summary>A card's effect at its first level is told by the character it brings, and by the offer that sells it.</summary>
    static IEnumerable<Promise> OfCards(RecordBook book)
    {
        // The stages of the first content that is no event, in order, since chapters are numbered
        // by position. The first stage is chapter 1, and one that isn't in the list becomes 0,
        // because IndexOf gives -1.
        var stages = book.Of<IStandardContentData>().Select(content => content.Data).FirstOrDefault(content => content is not IEventContentData)?.stageIds ?? [];
        // A card may have only one entry among all the lists, or ToDictionary throws. Stories that
        // are not set are left out.
        var stories = Assets.LoadAll<CharacterIntroductionSequenceData>("stories").SelectMany(list => list.characterIntroductionContainers)
            .ToDictionary(entry => entry._currencyId, entry => new[] { entry.storySequenceToPlay, entry.welcomeGiftSequence }.OfType<StorySequenceScript>().Select(story => story.Name));
        foreach (var (_, card) in book.Of<IUpgradeableCurrencyData>())
        {
            // The offers that pay this card as a currency reward. They are used twice: for the
            // subtitle that tells its effect, and for the text that says where it comes from.
            var offers = book.Of<IOfferData>().Select(offer => offer.Data).Where(offer => offer.RewardIds.Any(id => (book.Find<IRewardData>(id) as ICurrencyRewardData)?.currencyId == card.id)).ToList();
            if (card.modifierDatas is [var help, ..])
                foreach (var place in stories.GetValueOrDefault(card.id, []).Concat(offers.Select(offer => "Offers/Subtitle/" + offer.id)))
                    yield return new(place, help.GetAmount(0), help.affectAll ? EveryRoom : OneRoom);

            var whence = "UI/CostumePanel/From/" + card.id;
            // An offer's duration is already in hours and is not converted. Its chapter is that of
            // the stage its condition names.
            foreach (var offer in offers)
            {
                yield return new(whence, offer.OfferDuration, Hours);
                yield return new(whence, 1 + Array.IndexOf(stages, (book.Find<IOfferConditionData>(offer.ActivationConditionId) as IStageSpecificOfferConditionData)?.TargetStage), "chapter");
            }
            // A card can also be earned, so each stage with a job that pays it promises its
            // chapter too. Two sources in different chapters leave no single answer, and a text
            // that names a chapter is then reported.
            foreach (var stage in book.Of<IStageData>())
                if (stage.Data.goalDataSequences.SelectMany(slot => slot.goalIds).Any(job => (book.Find<IRewardData>(book.Find<IGoalData>(job)?.rewardId) as ICurrencyRewardData)?.currencyId == card.id))
                    yield return new(whence, 1 + Array.IndexOf(stages, stage.Data.id), "chapter");
        }
        // The way from a pet to its texts goes through its two records, which share an id: one
        // names the balance with the duration, the other the cards. A missing balance counts as 0
        // hours.
        foreach (var (_, pet) in book.Of<ICollectorEntityData>())
            foreach (var card in book.Find<ICollectorData>(pet.id)?.associatedUpgradeableCurrencyIds ?? [])
                foreach (var place in stories.GetValueOrDefault(card, []).Append("BalanceData/Description/" + card))
                    yield return new(place, InHours(book.Find<ICollectorBalanceData>(pet.balanceDataId)?.baseDuration ?? 0), Hours);
    }

    static IEnumerable<Promise> OfTheStore(RecordBook book)
    {
        // Only items that pay a time skip make a promise; 7200 seconds give 2 hours.
        foreach (var (_, item) in book.Of<ICurrencyStorePurchaseData>())
            if (book.Find<ITimeSkipCurrencyData>(item.Reward.currencyId) is { } nap) yield return new("Purchases/Description/" + item.id, nap.secondsToSkip / 3600, Hours);
        var packs = Packs(book);
        // A deal is measured against the ordinary packs of the same price: 150 Drops against 100
        // give a gain of 50 %. Deals without such a pack promise nothing.
        foreach (var deal in packs.Where(pack => pack.IsDeal))
            foreach (var other in packs.Where(pack => !pack.IsDeal && pack.Pence == deal.Pence))
                yield return new("UI/StorePanel/DealGain", 100 * (deal.Drops / other.Drops - 1), "%");
    }

    /// <summary>
    /// Packs without a known price are left out. One that can be bought only once for each content
    /// is a deal, and must not serve as the ordinary price of anything.
    /// </summary>
    static List<(bool IsDeal, double Drops, int Pence)> Packs(RecordBook book) =>
    [
        .. from pack in book.Of<IIapStorePurchaseData>()
           let pence = PriceOf(pack.Data.IapName)
           where pence is not null
           select (pack.Data.purchasableOncePerContentInstance, pack.Data.Reward.currencyAmount, pence.Value)
    ];

    /// <summary>
    /// Goes from the product's name to its store id and from there to the listing. Null means that
    /// a link in this chain is missing, and callers then skip the product.
    /// </summary>
    static int? PriceOf(string product) =>
        Array.Find(Assets.LoadAll<IAPItem>("products"), item => item.friendlyID == product) is { } item ? Assets.Load<ShopListing>(ShopListing.File)?.Find(item.GetStoreID())?.pence : null;

    /// <summary>The lessons have the player pay for one thing each.</summary>
    static IEnumerable<Promise> OfLessons(RecordBook book)
    {
        foreach (var (lesson, item) in new[] { ("EP002_FTU_Parcel", "mg_store_crate_1_aunt"), ("EP003_FTU_Jar", "mg_store_nuts_1") })
            if (book.Find<ICurrencyCostStorePurchaseData>(item)?.Cost is { } cost) yield return new(lesson, cost.currencyAmount, cost.currencyId == ContentIds.Drops ? "drop" : "nut");
        // "That job paid the 10 Drops it costs."
        if (book.Find<IRewardData>(book.Find<IGoalData>("mg_goal_3b4")?.rewardId) is ICurrencyRewardData paid) yield return new("EP003_FTU_Jar", paid.min, "drop");

        const string practice = "EP003_FTU_Improve";
        // This ends the whole iterator when the room has no requirement, so promises that don't
        // depend on it must come before this line.
        if (book.Find<IGeneratorBalanceData>("mg_balance03")?.upgradeableCurrencyAutomationRequirements is not [var need, ..]) yield break;
        // Levels count from 0 in the records and from 1 in texts, so a requirement of 1 is told as
        // "level 2".
        yield return new(practice, need.upgradeableCurrencyLevel + 1, "level");
        foreach (var price in book.Find<IUpgradeableCurrencyData>(need.upgradeableCurrencyId)?.GetUpgradeDataForLevel(0)?.upgradeRequirements ?? [])
            yield return new(practice, price.requiredAmount, price.requirementId == ContentIds.Nuts ? "nut" : "card");
    }

    /// <summary>
    /// Only an amount of exactly 1 is at odds with a plural. A job without a text passes.
    /// </summary>
    public static IEnumerable<ContentProblem> A_job_that_speaks_of_several_asks_for_several(RecordBook book) =>
        from goal in book.Of<IGoalData>()
        where goal.Data.amount == 1 && Several.IsMatch(Terms.Translate("BalanceData/GoalDescription/" + goal.Data.id) ?? "")
        select goal.Entry.Problem("_amount", "its text speaks of several");

    /// <summary>The rooms' screen announces each for the chapter that lists its card.</summary>
    public static IEnumerable<ContentProblem> A_room_opens_in_the_chapter_that_brings_its_card(RecordBook book) =>
        from content in book.Of<IContentData>()
        let stages = content.Data.stageIds.Select(book.Find<IStageData>).OfType<IStageData>().ToList()
        from room in stages.SelectMany(stage => stage.generatorEntityIds).Distinct()
        let card = book.Find<IGeneratorData>(room)?.associatedUpgradeableCurrencyIds.FirstOrDefault()
        let opens = stages.Find(stage => stage.generatorEntityIds.Contains(room))!
        where stages.Find(stage => stage.availableCurrencyIds.Contains(card)) is { } announced && announced != opens
        select content.Entry.Problem(room, $"{room} opens in {opens.id}, but its card comes in another chapter");

    /// <summary>Compares each offer with the cheapest way to as many Drops and Nuts, leaving out packs that are sold only once.</summary>
    public static IEnumerable<ContentProblem> No_offer_promises_to_save_more_than_it_does(RecordBook book)
    {
        var packs = Packs(book).Where(pack => !pack.IsDeal).Select(pack => (pack.Drops, (double)pack.Pence)).ToList();
        // Nuts are bought with what a jar costs, so each jar is kept as its Nuts and its price,
        // ready for Cheapest.
        var jars = book.Of<ICurrencyStorePurchaseData>().Where(jar => jar.Data.Reward.currencyId == ContentIds.Nuts)
            .Select(jar => (jar.Data.Reward.currencyAmount, jar.Data.Cost.currencyAmount)).ToList();
        foreach (var look in Assets.LoadAll<OfferUIDataAsset>("uidata"))
        {
            // Looks are skipped if their discount is no whole number, if no offer for money has
            // their id, or if its product has no price.
            if (!int.TryParse(look.Data.DiscountPercentage, out var promised) || book.Find<IIAPOfferData>(look.Data.Id) is not { } offer || PriceOf(offer.IAPName) is not { } pence) continue;
            var rewards = offer.RewardIds.Select(book.Find<IRewardData>).OfType<ICurrencyRewardData>().ToLookup(reward => reward.currencyId, reward => reward.min);
            // Works from the inside out: the Nuts become the Drops that jars for them would cost,
            // these are added to the offer's own Drops, and the packs turn the sum into pence.
            // With 100 Drops and Nuts worth 20 more, packs for 120 Drops are priced.
            var price = Cheapest(rewards[ContentIds.Drops].Sum() + Cheapest(rewards[ContentIds.Nuts].Sum(), jars), packs);
            // At 300 pence for what costs 600 otherwise, 50 % is saved. Promising that much or
            // less passes.
            var saved = 100 * (1 - pence / price);
            if (promised > saved) yield return ContentCheck.At(look, "discountPercentage", $"{offer.id} saves {saved:0} %, and not {promised}");
        }
    }

    /// <summary>The least that so much can be had for.</summary>
    static double Cheapest(double wanted, List<(double Amount, double Price)> packs)
    {
        // Entry n holds the least price for at least n, built up from 0. With packs of 10 for 3
        // and 25 for 6, 30 cost 9: one of each, with 5 to spare. A pack larger than what is left
        // leads to entry 0, which costs nothing. Pack amounts must be at least 1, and an empty
        // list throws unless nothing is wanted.
        var least = new double[(int)wanted + 1];
        for (var amount = 1; amount < least.Length; amount++) least[amount] = packs.Min(pack => pack.Price + least[Math.Max(0, amount - (int)pack.Amount)]);
        return least[^1];
    }
}
