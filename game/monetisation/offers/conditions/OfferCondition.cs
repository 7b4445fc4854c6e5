/*
 * Gives the conditions their shared life cycle. Inject must come first, as it fetches the data and
 * the action service; SubscribeListeners then calls the subclass's Listen, whose handlers pass
 * their verdict to MeetIf. A true verdict raises the event and ends the listening, a false one
 * leaves it running.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

public abstract class OfferCondition<T>(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IOfferCondition
    where T : class, IOfferConditionData
{
    protected T _data;
    IActionService _actionService;
    /// <summary>Null while the condition doesn't listen.</summary>
    ActionListeners? listeners;

    public event Action? OnOfferConditionMetAction;

    public override void Inject(IResolver resolver)
    {
        _data = resolver.Resolve<T>(staticDataId)!;
        _actionService = resolver.Resolve<IActionService>();
    }

    /// <summary>
    /// Listening stops before the data is dropped, because the handlers read it.
    /// </summary>
    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        UnsubscribeListener();
        _data = null!;
        _actionService = null!;
        OnOfferConditionMetAction = null;
    }

    public void SubscribeListeners()
    {
        // The field is set before Listen runs. A condition that is met within Listen clears it
        // again, and that must not be overwritten afterwards.
        if (listeners is null) Listen(listeners = new(_actionService));
    }

    protected abstract void Listen(ActionListeners actions);

    /// <summary>
    /// Subclasses that also wait on a timer extend this to stop it.
    /// </summary>
    protected virtual void UnsubscribeListener()
    {
        listeners?.Stop();
        listeners = null;
    }

    protected void MeetIf(bool isMet)
    {
        if (!isMet) return;
        OnOfferConditionMetAction.Raise();
        UnsubscribeListener();
    }

    /// <param name="name">What the log calls the id, should it be blank.</param>
    protected bool IsSame(string wanted, string? id, string name)
    {
        if (!string.IsNullOrWhiteSpace(id)) return id == wanted;
        NerithLog.LogError($"{name} is null or empty when checking {instanceId}");
        return false;
    }

    /// <param name="number">Counts from 1.</param>
    protected static bool HasReached(int number, int index)
    {
        // Turns an index from 0 into a number from 1: number 3 is reached at index 2 or higher.
        if (index < 0) NerithLog.LogError("Index cannot be less than 0.");
        return index >= 0 && index + 1 >= number;
    }
}
