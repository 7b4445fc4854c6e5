using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets one sprite light up once; it never fades out.</summary>
public class CurrencySpriteFadeController : BaseFadeController
{
    [Data] SpriteRenderer spriteRenderer;

    public override void DoFadeIn() => TweenFlashWhiteMaterial(spriteRenderer.Material!);
    public override void DoFadeOut() { }
    public override void ResetFadeController() { }
}
