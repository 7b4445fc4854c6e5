namespace Nerith.Vantor.Implementation;

/// <summary>The program is newer than when it last ran. For listeners of either moment at which this is told.</summary>
public class ApplicationVersionChangedAction : BaseAction
{
    public Version previousVersion { get; set; }
    public Version currentVersion { get; set; }

    public override void ResetAction() => previousVersion = currentVersion = null!;
}

public class ApplicationVersionChangedOnAsyncLoadCompleteAction : ApplicationVersionChangedAction
{
    public ApplicationVersionChangedOnAsyncLoadCompleteAction() =>
        _typesToDispatchAs = [typeof(ApplicationVersionChangedOnAsyncLoadCompleteAction), typeof(ApplicationVersionChangedAction)];
}

public class ApplicationVersionChangedOnContentInitializedAction : ApplicationVersionChangedAction
{
    public ApplicationVersionChangedOnContentInitializedAction() =>
        _typesToDispatchAs = [typeof(ApplicationVersionChangedOnContentInitializedAction), typeof(ApplicationVersionChangedAction)];
}
