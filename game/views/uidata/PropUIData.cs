/*
 * Pairs a prop's id with its sprite, either in a data record wrapped by an asset or, in the
 * derived asset, in two fields of its own that the overrides of Id and Sprite read.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

[Unused]
public class BasePropUIData : BaseUIData
{
    [Data] string propId = "";
    [Data] Sprite? sprite;

    public override string Id => propId;
    public Sprite? Sprite => sprite;
}

[Unused]
public class PropUIData : BasePropUIData;

[Unused]
public class BasePropUIDataAsset : BaseUIDataAsset<BasePropUIData>
{
    public virtual Sprite? Sprite => data.Sprite;
}

/// <summary>A prop that needs no record around its two fields.</summary>
[Unused]
public class PropUIDataAsset : BasePropUIDataAsset
{
    [Data] string id = "";
    [Data] Sprite? sprite;

    public override string Id => id;
    public override Sprite? Sprite => sprite;
}
