using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A currency's counter in the header. It runs up to what was earned, and drops at once to what is left after spending.</summary>
public class NerithCurrencyView : NerithEntityView<ICurrency>
{
    /// <summary>Real seconds that the counter takes to run up.</summary>
    public float runUpTime = 0.4f;

    [Data] Label _currencyText;
    [Data] Image currencyImage;

    double shown, runsFrom;
    float secondsLeft;

    protected override void FindEntities() => EntityListeners.On<CurrencyChangedAction>(OnCurrencyChanged, Entity);

    protected override void FillView()
    {
        Write(Entity.Get());
        if (UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(Entity.staticDataId, true) is { } look) currencyImage.Sprite = look.Icon;
    }

    protected override void CleanupView()
    {
        secondsLeft = 0;
        _currencyText.Text = "";
        currencyImage.Sprite = null;
    }

    public void OnAddButtonPressed() => PanelManager.Instance!.GetPanel<FooterPanel>()?.OpenStorePanel(_entity?.staticDataId);

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        runsFrom = shown;
        secondsLeft = action.difference > 0 ? runUpTime : 0;
        if (secondsLeft == 0) Write(Entity.Get());
    }

    protected override void HandleFrame()
    {
        if (secondsLeft <= 0) return;
        secondsLeft = Math.Max(0, secondsLeft - Clock.RealDelta);
        var balance = Entity.Get();
        var onTheWay = balance - (balance - runsFrom) * Math.Pow(secondsLeft / runUpTime, 3);
        Write(secondsLeft > 0 ? Math.Floor(onTheWay) : balance);
    }

    void Write(double amount)
    {
        shown = amount;
        Span<char> text = stackalloc char[40];
        if (NumberFormatter.TryFormat(amount, text, out var length, roundDown: true)) _currencyText.SetText(text[..length]);
    }
}
