/*
 * Times the game's number formatter against Humanizer on the same 1000 amounts, once making
 * strings and once writing into a reused buffer, then counts the bytes that one pass with the
 * buffer allocates.
 */
using Humanizer;
using Vantor.Tools.Common;

namespace Benchmarks;

/// <summary>An amount as a few characters, over every size that the game knows and the peer can write.</summary>
public static class Number
{
    public static void Run()
    {
        var amounts = new double[1000];
        // The exponent climbs from 3 to 22.98 in steps of 0.02, so amounts run from 1234.567 to
        // about 1.18e23.
        for (var i = 0; i < amounts.Length; i++) amounts[i] = Math.Pow(10, 3 + 20.0 * i / amounts.Length) * 1.234567;
        var text = new char[16];
        var length = 0;

        void Ours()
        {
            foreach (var amount in amounts) length += NumberFormatter.FormatDouble(amount).Length;
        }
        void Theirs()
        {
            foreach (var amount in amounts) length += amount.ToMetric(decimals: 2).Length;
        }
        void Kept()
        {
            foreach (var amount in amounts) NumberFormatter.TryFormat(amount, text, out length);
        }

        Measure.Compare("number", Ours, "Humanizer", Theirs, amounts.Length);
        Measure.Compare("number into a kept buffer", Kept, "Humanizer", Theirs, amounts.Length);
        // Compare has already run Kept many times, so first-call work is not counted here.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Kept();
        Console.WriteLine($"number into a kept buffer: {GC.GetAllocatedBytesForCurrentThread() - before} bytes allocated");
    }
}
