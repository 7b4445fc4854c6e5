using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A moment of sleep, and then what the rooms earned meanwhile.</summary>
public class TimeSkipCompletedPanel : Panel
{
    /// <summary>Lies over the rest until it is clicked, or the sleep is over.</summary>
    [Data] SceneObject skippingPanel;
    [Data] float sleepSeconds = 1.8f;
    [Data] Label returnsText;
    [Data] Image[] gameCurrencyIcons = [];
    [Data] EffectItem? wakingSound;

    public void ShowTimeSkip(double returns)
    {
        FinishClosing();
        returnsText.Text = CardTexts.Number(returns);
        skippingPanel.SetActive(true);
        gameCurrencyIcons.ShowCurrency(NerithIdManager.GameCurrencyId);
        PanelManager.Instance!.ShowPanel<TimeSkipCompletedPanel>(clearActive: true);
    }

    protected override void OnShow()
    {
        base.OnShow();
        StartRoutine(WakeLater());

        IEnumerator WakeLater()
        {
            yield return Wait.RealSeconds(sleepSeconds);
            ConfirmSkippingPanel();
        }
    }

    public void ConfirmSkippingPanel()
    {
        if (!skippingPanel.Active) return;
        skippingPanel.SetActive(false);
        PanelManager.Instance!.StartEffect(wakingSound);
    }
}
