using Vantor.Implementation;

namespace Nerith.Vantor.Implementation;

/// <summary>Pays one kind of an ended event's prizes. The schedule has tested that they are due.</summary>
public abstract class EventClaimStateAction : GrantRewardStateAction
{
    protected IEventSchedulerQvNetService _eventSchedulerService;

    protected EventClaimStateAction() => _typesToDispatchAs = [GetType(), typeof(GrantRewardStateAction)];

    public IEventSettings eventSettings { get; private set; }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
    }

    public virtual void Initialize(IEventSettings eventSettings) => this.eventSettings = eventSettings;

    public override void ResetAction()
    {
        base.ResetAction();
        eventSettings = null!;
    }
}
