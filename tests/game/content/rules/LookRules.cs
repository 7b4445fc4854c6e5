/*
 * Checks that content records can be shown on screen, by looking up each record's counterpart in
 * the interface databases and reporting what is missing there. Each public rule takes the
 * RecordBook and returns a lazy sequence of problems, so nothing is checked until a caller
 * enumerates it. The shared path is DatabasesOf, which decides which databases count for an entry,
 * then Find, which takes the first answer among them, then Lacks, which turns an absent look or
 * absent fields into problems. Rules with further demands, such as matching rarities or six
 * pictures for a room, add them after that. No state is kept between rules.
 */
using Engine.Core;
using Vantor.Implementation;
using Vantor.Implementation.Offers;

namespace Tests.Content.Rules;

/// <summary>All that players see needs a record in the interface databases, with the pictures that screens count on.</summary>
static class LookRules
{
    /// <summary>
    /// One picture for each of the levels 0 to 5. The pictures in a room's look and the level props
    /// in its scene are both held to this number.
    /// </summary>
    const int RoomPictures = 6;

    /// <summary>The databases that answer while the entry's content is played, in the order in which they are asked.</summary>
    static IEnumerable<UIDatabase> DatabasesOf(RecordBook book, Entry entry)
    {
        // An event's database is keyed by its theme, not by its content, so the entry's content is
        // first turned into the themes of the runs that play it. Content that no run plays yields
        // no theme, which leaves the two databases added at the end.
        var themes = book.Of<IEventSettingsData>().Where(run => run.Data.eventContentId == entry.Content).Select(run => run.Data.eventThemeId);
        var container = Assets.Load<UIDatabaseContainerData>("uidata/container");
        // A theme without a reference gives null here instead of failing. OfType drops it below,
        // along with a main or global database that is absent.
        var own = themes.Select(theme => container?.eventUiDatabases?.eventDatabaseAssetReferenceDictionary.GetValueOrDefault(theme))
            .Select(reference => reference is null ? null : Assets.Load<UIDatabase>(reference.AssetName));
        // The order matters, because Find stops at the first answer: a look in the event's own
        // database hides one for the same id in the main or global database.
        return own.Concat([container?.MainGame_uiDatabase_Internal, container?.Global_uiDatabase_Internal]).OfType<UIDatabase>();
    }

    /// <summary>
    /// Databases are loaded and asked one at a time, and those after the first answer are left
    /// alone. Null means that none of them knows the record.
    /// </summary>
    static T? Find<T>(RecordBook book, Entry entry, Func<UIDatabase, T?> ask) where T : class =>
        DatabasesOf(book, entry).Select(ask).FirstOrDefault(found => found is not null);

    /// <summary>
    /// A missing look gives a single problem, and its fields are not listed as well. Otherwise each
    /// null field gives one, so a look without two of its pictures is reported twice. Callers work
    /// out the values before this test, which is why they read them with "look?.".
    /// </summary>
    static IEnumerable<ContentProblem> Lacks(Entry entry, object? look, string kind, params (string Field, object? Value)[] needed) => look is null
        ? [entry.Problem($"it has no {kind} in \"uidata\"")]
        : from field in needed where field.Value is null select entry.Problem($"its {kind} has no \"{field.Field}\"");

    /// <summary>
    /// Rooms have cards too, told apart by this tag only. The rules for crew, pets and costumes
    /// leave them out.
    /// </summary>
    static bool IsRoomCard(ICurrencyData card) => card.tagIds.Contains("shrd_tag_generator");

    /// <summary>
    /// Upgradeable currencies are cards, whose looks are of another type and have a rule of their
    /// own below.
    /// </summary>
    public static IEnumerable<ContentProblem> Currencies_have_an_icon(RecordBook book) =>
        from currency in book.Of<ICurrencyData>()
        where currency.Data is not IUpgradeableCurrencyData
        let look = Find(book, currency.Entry, database => database.GetCurrencyUIDataAsset(currency.Data.id))
        from problem in Lacks(currency.Entry, look, nameof(CurrencyUIDataAsset), ("icon", look?.Icon))
        select problem;

