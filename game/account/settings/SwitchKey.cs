using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A key that tells whether something is on: by its colour, by a sign and in a word.</summary>
public class SwitchKey : PushButton
{
    [Data] Sprite onSprite, onPressedSprite, offSprite, offPressedSprite;
    [Data] Image sign;
    [Data] LocalisedText word;

    public void Show(bool on, Sprite signSprite)
    {
        (defaultSprite, pressedSprite) = on ? (onSprite, onPressedSprite) : (offSprite, offPressedSprite);
        sign.Sprite = signSprite;
        word.Term = on ? "UI/SettingsPanel/On" : "UI/SettingsPanel/Off";
        UpdateSpriteState();
    }
}
