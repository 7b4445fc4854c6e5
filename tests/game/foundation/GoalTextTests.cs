/*
 * Checks the text shown for a job: a template with placeholders goes in, and the finished English
 * line comes out on a label. Each row of the table supplies job data, a template and the expected
 * line, and the one test method runs once for each row. It writes a small table of terms to disk,
 * reloads the assets, builds a real goal from the data in a fresh service container, and lets a
 * localised label translate the template through the goal. The order matters: terms before the
 * reload, bindings before the injection, injection before the goal is initialised.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Tests;

/// <summary>Shows how a job of each kind reads.</summary>
public class GoalTextTests : GameTest
{
    /// <summary>
    /// Content is read from the data folder, so the terms file that the test writes there is found
    /// by the reload.
    /// </summary>
    protected override string ContentFolder => DataFolder;

    /// <summary>
    /// The flag picks the joining word: false reads as a choice, "Stew, Tea or Jam", and true as a
    /// sum, "Stew and Tea".
    /// </summary>
    static readonly TagConsumerData warm = new(false, "stew", "tea", "jam"), shared = new(true, "stew", "tea");

    /// <summary>
    /// Amounts are shortened from a thousand on, so 1500 reads 1.5K and 123,456 reads 123.45K.
    /// Durations are seconds shown in three units from the largest that is needed: 5400 gives 1h
    /// 30m 0s, and 90,000 is 86,400 + 3,600, hence 1d 1h 0m. A placeholder that the job cannot fill
    /// stays as it stands, as {generator_name} does for the marks, and a name without a term falls
    /// back to its id, as "hob" does.
    /// </summary>
    public static readonly TheoryData<GoalData, string, string> Goals = new()
    {
        { new BuyGeneratorTypeGoalData("g", "", 1, "galley"), "Open {generator_name}", "Open the Galley" },
        { new GetGeneratorUnitsForGeneratorTypeGoalData("g", "", 25, "galley"), "Bring {amount} Echoes to {generator_name}", "Bring 25 Echoes to the Galley" },
        { new GetTotalGeneratorUnitsGoalData("g", "", 1500), "Have {amount} Echoes at work", "Have 1.5K Echoes at work" },
        { new GetGeneratorUnitsForAllGeneratorsGoalData("g", "", 30), "Bring {amount} Echoes to every room", "Bring 30 Echoes to every room" },
        { new GetGeneratorUnitsForGeneratorsGoalData("g", "", 30, 3), "Bring {amount} Echoes to {generator_count} rooms", "Bring 30 Echoes to 3 rooms" },
        { new HitGeneratorUnitTargetsGoalData("g", "", 3), "Pass {amount} marks in {generator_name}", "Pass 3 marks in {generator_name}" },
        { new AutomateGeneratorTypeGoalData("g", "", 1, "galley"), "Entrust {generator_name}", "Entrust the Galley" },
        { new AutomateGeneratorsGoalData("g", "", 3), "Entrust {amount} rooms", "Entrust 3 rooms" },
        { new CollectFromGeneratorTypeGoalData("g", "", 60, "galley", false), "{currency_sprite} Finish {amount} rounds in {generator_name}", "<sprite=room> Finish 60 rounds in the Galley" },
        { new CollectFromGeneratorTypeGoalData("g", "", 60, "galley", true), "Finish {amount} rounds in {generator_name}", "Finish 60 rounds in any room" },
        { new CollectFromCollectorTypeGoalData("g", "", 1, "hen", true), "Collect from {collector_name}", "Collect from a clockwork pet" },
        { new CollectFromCollectorTypeGoalData("g", "", 1, "hen", false), "{currency_sprite} Collect from {collector_name}", "<sprite=pet> Collect from the hen" },
        { new CollectCurrencyTypeGoalData("g", "", "glint", 123_456), "Earn {amount} {currency_sprite}", "Earn 123.45K <sprite=glint>" },
        { new DynamicCollectCurrencyTypeGoalData("g", "", "glint", 5400), "Earn {dynamic_amount} {currency_sprite}, about {duration}", "Earn 7.78M <sprite=glint>, about 1h 30m 0s" },
        { new CollectCurrenciesWithTagsGoalData("g", "", 40, shared), "Collect {amount} {upgradeable_currency_type} cards", "Collect 40 Stew and Tea cards" },
        { new DynamicCollectCurrenciesWithTagsGoalData("g", "", 90_000, warm), "Collect {upgradeable_currency_type} for {duration}", "Collect Stew, Tea or Jam for 1d 1h 0m" },
        { new CollectUpgradeableCurrencyTypeGoalData("g", "", "fern", 2, false), "Collect {amount} cards of {upgradeable_currency_name}", "Collect 2 cards of Fern" },
        { new CollectUpgradeableCurrencyTypeGoalData("g", "", "fern", 2, true), "{currency_sprite} Collect {amount} of {upgradeable_currency_name}", "<sprite=card> Collect 2 of anybody" },
        // Four improvements lead from level 1 to level 5.
        { new GetUpgradesForCurrencyTypeGoalData("g", "", "fern", 4), "Improve {upgradeable_currency_name} to level {amount}", "Improve Fern to level 5" },
        { new UpgradeAnyCurrencyGoalData("g", "", 4), "Improve {amount} cards", "Improve 4 cards" },
        { new UpgradeCurrenciesWithTagsGoalData("g", "", 4, warm), "Improve {amount} {upgradeable_currency_type} cards", "Improve 4 Stew, Tea or Jam cards" },
        { new SpendCurrencyTypeGoalData("g", "", "glint", 400), "Spend {amount} {currency_sprite}", "Spend 400 <sprite=glint>" },
        { new SpendCurrenciesWithTagsGoalData("g", "", 400, shared), "Spend {amount} on {upgradeable_currency_type}", "Spend 400 on Stew and Tea" },
        { new MakeAnyTradeGoalData("g", "", 2), "Make {amount} swaps", "Make 2 swaps" },
        { new MakeTradeTypeGoalData("g", "", "hob", 1), "Make a swap with {trade_name}", "Make a swap with hob" },
        { new CollectRewardTypeGoalData("g", "", 3, "post"), "Open {target_reward_name} {amount} times ({reward_name})", "Open the Post Bag 3 times (post)" },
    };

    /// <summary>
    /// Discovery does not enumerate the rows, so the goal data need not be serialisable for the
    /// test runner.
    /// </summary>
    [Theory, MemberData(nameof(Goals), DisableDiscoveryEnumeration = true)]
    public void A_job_names_its_number_its_thing_and_its_icon(GoalData data, string text, string shown)
    {
        // The test wants only the text: the job has no game around it, and the table no art.
        LoggedErrors.Expect("no picture", "Service</b> with id <b></b> does not exist");
        // The rows ending in _any serve the jobs whose flag accepts any room, pet or card, in
        // place of the row for the given id. The template is quoted because it may hold a comma,
        // as the one with {duration} does; its braces are plain text here, since only {text}
        // itself is interpolated.
        File.WriteAllText(Path.Combine(ContentFolder, "goals.terms.csv"), $"""
            Term,Description,English
            BalanceData/Name/galley,,the Galley
            BalanceData/Name/generator_any,,any room
            BalanceData/Name/hen,,the hen
            BalanceData/Name/collector_any,,a clockwork pet
            BalanceData/Name/fern,,Fern
            BalanceData/Name/upgradeable_currency_any,,anybody
            BalanceData/Name/post,,the Post Bag
            BalanceData/Name/stew,,Stew
            BalanceData/Name/tea,,Tea
            BalanceData/Name/jam,,Jam
            BalanceData/SpriteName/glint,,<sprite=glint>
            BalanceData/SpriteName/generator_any,,<sprite=room>
            BalanceData/SpriteName/collector_any,,<sprite=pet>
            BalanceData/SpriteName/upgradeable_currency_any,,<sprite=card>
            Job,,"{text}"
            """);
        Assets.Reload();
        var services = new Services();
        // A dynamic job takes its target from the saved record and not from its data, hence
        // 7,777,777 here and 7.78M in the expected line. The other jobs get their own amount as
        // the target.
        var record = Fake.Of<IGoalSavedData>(("targetProgression", data is IDynamicGoalData ? 7_777_777 : data.amount));
        // The data is bound under its concrete type, since each kind of goal has its own data
        // class, and under the same id "g" that the goal is created with.
        services.Container.Bind(data.GetType()).ToInstance(data).ToId("g").Conclude();
        services.Container.Bind<IGoalSavedData>().ToInstance(record).ToId("g").Conclude();
        var goal = (IGoal)data.CreateEntity("g");
        services.Inject((IInjectable)goal);
        goal.Initialize();

        var label = new SceneObject("Job").Add<Label>();
        var localised = label.Object.Add<LocalisedText>();
        // The callback must be in place before the term is set below, because setting the term is
        // what translates the text, and the label is read without a frame in between.
        localised.onModify.Add(() => QvTranslation.GoalTranslation(goal, localised.Term));
        localised.Term = "Job";
        Assert.Equal(shown, label.Text);
    }
}