    /// <summary>
    /// The two texts are judged by their translation, so a key that is filled in but has no text
    /// counts as missing, just like an absent key.
    /// </summary>
    public static IEnumerable<ContentProblem> Offers_have_their_stage_and_their_words(RecordBook book) =>
        from offer in book.Of<IOfferData>()
        let look = Find(book, offer.Entry, database => database.GetOfferUIData(offer.Data.id))
        from problem in Lacks(offer.Entry, look, nameof(OfferUIDataAsset), ("iconImage", look?.Icon), ("backgroundImage", look?.BackgroundImage),
            ("titleTextKey", Terms.Translate(look?.TitleTextKey ?? "")), ("subtitleTextKey", Terms.Translate(look?.SubtitleTextKey ?? "")))
        select problem;

    public static IEnumerable<ContentProblem> Crew_pets_and_costumes_have_their_pictures(RecordBook book)
    {
        foreach (var (entry, card) in book.Of<IUpgradeableCurrencyData>().Where(card => !IsRoomCard(card.Data)))
        {
            var look = Find(book, entry, database => database.GetUpgradeableCurrencyUIData(card.id));
            foreach (var problem in Lacks(entry, look, nameof(UpgradeableCurrencyUIDataAsset), ("sprite", look?.Sprite), ("fullBodySprite", look?.FullBodySprite)))
                yield return problem;
            // Lacks has already reported the missing look, and the comparisons below read its
            // members.
            if (look is null) continue;
            if (look.RarityId != card.rarityId) yield return entry.Problem($"it is \"{card.rarityId}\", but looks \"{look.RarityId}\"");
            // Only the first modifier is examined. A card without modifiers, or whose first one
            // does not affect all rooms, needs no such sprite.
            if (card.modifierDatas is [{ affectAll: true }, ..] && look.AlternativeInfluenceSprite is null)
                yield return entry.Problem("it helps every room, so its look needs an \"alternativeInfluenceSprite\"");
        }
    }

    public static IEnumerable<ContentProblem> Rooms_have_an_icon_and_a_picture_for_each_level(RecordBook book)
    {
        foreach (var (entry, room) in book.Of<IGeneratorData>())
        {
            var look = Find(book, entry, database => database.GetGenerator(room.id));
            // The first training program stands for the whole room. It is null when the look or
            // its levelled generator is missing, and then counts as a missing field if there is a
            // look.
            var first = look?.LevelledGenerator?.GetTrainingProgram(0);
            foreach (var problem in Lacks(entry, look, nameof(GeneratorUIDataAsset), ("icon", look?.Icon), ("trainingProgram", first)))
                yield return problem;
            // The look must name the first card in the room's list; any further cards are not
            // compared.
            if (look is not null && look.UpgradeableCurrencyId != room.associatedUpgradeableCurrencyIds.FirstOrDefault())
                yield return entry.Problem($"its look names \"{look.UpgradeableCurrencyId}\", which is not its card");
            // A room without pictures shows its icon instead.
            if (first?.GeneratorScreenSimulatorSprites is { Length: not (0 or RoomPictures) } pictures)
                yield return entry.Problem($"its look has {pictures.Length} \"generatorScreenSimulatorSprites\"; levels 0 to 5 need {RoomPictures}");
        }
    }

    /// <summary>
    /// Counts different level props, so six entries of which two are the same make 5 and are
    /// reported. A room without a scene file passes, and so does one whose scene doesn't load or
    /// has no Simulation.
    /// </summary>
    public static IEnumerable<ContentProblem> Rooms_in_the_world_have_every_level(RecordBook book) =>
        from room in book.Of<IGeneratorData>()
        let file = Find(book, room.Entry, database => database.GetGenerator(room.Data.id))?.LevelledGenerator?.GetTrainingProgram(0)?.SimulationReference
        where file is { AssetName.Length: > 0 }
        let levels = Assets.Load<SceneObject>(file.AssetName)?.Get<Simulation>()?.Levels.Distinct().Count()
        where levels is not (null or RoomPictures)
        select room.Entry.Problem($"\"{file.AssetName}\" has {levels} different \"levelPropControllers\"; levels 0 to 5 need {RoomPictures}");

