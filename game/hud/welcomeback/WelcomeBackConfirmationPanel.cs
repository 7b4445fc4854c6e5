using Engine.Core;

namespace Nerith;

/// <summary>The takings of the time away, doubled.</summary>
public class WelcomeBackConfirmationPanel : NerithEntityPanel<ICurrency, WelcomeBackConfirmationView>
{
    [Data] WelcomeBackConfirmationView view;
    [Data] Transform dooberSpawnPoint;

    /// <param name="profits">Before the doubling.</param>
    public void Show(double profits)
    {
        view.Initialize(profits);
        Show(PanelBackButtonAction.Close);
    }

    protected override void OnHide()
    {
        base.OnHide();
        WelcomeBackPanel.LetCoinsFly(dooberSpawnPoint);
    }
}
