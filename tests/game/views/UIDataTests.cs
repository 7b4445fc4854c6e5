/*
 * Checks which pictures and themes the UI databases give for rewards, jobs and amounts, and how
 * two actions place and move an actor. Tests of the shipped data call Load first; before that the
 * container answers with null. Rules that need special values are tested on small records read
 * from JSON. The actor actions get their transform through the nested classes at the end.
 */
using Engine.Core;
using Engine.Drawing;

namespace Tests;

public class UIDataTests : GameTest
{
    readonly UIDatabaseContainer container = new SceneObject("Looks").Add<UIDatabaseContainer>();

    void Load() => container.UiDatabasesData = Assets.Load<UIDatabaseContainerData>("uidata/container");

    /// <summary>
    /// Compares sprites by the last part of their path, and passes null on so that a missing
    /// picture can be an expected result.
    /// </summary>
    static string? NameOf(Sprite? sprite) => sprite?.Path.Split('/')[^1];

    [Fact]
    public void Nothing_is_found_before_the_databases_are_loaded()
    {
        Assert.Null(container.GetCurrencyUIDataAsset("mg_currency_game"));
        Assert.Null(container.GetDatabaseEvent("ev-LR_theme"));
    }

    /// <summary>
    /// A card or worker has a picture of its own but shares the one for cards, while a currency
    /// uses the same picture for both. An id that is not in the loaded databases gives null twice.
    /// </summary>
    [Theory]
    [InlineData("mg_card_generator01", "icon-room-galley", "icon-cards")]
    [InlineData("mg_currency_soft", "icon-nut", "icon-nut")]
    [InlineData("mg_worker_03", "gus-face", "icon-cards")]
    [InlineData("shrd_currency_hard", "icon-drop", "icon-drop")]
    [InlineData("ev-LR_currency_soft", null, null)]
    public void A_reward_has_a_picture_of_itself_and_one_of_its_kind(string id, string? own, string? kind)
    {
        Load();
        var reward = Fake.Of<IReward>(("rewardData", Fake.Of<IRewardData>(("id", id))));
        Assert.Equal((own, kind), (NameOf(container.GetSpecificRewardSprite(reward)), NameOf(container.GetGenericRewardSprite(reward))));
    }

    /// <summary>
    /// The kind is matched with regard to case, so the last row finds nothing. A job that names no
    /// subject falls back to a picture for its kind.
    /// </summary>
    [Theory]
    [InlineData("GetUpgradesForCurrencyTypeGoal", "mg_worker_03", "gus-face")]
    [InlineData("GetUpgradesForCurrencyTypeGoal", "mg_card_generator03", "icon-room-bakery")]
    [InlineData("GetUpgradesForCurrencyTypeGoal", "", "icon-star")]
    [InlineData("SpendCurrencyTypeGoal", "mg_currency_soft", "icon-nut")]
    [InlineData("spendCurrencyTypeGoal", "mg_currency_soft", null)]
    public void A_job_shows_what_it_is_about(string kind, string about, string? picture)
    {
        Load();
        Assert.Equal(picture, NameOf(container.GetGoalTypesDataAsset()!.Data.GetSmallGoalTypeSprite(kind, about)));
    }

    /// <summary>
    /// The thresholds are deliberately out of order. 99 reaches only 0 and 100 reaches the bell;
    /// 5000 also passes 1000, but that entry has no sprite and is skipped. -1 reaches none and
    /// takes the plain icon.
    /// </summary>
    [Theory]
    [InlineData(-1, "icon-nut")]
    [InlineData(99, "icon-key")]
    [InlineData(100, "icon-bell")]
    [InlineData(5000, "icon-bell")]
    public void An_amount_takes_the_largest_heap_that_it_reaches(int amount, string picture)
    {
        var look = RecordJson.Read<CurrencyUIData>("""
            { "icon": "art/icons/icon-nut", "quantitySprites": [{ "minThreshold": 100, "sprite": "art/icons/icon-bell" }, { "minThreshold": 1000 },
              { "minThreshold": 0, "sprite": "art/icons/icon-key" }] }
            """)!;
        Assert.Equal(picture, NameOf(look.GetQuantitySprite(amount)));
    }

    [Fact]
    public void A_theme_that_is_loaded_again_takes_the_place_of_the_former()
    {
        Load();
        var again = RecordJson.Read<UIDatabaseEvent>("""{ "eventThemeID": "ev-LR_theme" }""")!;
        container.UiDatabasesData!.AddToEventDatabase(Assets.Load<UIDatabaseEvent>("uidata/regatta")!);
        container.UiDatabasesData.AddToEventDatabase(again);
        // Both themes carry the same id, so this holds only if the second replaces the first and
        // is not merely added behind it.
        Assert.Same(again, container.GetDatabaseEvent("ev-LR_theme"));
    }

    [Fact]
    public void An_actor_appears_at_its_place_and_later_walks_along_the_floor()
    {
        var actor = new SceneObject("Actor").Transform;
        var told = new List<string>();
        new Entrance { Found = actor, position = new(1, 2, 0) }.Run(() => told.Add("there"));
        // No frame has run yet, so the actor is placed and the callback called within Run itself.
        Assert.Equal((new(1, 2, 0), "there"), (actor.LocalPosition, told.Single()));

        new Walk { Found = actor, moveToPosition = new(5, 9, 9), timeToMoveToDestination = 1, timeToWaitOnScreen = 1 }.Run(() => told.Add("away"));
        // 18 frames make 0.9 seconds, still within the wait of 1 second. The 30 that follow bring
        // it to 2.4, past the wait and the move together.
        Frames(18, 0.05);
        Assert.Equal(new(1, 2, 0), actor.LocalPosition);
        Frames(30, 0.05);
        // Only the x of the target is used: the actor keeps its height of 2 and its depth of 0,
        // although the target says 9 for both.
        Assert.Equal((new(5, 2, 0), "away"), (actor.LocalPosition, told[^1]));
        Assert.Equal(2, told.Count);
    }

    class Entrance : SpawnActorActionDataAsset<SimulatedCrewActorUIDataAsset>
    {
        public Transform? Found;
        protected override Transform? GetActor() => Found;
    }

    class Walk : ActorWaitThenMoveActionDataAsset<SimulatedCrewActorUIDataAsset>
    {
        public Transform? Found;
        protected override Transform? GetActor() => Found;
    }
}
