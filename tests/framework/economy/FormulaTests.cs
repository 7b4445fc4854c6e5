/*
 * Pins down what the formula parser makes of right and wrong formulas, and how groups join the
 * amounts of several modifiers. Evaluate runs a formula against the three fixed groups, while a
 * Recorder registered as the framework's logger writes exceptions to logged. Tests check the value
 * together with the log, because a failing formula still returns a number and does not throw. The
 * logger is shared by the process, so the constructor sets it and Dispose takes it away again.
 */
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.Logging;

namespace Tests.Economy;

[Collection(nameof(ReadsTheLog))]
public sealed class FormulaTests : IDisposable
{
    readonly List<string> logged = [];

    static readonly IModifierGroupData[] groups =
    [
        new ModifierGroupData("Sum", ModifierGroupOperation.ADD),
        new ModifierGroupData("Product", ModifierGroupOperation.MULTIPLY),
        new ModifierGroupData("Empty", ModifierGroupOperation.MULTIPLY),
    ];

    public FormulaTests() => VantorLog.RegisterLogger(new Recorder(logged));

    public void Dispose() => VantorLog.RegisterLogger(null);

    static double Evaluate(string formula, double baseAmount = 10, int additionalLevels = 0, params IModifier[] modifiers) =>
        new ModifierFormulaParser().Parse(formula, modifiers, groups, baseAmount, additionalLevels);

    /// <summary>
    /// These rows fix the parser's own rules, which differ from plain arithmetic. On the right of *
    /// a group without modifiers leaves base at 10, on the left it gives 0. Dividing by 0 returns
    /// the left side, and 7.5 % 0 acts like 7.5 % 1. A space before the bracket changes the order:
    /// "2 - max( 1 , 2 ) * 3" is (2 - 2) * 3 = 0, with the space it is 2 - 6 = -4. Without spaces
    /// nothing is multiplied, so base*2 stays 10, and no error is logged.
    /// </summary>
    [Theory]
    [InlineData("base * Empty", 10)]
    [InlineData("Empty * base", 0)]
    [InlineData("base + Empty", 10)]
    [InlineData("base / 0", 10)]
    [InlineData("7.5 % 0", 0.5)]
    [InlineData("-7 % 2", -1)]
    [InlineData("2 + 3 * 4", 14)]
    [InlineData("10 - 2 - 3", 5)]
    [InlineData("( 2 + 3 ) * 4", 20)]
    [InlineData("max( 2 , 5 ) * 2", 10)]
    [InlineData("max ( 2 , 5 ) * 2", 10)]
    [InlineData("pow( 2 , 3 )", 8)]
    [InlineData("log( 8 , 2 )", 3)]
    [InlineData("log( 8 , 1 )", double.NaN)]
    [InlineData("MIN( 4 , 3 )", 3)]
    [InlineData("2 - max( 1 , 2 ) * 3", 0)]
    [InlineData("2 - max ( 1 , 2 ) * 3", -4)]
    [InlineData("max ( base + 1 , 2 * 3 )", 11)]
    [InlineData("max( ( base + 1 ) , 2 )", 11)]
    [InlineData("base*2", 10)]
    [InlineData("2*base", 10)]
    [InlineData("base +2", 2)]
    [InlineData("base 2", 2)]
    [InlineData("1.5e-1 * BASE", 1.5)]
    public void A_formula_gives(string formula, double value)
    {
        Assert.Equal(value, Evaluate(formula), 1e-12);
        Assert.Empty(logged);
    }

    const string Spaces = "InvalidFormulaException: Invalid formula. Did you forget to leave spaces between operands and operators?";
    const string Unsupported = "InvalidOperationException: An unsupported operator was evaluated.";

