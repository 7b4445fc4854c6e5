/*
 * Changes the records of the user, of contents and of live events, one kind of change per action.
 * Services come through Inject and arguments through Initialize, where an action takes any; Apply
 * then does the work. ResetAction clears what belonged to one use and keeps the injected services,
 * so an action with an Initialize needs it called again before the next Apply.
 */
namespace Vantor.Implementation;

public class SetContentStateAction : BaseAction, IStateAction
{
    IUserSavedData _userSavedData;

    public virtual IUserSavedData userSavedData => _userSavedData;
    /// <summary>The instance id of the content being played from now on.</summary>
    public virtual string contentId { get; private set; }

    public virtual void Inject(IResolver resolver) => _userSavedData = resolver.Resolve<IUserSavedData>();
    public virtual void Initialize(string contentId) => this.contentId = contentId;
    public virtual void Apply() => _userSavedData.contentInstanceId = contentId;
    public override void ResetAction() => contentId = null!;
}

public class ClearContentIdStateAction : BaseAction, IStateAction
{
    IUserSavedData _userSavedData;

    public virtual IUserSavedData userSavedData => _userSavedData;
    public virtual string? unloadedContentId { get; private set; }

    public virtual void Inject(IResolver resolver) => _userSavedData = resolver.Resolve<IUserSavedData>();

    /// <summary>
    /// The id is copied before it is overwritten, so whoever receives the action can still read
    /// from unloadedContentId which content was left. ResetAction drops it.
    /// </summary>
    public virtual void Apply()
    {
        unloadedContentId = _userSavedData.contentInstanceId;
        _userSavedData.contentInstanceId = "";
    }

    public override void ResetAction() => unloadedContentId = null;
}

public class NewUserStateAction : BaseAction, IStateAction
{
    IUserSavedData _userSavedData;

    public virtual IUserSavedData userSavedData => _userSavedData;

    public virtual void Inject(IResolver resolver) => _userSavedData = resolver.Resolve<IUserSavedData>();
    public virtual void Apply() => _userSavedData.isNew = false;
}

/// <summary>Offline progress is counted from this time on.</summary>
public class LogLastActiveTimeStateAction : BaseAction, IStateAction
{
    ITimerService _timerService;
    IUserSavedData _userSaveData;

    public virtual void Inject(IResolver resolver)
    {
        _timerService = resolver.Resolve<ITimerService>();
        _userSaveData = resolver.Resolve<IUserSavedData>();
    }

    /// <summary>
    /// The time is taken from the timer service when the action is applied, not when it is created.
    /// </summary>
    public virtual void Apply() => _userSaveData.SetLastActivityTime(_timerService.gameTimestamp);
}

/// <summary>Gives a content that is played for the first time its currencies and its first stage.</summary>
public class NewContentStateAction : BaseAction, IStateAction
{
    ICurrencyService _currencyService;
    IActionService _actionService;
    /// <summary>
    /// Outlives ResetAction, which clears only the content: the handlers wait for something that
    /// happens after this action is done.
    /// </summary>
    ActionListeners? _listeners;

    public virtual IContent content { get; private set; }
    public virtual IActionService actionService => _actionService;

    public virtual void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public virtual void Initialize(IContent content) => this.content = content;

    /// <summary>
    /// Runs once the first stage is loaded, since Content.Initialize calls BeginStage before
    /// dispatching this.
    /// </summary>
    public virtual void Apply()
    {
        var amounts = content.contentData.initialCurrencyAmounts;
        var context = new AnalyticsContext();
        // Added to whatever balance there is, whereas NewStageStateAction sets the balance.
        foreach (var amount in amounts) _currencyService.AddCurrencyAmount(amount.currencyId, amount.currencyAmount, context);
        // A second pass, so that all amounts are booked before the first currency becomes
        // available. An id without a currency is passed over.
        foreach (var amount in amounts) _currencyService.GetCurrency(amount.currencyId)?.SetAvailability(true);

        // From here on Content.Initialize no longer dispatches this action, so the initial
        // currencies aren't granted on the next start.
        content.contentSavedData.hasStarted = true;
        // Until now the id came from the loaded stage or the head of the list. Once saved, it
        // binds the content to that stage: Content.BeginStage throws if it can't be loaded.
        content.contentSavedData.currentStageId = content.currentStageId!;

        if (content is IEventContent)
        {
            // Ends the wait of an earlier event, if one is still open, so that two sets of
            // handlers don't react to the same load.
            _listeners?.Stop();
            _listeners = new ActionListeners(_actionService)
                .On<SequenceCollectionLoadedAction>(OnSequenceCollectionLoaded)
                // The event had no stories: the next ones belong to another content, and must stay told.
                .On<PreClearContentAction>(_ => _listeners?.Stop());
        }
    }

    /// <summary>An event that comes again tells its stories again.</summary>
    void OnSequenceCollectionLoaded(SequenceCollectionLoadedAction action)
    {
        // Stopping here limits the reset to the first collection loaded after the start;
        // collections loaded later keep their records.
        _listeners?.Stop();
        action.plotPointSequenceCollectionData.savedData?.Reset();
    }

    public override void ResetAction() => content = null!;
}

/// <summary>Puts one entity's record back to its beginning.</summary>
public class ResetEntitySavedDataStateAction : BaseAction, IStateAction
{
    public virtual ISavedData savedData { get; private set; }

    public virtual void Inject(IResolver resolver) { }
    public virtual void Initialize(ISavedData savedData) => this.savedData = savedData;
    /// <summary>
    /// What goes back to the beginning is decided by the record's own Reset; for a StageSavedData
    /// that is the started flag, the right to ascend and the claimed goals.
    /// </summary>
    public virtual void Apply() => savedData.Reset();
    public override void ResetAction() => savedData = null!;
}

/// <summary>Deletes what is left of finished live events, except the one being played.</summary>
public class ClearEventsSavedDataStateAction : BaseAction, IStateAction
{
    IEntityResolver _entityResolver;
    SerializationService _serializationService;
    IUserSavedData _userSavedData;

    public virtual void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _serializationService = resolver.Resolve<SerializationService>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    /// <summary>
    /// Both conditions must hold. A finished event whose content id equals the user's
    /// contentInstanceId is kept, because it is still being played; an unfinished one is kept in
    /// any case.
    /// </summary>
    public virtual void Apply()
    {
        foreach (var settings in _entityResolver.ResolveAll<IEventSettings>())
            if (settings.eventSettingsSavedData.isComplete && settings.eventSettingsData.uniqueEventContentId != _userSavedData.contentInstanceId)
                _serializationService.DeleteContentSpecificSavedData(settings.eventSettingsData.uniqueEventContentId);
    }
}
