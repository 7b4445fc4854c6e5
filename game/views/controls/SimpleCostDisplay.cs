using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A price on a key, which shows whether the player can pay it.</summary>
public class SimpleCostDisplay : Component
{
    [Data] PushButton? button;
    [Data] Image? currencyIcon, buttonImage;
    [Data] Label? costText;
    [Data] protected Sprite? canAffordSprite, cantAffordSprite;
    [Data] Colour canAffordColour = Colour.Black, cantAffordColour = new(1, 0, 0);
    [Data] Colour buttonCanAffordColour = Colour.White, buttonCantAffordColour = Colour.White, unInteractableColour = Colour.White;
    /// <summary>A price that can't be paid switches the key off.</summary>
    [Data] bool setButtonInteractivity;

    bool canPurchase;
    Sprite? shownSprite;

    public PushButton? Button => button;
    bool IsOff => button is { Interactable: false };

    protected override void HandleWake() => button?.OnInteractableChanged += OnButtonInteractableChanged;
    protected override void HandleDestroy() => button?.OnInteractableChanged -= OnButtonInteractableChanged;

    public virtual void SetCost(CurrencyAmount cost, bool canPurchase) => Show(NumberFormatter.FormatDouble(cost.currencyAmount),
        UIDatabaseContainer.Instance?.GetCurrencyUIDataAsset(cost.currencyId)?.Icon, canPurchase);

    public void SetIAPCost(string cost, bool canPurchase) => Show(cost, icon: null, canPurchase);

    void Show(string cost, Sprite? icon, bool canPurchase)
    {
        costText?.Text = cost;
        costText?.Colour = canPurchase ? canAffordColour : cantAffordColour;
        currencyIcon?.Object.SetActive(icon != null);
        currencyIcon?.Sprite = icon;
        SetButtonValues(canPurchase);
    }

    public void SetButtonValues(bool canPurchase)
    {
        this.canPurchase = canPurchase;
        if (setButtonInteractivity) button?.Interactable = canPurchase;
        SetButtonImage();
        SetButtonRecolour();
    }

    void SetButtonImage()
    {
        if (IsOff || (canPurchase ? canAffordSprite : cantAffordSprite) is not { } sprite) return;
        // A price may be set in every frame, and must not lift a key that is held down.
        if (sprite == shownSprite) return;
        shownSprite = sprite;
        buttonImage?.Sprite = sprite;
        // Otherwise the key would go back to its former picture after a press.
        button?.UpdateDefaultSprite();
    }

    void SetButtonRecolour() => buttonImage?.Colour = IsOff ? unInteractableColour : canPurchase ? buttonCanAffordColour : buttonCantAffordColour;
    void OnButtonInteractableChanged(bool interactable) => SetButtonRecolour();
}
