using Vantor.Implementation;

namespace Nerith;

/// <summary>Empties the home screen while the content that it shows is still there.</summary>
public class CleanupNerithContentViewLoadPhase : LoadPhase
{
    NerithContentView? nerithContentView;

    public void Initialize(NerithContentView view) => nerithContentView = view;
    public override void Cleanup() => nerithContentView = null;
    protected override void Run() => nerithContentView?.Cleanup();
}