    /// <summary>
    /// "Parse" and "Word" are expanded below to messages that contain the formula. Rows with
    /// "Parse" give 0, while others may log an error and still return an operand, as "( base" gives
    /// 10. An operator directly inside "max(" fails, though with brackets of its own, or a space
    /// after max, it works above.
    /// </summary>
    [Theory]
    [InlineData("1x5", 0, Spaces, "Parse")]
    [InlineData("", 0, "Word", "Parse")]
    [InlineData("base ? 2", 2, "Word")]
    [InlineData("( base", 10, Spaces)]
    [InlineData("base *x 3", 0, Unsupported)]
    [InlineData("maximum( 1 , 2 )", 0, Unsupported)]
    [InlineData("base *", 0, "Parse")]
    [InlineData("1 , 2", 0, "Parse")]
    [InlineData("max( base + 1 , 2 )", 0, "Parse")]
    public void A_wrong_formula_is_logged_and_gives(string formula, double value, params string[] errors)
    {
        LoggedErrors.Expect("InvalidFormulaException", "unsupported operator");
        Assert.Equal(value, Evaluate(formula));
        // Compares number and order too: "1x5" must log the spacing error first and the parse
        // error after it.
        Assert.Equal(errors.Select(error => error switch
        {
            "Parse" => "InvalidFormulaException: Invalid Formula. Could not parse: " + formula,
            "Word" => $"InvalidFormulaException: Invalid formula: {formula}. Did you forget to leave spaces between operands and operators?",
            _ => error,
        }), logged);
    }

    /// <summary>
    /// A modifier that is its own data collection. The level is the index of the amount used in
    /// each entry.
    /// </summary>
    sealed class Source(bool on, int level, params ModifierData[] entries) : IModifier, IModifierDataCollection
    {
        public string id => "source";
        public string modifierId => id;
        public bool canBeApplied => on;
        public int modifierDataIndex => level;
        public IModifierDataCollection modifierDataCollection => this;
        public IModifierData[] modifierDatas => entries;
    }

    [Fact]
    public void A_group_joins_the_amounts_of_all_that_is_switched_on()
    {
        // low stands at its first amounts and high at its second, so Sum is 0.5 + 0.25 and Product
        // 2 * 3, and off adds nothing. One level further low moves on to 7, while high has no
        // third amount and stays at 0.25.
        var low = new Source(true, 0, new ModifierData(true, "", "Sum", 0.5, 7), new ModifierData(true, "", "Product", 2));
        var high = new Source(true, 1, new ModifierData(true, "", "Sum", 9, 0.25), new ModifierData(true, "", "Product", 5, 3));
        var off = new Source(false, 0, new ModifierData(true, "", "Sum", 100), new ModifierData(true, "", "Product", 100));
        Assert.Equal(0.75, Evaluate("0 + Sum", 1, 0, low, off, high));
        Assert.Equal(6, Evaluate("base * Product", 1, 0, off, low, high));
        Assert.Equal(3, Evaluate("base * Product", 1, 0, high));
        // The next level: a source with one amount keeps it for all further levels.
        Assert.Equal(7.25, Evaluate("0 + Sum", 1, 1, low, high));
    }

    [Fact]
    public void An_entry_without_amounts_gives_0_and_is_logged()
    {
        LoggedErrors.Expect("InvalidFormulaException");
        // Unlike a group without modifiers, which leaves base as it is, an entry with an empty
        // list makes the whole formula fail.
        Assert.Equal(0, Evaluate("base * Sum", 10, 0, new Source(true, 0, new ModifierData(true, "", "Sum"))));
        Assert.Equal(["InvalidFormulaException: Invalid Formula. Could not parse: base * Sum"], logged);
    }

    sealed class Recorder(List<string> lines) : NullLogger
    {
        /// <summary>
        /// Type and message in one line, the form in which the expected errors are written.
        /// </summary>
        public override void LogException(Exception exception) => lines.Add($"{exception.GetType().Name}: {exception.Message}");
    }
}

/// <summary>The framework has one logger for the whole process, so these run while no other test does.</summary>
[CollectionDefinition(nameof(ReadsTheLog), DisableParallelization = true)]
public sealed class ReadsTheLog;
