namespace Nerith;

/// <summary>Asks before the game ends.</summary>
public class QuitPanel : Panel
{
    public PushButton? confirmButton;

    protected override void Initialise()
    {
        base.Initialise();
        confirmButton?.onClickActions.Add(Utils.QuitApplication);
    }

    protected override void Deinitialise()
    {
        confirmButton?.onClickActions.Remove(Utils.QuitApplication);
        base.Deinitialise();
    }
}
