/*
 * Models a formula as a row of tokens, in which operands carry a value and operators and functions
 * combine the two values before them. ModifierFormulaParser makes the tokens once and keeps them,
 * so the changing state in ModifierGroupToken is cleared and fed anew for each calculation.
 */
namespace Vantor.Implementation;

/// <summary>A word of a formula.</summary>
public interface IToken;

public sealed class ValueToken(double value) : IToken
{
    public double value { get; } = value;
}

public sealed class BaseAmountToken : IToken;

public sealed class LeftParenToken : IToken;

/// <summary>Stands for all amounts that the modifiers feed into the group.</summary>
public sealed class ModifierGroupToken(IModifierGroupData group) : IToken
{
    double _value;
    bool _isFed;

    public string groupId { get; } = group.id;
    /// <summary>0 when nothing was fed.</summary>
    public double value => _value;

    public void Clear()
    {
        _value = 0;
        _isFed = false;
    }

    public void Feed(double amount)
    {
        // The first amount replaces the 0 instead of being applied to it, or a multiplying group
        // would stay at 0. Amounts 2 and 3 give 6 when multiplied and 5 when added.
        if (_isFed) group.Apply(amount, ref _value);
        else _value = amount;
        _isFed = true;
    }
}

public class OperatorToken(string op) : IToken
{
    /// <summary>
    /// A longer word gets '\0', which fits no case below; unless FunctionToken knows the word, it
    /// is logged and gives 0.
    /// </summary>
    readonly char _sign = op.Length == 1 ? op[0] : '\0';

    public string op { get; } = op;

    public virtual double Evaluate(double operand1, double operand2)
    {
        // An empty modifier group is 0 and must not change a product.
        var divisor = operand2 == 0 ? 1 : operand2;
        switch (_sign)
        {
            case '*': return operand1 * divisor;
            case '/': return operand1 / divisor;
            case '%': return operand1 % divisor;
            case '-': return operand1 - operand2;
            case '+': return operand1 + operand2;
            default:
                VantorLog.LogException(new InvalidOperationException("An unsupported operator was evaluated."));
                return 0;
        }
    }
}

public sealed class FunctionToken(string name) : OperatorToken(name.ToLowerInvariant())
{
    /// <summary>
    /// The constructor lowers the name, so "MAX" works too. For log, b is the base: 8 and 2 give 3.
    /// </summary>
    public override double Evaluate(double a, double b) => op switch
    {
        "min" => Math.Min(a, b),
        "max" => Math.Max(a, b),
        "pow" => Math.Pow(a, b),
        "log" => Math.Log(a, b),
        _ => base.Evaluate(a, b),
    };
}
