using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A picture that is found by an id.</summary>
public class SpriteData : BaseUIData
{
    [Data] string spriteId = "";
    [Data] Sprite? sprite;

    public override string Id => spriteId;
    public virtual Sprite? Sprite => sprite;
}

public class SpriteDataAsset : BaseUIDataAsset<SpriteData>
{
    public Sprite? Sprite => data.Sprite;
}
