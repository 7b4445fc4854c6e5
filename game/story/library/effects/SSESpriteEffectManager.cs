using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>The render effects of a picture on the stage. They work on its first sprite.</summary>
public class SSESpriteEffectManager : SSEEffectManagerBase
{
    public Material? glitchMaterial, defaultMaterial;

    SpriteRenderer[] cachedSpriteRenderers = [];

    public void ConfigureSSERenderEffects(bool setGlitchShader)
    {
        cachedSpriteRenderers = [.. InChildren<SpriteRenderer>().Take(1)];
        Renew(setGlitchShader, glitchMaterial);
        foreach (var renderer in cachedSpriteRenderers) renderer.SharedMaterial = OwnMaterial ?? defaultMaterial;
    }

    public override void SetColourTint(Colour colour)
    {
        foreach (var renderer in cachedSpriteRenderers) renderer.Colour = colour;
    }
}
