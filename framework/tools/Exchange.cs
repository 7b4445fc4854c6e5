namespace Vantor.Tools;

/// <summary>An amount that is paid, and the one that is received for it.</summary>
public class Exchange(CurrencyAmount input, CurrencyAmount output)
{
    public CurrencyAmount inputAmount = input;
    public CurrencyAmount outputAmount = output;
}
