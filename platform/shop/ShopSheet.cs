using Engine.Controls;
using Engine.Core;

namespace Platform;

/// <summary>The shop's own question, in front of the whole game: buy or cancel.</summary>
[Order(-100)]
public sealed class ShopSheet : Component
{
    [Data] Image picture;
    [Data] LocalisedText productName;
    [Data] Label price;

    Action<bool>? answer;

    internal void Ask(ShopListing.Entry product, ProductPrice cost, Action<bool> onAnswer)
    {
        answer = onAnswer;
        picture.Sprite = product.picture;
        picture.Object.SetActive(product.picture != null);
        productName.Term = product.nameTerm;
        price.Text = cost.Text;
        Object.SetActive(true);
        Pointer.TellOfNew(Object);
    }

    public void Buy() => Answer(true);
    public void Cancel() => Answer(false);

    protected override void HandleFrame()
    {
        // The key must not reach the panel behind.
        if (Input.TakeCancel()) Cancel();
    }

    void Answer(bool buys)
    {
        var waiting = answer;
        answer = null;
        Object.SetActive(false);
        waiting?.Invoke(buys);
    }
}
