/*
 * Defines the errors of data, currencies, generators, goals, milestones, rewards, tags, trades and
 * upgrades. Each family starts at a class directly under Exception, and a handler for that class
 * also catches the narrower ones derived from it. Where a base keeps the object concerned, it does
 * so in a readonly field that only the constructor taking that object fills. Narrower classes that
 * take just a message leave the field null.
 */
namespace Vantor.Implementation;

// Each area has a family of exceptions. They are logged rather than thrown, so that play goes on.

public class DataException : Exception
{
    public DataException(string message) : base(message) { }
    /// <summary>
    /// The cause becomes InnerException, which keeps the first error and its stack trace for the
    /// log.
    /// </summary>
    public DataException(string message, Exception? cause) : base(message, cause) { }
}

public class DataNotFoundException(string message) : DataException(message);

/// <summary>
/// Counts as a DataException, so a handler for that type gets it too. Both constructors are
/// repeated because C# doesn't inherit them.
/// </summary>
public class InvalidFormulaException : DataException
{
    public InvalidFormulaException(string message) : base(message) { }
    public InvalidFormulaException(string message, Exception? cause) : base(message, cause) { }
}

public class CurrencyException : Exception
{
    /// <summary>
    /// Null unless the constructor with a currency was used, and that one accepts null as well, so
    /// check it before use.
    /// </summary>
    public readonly ICurrency? currency;

    public CurrencyException(string message) : base(message) { }
    public CurrencyException(ICurrency? currency, string message) : base(message) => this.currency = currency;
    public CurrencyException(string message, Exception? cause) : base(message, cause) { }
}

[Unused]
public class CurrencyNotFoundException(string message) : CurrencyException(message);

public class GeneratorException : Exception
{
    public readonly IGeneratorEntity? generatorEntity;

    public GeneratorException(string message) : base(message) { }
    public GeneratorException(IGeneratorEntity? generatorEntity, string message) : base(message) => this.generatorEntity = generatorEntity;
    public GeneratorException(string message, Exception? cause) : base(message, cause) { }
}

public class GeneratorNotFoundException(string message) : GeneratorException(message);

public class InvalidGeneratorUnitException(string message) : GeneratorException(message);

[Unused]
public class InvalidGeneratorSpeedException(string message) : Exception(message);

public class GoalException : Exception
{
    /// <summary>
    /// At most one of these two is set: each constructor fills one or none. With a goal given, its
    /// data is reached through the goal and not through goalData.
    /// </summary>
    public readonly IGoal? goal;
    public readonly IGoalData? goalData;

    public GoalException(string message) : base(message) { }

    /// <summary>
    /// The goal must not be null, since its data and class are read before the base constructor
    /// runs. Its goalData may be null: the id in the prefix is then empty, as in "[id: ]".
    /// </summary>
    public GoalException(IGoal goal, string message) : base(Prefix(goal, goal.goalData?.id, message)) => this.goal = goal;

    public GoalException(IGoalData goalData, string message) : base(Prefix(goalData, goalData.id, message)) => this.goalData = goalData;

    /// <summary>
    /// Static, because a base call's arguments are worked out before the object can be used. A
    /// source whose class is named Goal, with id g1 and message "no target", gives "[Goal][id: g1]:
    /// no target".
    /// </summary>
    static string Prefix(object source, string? id, string message) => $"[{source.GetType().Name}][id: {id}]: {message}";
}

public class GoalNotFoundException(string message) : GoalException(message);

public class InvalidGoalDataException : GoalException
{
    public InvalidGoalDataException(IGoal goal, string message) : base(goal, message) { }
    public InvalidGoalDataException(IGoalData goalData, string message) : base(goalData, message) { }
}

[Unused]
public class MilestoneException : Exception
{
    public readonly IMilestone? milestone;

    public MilestoneException(string message) : base(message) { }
    public MilestoneException(IMilestone? milestone, string message) : base(message) => this.milestone = milestone;
    public MilestoneException(string message, Exception? cause) : base(message, cause) { }
}

[Unused]
public class MilestoneNotFoundException(string message) : MilestoneException(message);

public class RewardException : Exception
{
    public readonly IReward? reward;

    public RewardException(string message) : base(message) { }
    public RewardException(IReward? reward, string message) : base(message) => this.reward = reward;
    public RewardException(string message, Exception? cause) : base(message, cause) { }
}

[Unused]
public class RewardNotFoundException(string message) : RewardException(message);

public class InvalidRewardClaimException(string message) : RewardException(message);

public class TagException : Exception
{
    public readonly ITagData? tag;

    public TagException(string message) : base(message) { }
    public TagException(ITagData? tag, string message) : base(message) => this.tag = tag;
    public TagException(string message, Exception? cause) : base(message, cause) { }
}

public class TagNotFoundException(string message) : TagException(message);

public class TradeException : Exception
{
    public readonly ITrade? trade;

    public TradeException(string message) : base(message) { }
    public TradeException(ITrade? trade, string message) : base(message) => this.trade = trade;
    public TradeException(string message, Exception? cause) : base(message, cause) { }
}

[Unused]
public class TradeNotFoundException(string message) : TradeException(message);

public class UpgradeException : Exception
{
    /// <summary>
    /// No field holds the upgrade, so only the message can tell which one it was.
    /// </summary>
    public UpgradeException(string message) : base(message) { }
    public UpgradeException(string message, Exception? cause) : base(message, cause) { }
}

public class InvalidUpgradeRequirementException(string message) : UpgradeException(message);
