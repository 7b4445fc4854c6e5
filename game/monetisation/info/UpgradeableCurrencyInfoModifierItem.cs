/*
 * One row in a card's list of bonuses: ShowModifier fills in the icon, the amount, such as "x3"
 * for 3, and the caption, and then switches the row on.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A bonus of a card.</summary>
public class UpgradeableCurrencyInfoModifierItem : Component
{
    const string modifierFormat = "x{0}";

    [Data] Image modifierImage;
    [Data] Label modifierText;
    [Data] Label? captionText;

    public void ShowModifier(Sprite? sprite, int amount, string caption = "")
    {
        modifierImage.Show(sprite);
        modifierText.Text = string.Format(modifierFormat, amount);
        // Without a caption the label is emptied.
        captionText?.Text = caption;
        Show(true);
    }

    public void Show(bool show) => Object.SetActive(show);
    public void Hide() => Show(false);
}
