namespace Vantor.Tools;

/// <summary>What is paid, and what is received for it.</summary>
public class Exchange(CurrencyAmount input, CurrencyAmount output)
{
    public CurrencyAmount inputAmount = input;
    public CurrencyAmount outputAmount = output;
}