    /// <summary>
    /// Asks the first database only, since that one supplies the ship: the event's own if it has
    /// one, otherwise the main game's. An anchor in either area is enough. If one of the two
    /// prefabs is missing, the card is passed over.
    /// </summary>
    public static IEnumerable<ContentProblem> Crew_and_pets_have_a_place_in_the_world(RecordBook book) =>
        from card in book.Of<IUpgradeableCurrencyData>()
        where !IsRoomCard(card.Data) && !card.Data.tagIds.Contains("shrd_tag_costume")
        let ship = DatabasesOf(book, card.Entry).FirstOrDefault()
        where ship is { BridgeAreaPrefab: not null, PrizeAreaPrefab: not null }
        where !ship.BridgeAreaPrefab!.CharacterAnchors.Concat(ship.PrizeAreaPrefab!.CharacterAnchors).Any(place => place.UpgradeableCurrencyId == card.Data.id)
        select card.Entry.Problem("neither its \"bridgeAreaPrefab\" nor its \"prizeAreaPrefab\" has it among the \"characterAnchors\"");

    public static IEnumerable<ContentProblem> Rarities_have_a_card(RecordBook book) =>
        from rarity in book.Of<IRarityData>()
        let look = Find(book, rarity.Entry, database => database.GetRarityData(rarity.Data.id))
        from problem in Lacks(rarity.Entry, look, nameof(UpgradeableCurrencyRarityUIDataAsset), ("chipBackground", look?.ChipBackground),
            ("collectorBackground", look?.CollectorBackground), ("localizationTerm", Terms.Translate(look?.LocalizationTerm ?? "")))
        select problem;

    /// <summary>
    /// Pictures are found by the type name of the entity that a job creates, so a job is created
    /// here just to learn that name. The first database with a goal types asset decides, and a
    /// picture in a later one doesn't count. Jobs of one kind are each reported.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_kind_of_job_has_an_icon(RecordBook book) =>
        from job in book.Of<GoalData>()
        let kind = job.Data.CreateEntity(job.Data.id).GetType()
        where Find(book, job.Entry, database => database.GoalTypesDataAsset)?.Data.GetSmallGoalTypeSprite(kind.Name, "") is null
        select job.Entry.Problem($"\"uidata\" has no picture for jobs of the kind {kind.Name}");

    public static IEnumerable<ContentProblem> Parcels_are_seen_closed_and_open(RecordBook book) =>
        from crate in book.Of<IGachaRewardData>()
        let look = Find(book, crate.Entry, database => database.GetCrateDisplayData(crate.Data.id))
        from problem in Lacks(crate.Entry, look, nameof(CrateUIDataAsset), ("crateLocked", look?.CrateLocked), ("crateUnlocked", look?.CrateUnlocked))
        select problem;

    /// <summary>
    /// The term is built from the card's id, so renaming a card means renaming its text as well.
    /// </summary>
    public static IEnumerable<ContentProblem> Cards_have_a_description(RecordBook book) =>
        from card in book.Of<IUpgradeableCurrencyData>()
        let term = "BalanceData/Description/" + card.Data.id
        where Terms.Translate(term) is null
        select card.Entry.Problem($"there is no text \"{term}\"");

    /// <summary>
    /// The copy of the entry takes on the content that the run plays, because DatabasesOf finds
    /// themes through it and the run's own record may belong elsewhere. The database found must
    /// also bear the theme itself, so a reference filed under the wrong theme is reported.
    /// </summary>
    public static IEnumerable<ContentProblem> Outings_have_a_database_of_their_theme(RecordBook book) =>
        from run in book.Of<IEventSettingsData>()
        where !DatabasesOf(book, run.Entry with { Content = run.Data.eventContentId }).Any(database => database.EventThemeID == run.Data.eventThemeId)
        select run.Entry.Problem(run.Data.eventThemeId, $"\"uidata/events\" names no database of the theme \"{run.Data.eventThemeId}\"");
}
