/*
 * Carries news of currencies, collectors, generators, rewards and purchases to listeners. For
 * collectors and generators the abstract bases hold the data and the reset, while the concrete
 * classes only name the types they are dispatched as: their own and the shared base. A listener to
 * the shared base type thus hears of both kinds. Resets of entity actions call their base first,
 * so that the entity goes together with the values.
 */
namespace Vantor.Framework;

public class CurrencyChangedAction : CurrencyAction
{
    /// <summary>
    /// Replaces the list that BaseAction built from the runtime class. A subclass would inherit
    /// this list without its own type in it, so it needs to set its own.
    /// </summary>
    public CurrencyChangedAction() => _typesToDispatchAs = [typeof(CurrencyChangedAction), typeof(CurrencyAction)];

    public double oldValue { get; set; }
    public double newValue { get; set; }
    public double difference { get; set; }
    /// <summary>Why it changed; null for what is not reported, such as collections.</summary>
    public AnalyticsContext? context { get; set; }

    public override void ResetAction()
    {
        // Clears the entity that the currency property reads; without this call a pooled action
        // would hold on to the last currency.
        base.ResetAction();
        oldValue = newValue = difference = 0;
        context = null;
    }
}

public class CurrencyObtainedAction : CurrencyAction
{
    public CurrencyObtainedAction() => _typesToDispatchAs = [typeof(CurrencyObtainedAction), typeof(CurrencyAction)];

    public bool obtained { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        obtained = false;
    }
}

public class CurrencyAvailableAction : CurrencyAction
{
    public CurrencyAvailableAction() => _typesToDispatchAs = [typeof(CurrencyAvailableAction), typeof(CurrencyAction)];

    public bool available { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        available = false;
    }
}

public abstract class BaseCollectorStateChangedAction : BaseCollectorAction
{
    /// <summary>
    /// Null after a reset in spite of its type, so the dispatcher has to set it anew each time.
    /// </summary>
    public IGeneratorState previousState { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        previousState = null!;
    }
}

public abstract class BaseCollectorInitializedAction : BaseCollectorAction;

public abstract class BaseCollectorPayoutChangedAction : BaseCollectorAction
{
    /// <summary>
    /// Both values return to 0 on reset, so one that the dispatcher leaves out reads as 0 and not
    /// as the value from the last dispatch.
    /// </summary>
    public double previousPayout { get; set; }
    public double currentPayout { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        previousPayout = currentPayout = 0;
    }
}

public abstract class BaseCollectorSpeedChangedAction : BaseCollectorAction
{
    public double previousSpeed { get; set; }
    public double currentSpeed { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        previousSpeed = currentSpeed = 0;
    }
}

public class CollectorStateChangedAction : BaseCollectorStateChangedAction
{
    /// <summary>
    /// The list ends at the state-changed base: BaseCollectorAction and EntityAction are base
    /// classes too, but are not in it.
    /// </summary>
    public CollectorStateChangedAction() => _typesToDispatchAs = [typeof(CollectorStateChangedAction), typeof(BaseCollectorStateChangedAction)];
}

public class CollectorInitializedAction : BaseCollectorInitializedAction
{
    public CollectorInitializedAction() => _typesToDispatchAs = [typeof(CollectorInitializedAction), typeof(BaseCollectorInitializedAction)];
}

public class CollectorPayoutChangedAction : BaseCollectorPayoutChangedAction
{
    public CollectorPayoutChangedAction() => _typesToDispatchAs = [typeof(CollectorPayoutChangedAction), typeof(BaseCollectorPayoutChangedAction)];
}

public class CollectorSpeedChangedAction : BaseCollectorSpeedChangedAction
{
    public CollectorSpeedChangedAction() => _typesToDispatchAs = [typeof(CollectorSpeedChangedAction), typeof(BaseCollectorSpeedChangedAction)];
}

/// <summary>
/// Shares its base type with CollectorStateChangedAction, so a listener to that base tells the two
/// apart by the action's class or its entity.
/// </summary>
public class GeneratorStateChangedAction : BaseCollectorStateChangedAction
{
    public GeneratorStateChangedAction() => _typesToDispatchAs = [typeof(GeneratorStateChangedAction), typeof(BaseCollectorStateChangedAction)];
}

public class GeneratorInitializedAction : BaseCollectorInitializedAction
{
    public GeneratorInitializedAction() => _typesToDispatchAs = [typeof(GeneratorInitializedAction), typeof(BaseCollectorInitializedAction)];
}

public class GeneratorPayoutChangedAction : BaseCollectorPayoutChangedAction
{
    public GeneratorPayoutChangedAction() => _typesToDispatchAs = [typeof(GeneratorPayoutChangedAction), typeof(BaseCollectorPayoutChangedAction)];
}

public class GeneratorSpeedChangedAction : BaseCollectorSpeedChangedAction
{
    public GeneratorSpeedChangedAction() => _typesToDispatchAs = [typeof(GeneratorSpeedChangedAction), typeof(BaseCollectorSpeedChangedAction)];
}

/// <summary>
/// Sets no list of its own, so it is dispatched as RewardGrantedAction only and not as
/// RewardAction, unlike the currency actions above.
/// </summary>
public class RewardGrantedAction : RewardAction
{
    public CurrencyAmount[] currencyRewarded { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        currencyRewarded = null!;
    }
}

/// <summary>Base of an exchange of currencies; never dispatched itself.</summary>
public class ExchangeAction : GoalAction
{
    public CurrencyAmount inputAmount { get; set; }
    public CurrencyAmount outputAmount { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        inputAmount = outputAmount = default;
    }
}

public class IapItemPurchasedAction : BaseAction
{
    public string ID { get; set; } = "";
    public bool PurchasableOncePerContentInstance { get; set; }

    /// <summary>
    /// No base call is needed: the reset in BaseAction is empty and there is no entity to clear.
    /// </summary>
    public override void ResetAction()
    {
        ID = "";
        PurchasableOncePerContentInstance = false;
    }
}
