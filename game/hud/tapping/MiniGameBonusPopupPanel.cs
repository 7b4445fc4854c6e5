namespace Nerith;

/// <summary>Tells how far the tapping has come.</summary>
public class MiniGameBonusPopupPanel : Panel
{
    public MiniGameModel model;

    public override void Hide()
    {
        model.timer = MiniGameModel.endFlowTimerMax;
        base.Hide();
    }
}
