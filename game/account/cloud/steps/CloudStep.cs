/*
 * Runs one request at a time through a fixed path: StartResponse calls Begin, Begin makes a fresh
 * holder and calls Run, and the subclass ends with Finish, which tells the listeners of Complete.
 * Initialize has to come first, since a missing holder marks the step as cleaned up and Begin then
 * returns without a report.
 */
namespace Nerith;

/// <summary>The base of all steps: a new result for each run, nothing done while saves are off, and no word after the clean-up.</summary>
public abstract class CloudStep<T> : CloudBehaviour, IResponseProvided<T> where T : struct, Enum
{
    readonly ResponseNotifier<T> _responseNotifier;
    readonly T disabledError;
    CloudResultValue<T>? _resultValue;

    protected CloudStep(CloudContext context, T disabledError) : base(context)
    {
        _responseNotifier = new(Begin);
        this.disabledError = disabledError;
    }

    public Action<T>? Complete { get => _responseNotifier.Complete; set => _responseNotifier.Complete = value; }

    protected bool IsCleanedUp => _resultValue is null;

    public override void Initialize() => _resultValue = CloudExtensions.Hold<T>(default);

    public override void Cleanup()
    {
        _resultValue = null;
        base.Cleanup();
    }

    public void StartResponse() => _responseNotifier.Start();

    void Begin()
    {
        if (IsCleanedUp) return;
        _resultValue = CloudExtensions.Hold<T>(default);
        if (Context.Disabler.SavesDisabledForSession) Finish(disabledError);
        else Run();
    }

    protected abstract void Run();

    protected void SetResult(T result) => _resultValue?.SetResult(result);

    protected void Finish(T result)
    {
        if (_resultValue is null) return;
        _resultValue.SetResult(result);
        // Listeners get the held value, not the argument: after an earlier failure in the same
        // run, Finish(Success) still reports that failure.
        Complete?.Invoke(_resultValue);
    }
}
