namespace Engine.Core;

/// <summary>The values that tweens and clips can change on anything that is drawn.</summary>
public interface IVisual
{
    Colour Colour { get; set; }
    float Alpha { get; set; }
    /// <summary>A sprite, for those that show one.</summary>
    Asset? Picture { get; set; }
    /// <summary>Shown share from 0 to 1, for those that can be filled.</summary>
    float Fill { get; set; }
}

/// <summary>Marks what lies below as interface: clips, tweens and particles there run on unscaled time.</summary>
public interface ICanvas
{
}

/// <summary>A group whose alpha and colourfulness cover all below it.</summary>
public interface IAlphaGroup
{
    float Alpha { get; set; }
    /// <summary>0 is grey.</summary>
    float Saturation { get; set; }
}
