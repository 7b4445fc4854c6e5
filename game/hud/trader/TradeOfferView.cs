using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows one swap and lets the player take it or leave it.</summary>
public class TradeOfferView : NerithEntityView<ITrade>
{
    /// <summary>Seconds before the keys answer. Real time: the game's may stand still behind a panel.</summary>
    public float buttonDelay = 0.25f;

    [Data] TradeOfferPanel panel;
    [Data] PushButton acceptButton, rejectButton;
    [Data] TradeSide input, output;
    [Data] Label patterText;

    protected override void Initialise()
    {
        base.Initialise();
        acceptButton.onClickActions.Add(HandleAcceptButtonClick);
        rejectButton.onClickActions.Add(HandleRejectButtonClick);
    }

    public void Configure(ITrade trade)
    {
        _entity = trade;
        SetInteractable(false);
        CoroutineHelper.WaitForRealSeconds(buttonDelay, () => SetInteractable(true));
        input.Show(trade.inputCurrencyAmount);
        output.Show(trade.outputCurrencyAmount);
        var lines = QvTranslation.GetTranslationList("UI/TradeOfferPanel/Patter");
        patterText.Text = lines.Length == 0 ? "" : lines[RandomSource.Range(0, lines.Length)];
    }

    void SetInteractable(bool interactable)
    {
        if (this != null) acceptButton.Interactable = rejectButton.Interactable = interactable;
    }

    void HandleAcceptButtonClick()
    {
        if (_entity is not { } trade || !trade.IsValid()) return;
        // The trade may be priced anew once it is made.
        var received = trade.outputCurrencyAmount;
        trade.MakeTrade();
        PanelManager.Instance!.GetPanel<TradeCompletePanel>()?.Show(received, PanelBackButtonAction.Ignore);
        Cleanup();
    }

    void HandleRejectButtonClick()
    {
        if (_entity is not { } trade) return;
        trade.DeclineTrade();
        Cleanup();
    }

    protected override void CleanupEntities() => panel.Close();
}
