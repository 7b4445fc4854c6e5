/*
 * Fills the section with its tiles and then fits the grid to the shape of the screen.
 */
using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The packs of Drops.</summary>
public class ZerriumStorePurchasePanel : StoreSection<IIapStorePurchase, ZerriumStorePurchaseView>
{
    [Data] string groupTag = "";
    [Data] GridLayoutResizer gridLayoutResizer;

    protected override string Tag => groupTag;

    public override IEnumerator CreateEntityViews(IIapStorePurchase[] entities, Action<float>? onProgress)
    {
        yield return base.CreateEntityViews(entities, onProgress);
        // Height over width, held between 1 and 1.8: 1920x1080 gives 0.56 and becomes 1, 1000x1500
        // stays 1.5.
        gridLayoutResizer.AspectRatio = Math.Clamp((float)Screen.Height / Screen.Width, 1, 1.8f);
    }
}
