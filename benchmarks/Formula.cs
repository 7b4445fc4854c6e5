using NCalc;
using Vantor.Framework;
using Vantor.Implementation;

namespace Benchmarks;

/// <summary>Works out a formula of three factors that was read before.</summary>
public static class Formula
{
    const string Text = "base * 1.5 * 1.1";

    /// <summary>The peer's way to work a formula out, also the measure of <see cref="Apply"/>.</summary>
    public static Action Peer()
    {
        var expression = new Expression(Text);
        return () =>
        {
            expression.Parameters["base"] = 12.5;
            Expect(20.625, (double)expression.Evaluate()!);
        };
    }

    public static void Run()
    {
        IModifierFormulaParser parser = new ModifierFormulaParser();
        Measure.Compare("formula", () => Expect(20.625, parser.Parse(Text, [], [], 12.5, 0)), "NCalcSync", Peer());
    }

    internal static void Expect(double value, double result)
    {
        if (Math.Abs(result - value) > 1e-9 * value) throw new InvalidOperationException($"{result} instead of {value}");
    }
}
