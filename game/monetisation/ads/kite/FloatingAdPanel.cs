using Engine.Core;

namespace Nerith;

/// <summary>Asks whether the kite's reward is taken as it is, or multiplied by a newsreel. It pays nothing itself.</summary>
public class FloatingAdPanel : NerithEntityPanel<ICurrency, FloatingAdView>
{
    [NotData] public bool watchedAd;

    [Data] FloatingAdView view;

    Action<bool>? onRewardClaimed;

    /// <param name="onClaimed">Runs once, when the panel has gone, with whether a newsreel was watched.</param>
    public void Show(CurrencyAmount amount, int multiplier, Action<bool> onClaimed)
    {
        onRewardClaimed = onClaimed;
        watchedAd = false;
        view.Configure(amount, multiplier);
        Show(PanelBackButtonAction.Close);
    }

    public override void HideComplete()
    {
        base.HideComplete();
        Claim();
    }

    /// <summary>Takes what is shown, also while the panel is still open.</summary>
    public void Claim()
    {
        var claimed = onRewardClaimed;
        onRewardClaimed = null;
        claimed?.Invoke(watchedAd);
    }
}
