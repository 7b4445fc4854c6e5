namespace Vantor.Implementation;

public static class Amounts
{
    /// <summary>An amount that can be kept and written: no infinity, and 0 for what is no number.</summary>
    public static double Storable(double amount) =>
        double.IsNaN(amount) ? 0 : Math.Clamp(amount, -double.MaxValue, double.MaxValue);
}
