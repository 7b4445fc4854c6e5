using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

/// <summary>Shows the sign of the platform that the game runs on.</summary>
[Unused]
public class DeviceSpecificImageHandler : NerithBehaviour
{
    [Data] Image imageComponent;
    [Data] PushButton? pushButtonComponent;
    public Sprite? defaultSprite, androidSprite, iosSprite;

    protected override void Initialise()
    {
        imageComponent.Sprite = androidSprite;
        pushButtonComponent?.UpdateDefaultSprite();
    }
}
