namespace Nerith;

/// <summary>A load has ended, and the stage is on the screen.</summary>
public class ChangeStageCompleteAction : BaseAction
{
    IContent _content;

    public virtual IContent content => _content;

    public virtual void Initialize(IContent content) => _content = content;
    public override void ResetAction() => _content = null!;
}
