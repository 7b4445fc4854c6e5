/*
 * Works out a formula by turning its text into tokens in reverse Polish order and running them
 * over a small stack of numbers. Parse is the way in: it fills the group look-up, has GetRPNResult
 * read the text until that has succeeded once, and lets ParseRPN calculate at each call. Tokens,
 * groups and stack belong to the instance, and the first text read is kept whatever text comes
 * later, so an instance serves one formula and one calculation at a time.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Vantor.Implementation;

/// <summary>Reads a formula once, in reverse Polish notation, and works it out as often as it is asked.</summary>
/// <remarks>
/// Words stand apart by single blanks. "max ( a + 1 , b )" works out its arguments first; in "max( a + 1 , b )" the
/// function has no parenthesis of its own, so an argument must be a single word or have parentheses around it.
/// </remarks>
public partial class ModifierFormulaParser : IModifierFormulaParser
{
    // The point matches any character, so that "-2" is a value.
    [GeneratedRegex("^[0-9]*.?[0-9]+([eE][-+]*[0-9]+)?$", RegexOptions.IgnoreCase)] private static partial Regex VALUE { get; }
    [GeneratedRegex("(max|min|pow|log)", RegexOptions.IgnoreCase)] private static partial Regex FUNCTION { get; }

    readonly Dictionary<string, IModifierGroupData> _modifierGroupLookup = [];
    IToken[]? _cachedRPNResult;
    ModifierGroupToken[] _groups = [];
    double[] _values = [];

    public virtual void Inject(IResolver resolver) { }

    public virtual double Parse(string formula, IReadOnlyList<IModifier> modifiers, IModifierGroupData[] modifierGroupDatas,
        double baseAmount, int additionalLevels)
    {
        try
        {
            // The look-up must be full before the text is read, as GetRPNResult recognises groups
            // by it. Equal counts mean that an earlier call filled it or that there are no groups.
            if (modifierGroupDatas.Length != _modifierGroupLookup.Count)
                foreach (var group in modifierGroupDatas)
                    _modifierGroupLookup.Add(group.id, group);
            if (_cachedRPNResult == null)
            {
                _cachedRPNResult = GetRPNResult(formula) ?? throw new FormatException("A value can't be read.");
                _groups = [.. _cachedRPNResult.OfType<ModifierGroupToken>()];
                _values = new double[_cachedRPNResult.Length];
            }
            return ParseRPN(_cachedRPNResult, modifiers, baseAmount, additionalLevels);
        }
        catch (Exception e)
        {
            VantorLog.LogException(new InvalidFormulaException("Invalid Formula. Could not parse: " + formula, e));
            // The caller gets 0 and not the base amount. A text that can't be read is not cached,
            // so it is read and logged again at the next call.
            return 0;
        }
    }

    /// <summary>Null when a value can't be read.</summary>
    protected virtual IToken[]? GetRPNResult(string formula)
    {
        var output = new List<IToken>();
        var operators = new Stack<IToken>();
        foreach (var word in formula.Split(' '))
        {
            // The order of these tests matters: a group called "Maxed" is found in the look-up
            // before the function pattern, which would match it too, is tried.
            if (VALUE.IsMatch(word))
            {
                // "5-3" fits the pattern, with the minus as the free character, but is no number.
                if (!double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
                {
                    VantorLog.LogException(new InvalidFormulaException("Invalid formula. Did you forget to leave spaces between operands and operators?"));
                    return null;
                }
                output.Add(new ValueToken(value));
            }
            else if (word.Contains("base", StringComparison.OrdinalIgnoreCase)) output.Add(new BaseAmountToken());
            else if (_modifierGroupLookup.TryGetValue(word, out var group)) output.Add(new ModifierGroupToken(group));
            else if (FUNCTION.IsMatch(word)) operators.Push(new FunctionToken(word.Replace("(", "")));
            else if (word.Contains(','))
            {
                // The comma ends an argument, so the operators of that argument go out now: "max (
                // a + 1 , b )" becomes a 1 + b max.
                if (operators.Count == 0) throw new FormatException("A comma stands outside a function.");
                while (operators.TryPeek(out var top) && top is OperatorToken and not FunctionToken) output.Add(operators.Pop());
            }
            else if (word.Length > 0 && "*/%+-".Contains(word[0]))
            {
                // Operators of equal precedence go out first, so they work from the left: "10 - 4
                // - 3" becomes 10 4 - 3 - and gives 3. A function still waiting after its closing
                // parenthesis goes out here as well.
                while (operators.TryPeek(out var top) && top is OperatorToken pending
                    && (pending is FunctionToken || GetPrecedence(pending.op) >= GetPrecedence(word)))
                    output.Add(operators.Pop());
                operators.Push(new OperatorToken(word));
            }
            else if (word.Contains('(')) operators.Push(new LeftParenToken());
            else if (word.Contains(')'))
            {
                while (operators.TryPop(out var top) && top is not LeftParenToken) output.Add(top);
            }
            else
            {
                VantorLog.LogException(new InvalidFormulaException(
                    $"Invalid formula: {formula}. Did you forget to leave spaces between operands and operators?"));
            }
        }
        // A stack lists its top first, which is the order the remaining operators need.
        output.AddRange(operators);
        return [.. output];
    }

    protected virtual double ParseRPN(IToken[] tokens, IReadOnlyList<IModifier> modifiers, double baseAmount, int additionalLevels)
    {
        if (_groups.Length > 0) FeedGroups(modifiers, additionalLevels);
        var values = _values;
        var count = 0;
        foreach (var token in tokens)
        {
            if (token is ValueToken value) values[count++] = value.value;
            else if (token is BaseAmountToken) values[count++] = baseAmount;
            else if (token is ModifierGroupToken group) values[count++] = group.value;
            else if (token is OperatorToken op)
            {
                // With base 10, "base + 2 * 3" arrives as base 2 3 * + and the stack goes from 10
                // 2 3 to 10 6 to 16. A missing operand leads to index -1, and Parse turns that
                // exception into 0.
                count--;
                values[count - 1] = op.Evaluate(values[count - 1], values[count]);
            }
            else VantorLog.LogException(new InvalidFormulaException("Invalid formula. Did you forget to leave spaces between operands and operators?"));
        }
        return values[count - 1];
    }

    void FeedGroups(IReadOnlyList<IModifier> modifiers, int additionalLevels)
    {
        // The tokens outlive the call, so the amounts of the last calculation must go first.
        foreach (var group in _groups) group.Clear();
        // A filed list keeps its matches until it changes; another kind of list, such as one with
        // exclusions, is matched anew. canBeApplied and the level are read at each call, because a
        // change in them doesn't reset the feeds.
        var feeds = modifiers is FiledModifiers filed ? filed.feeds ??= GetFeeds(modifiers) : GetFeeds(modifiers);
        foreach (var (modifier, entry, group) in feeds)
            if (modifier.canBeApplied)
                group.Feed(entry.GetAmount(modifier.modifierDataIndex + additionalLevels));
    }

    (IModifier, IModifierData, ModifierGroupToken)[] GetFeeds(IReadOnlyList<IModifier> modifiers)
    {
        var feeds = new List<(IModifier, IModifierData, ModifierGroupToken)>();
        // A group named twice in the formula has two tokens, and both get the amount.
        foreach (var modifier in modifiers)
            foreach (var entry in modifier.modifierDataCollection.modifierDatas)
                foreach (var group in _groups)
                    if (entry.modifierGroupId == group.groupId)
                        feeds.Add((modifier, entry, group));
        return [.. feeds];
    }

    protected virtual int GetPrecedence(string op) => op switch
    {
        "*" or "/" or "%" => 2,
        "-" or "+" => 1,
        _ => 0,
    };
}
