namespace Nerith;

/// <summary>A number as Base times ten to the power of Exp.</summary>
public readonly record struct DoubleParts(double Base, int Exp);

public static class DoubleExtensions
{
    /// <summary>Splits a number for partners that can't hold those of an idle game.</summary>
    public static DoubleParts Split(this double value)
    {
        if (value == 0 || !double.IsFinite(value)) return new(0, 1);
        var exponent = (int)Math.Floor(Math.Log10(Math.Abs(value)));
        return new(value / Math.Pow(10, exponent), exponent);
    }
}
