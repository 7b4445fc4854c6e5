using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Fades shared materials, and with them all that is drawn with these. A new fade ends the one before it at once.</summary>
public abstract class MaterialFadeController : BaseFadeController
{
    [Data] protected Material?[] fadeMaterials = [];

    readonly Dictionary<int, Tween> materialSequences = [];

    public override void DoFadeIn() => Fade(TweenFadeInMaterial, WhereFadingIn);
    public override void DoFadeOut() => Fade(TweenFadeOutMaterial, "");

    /// <summary>Ends the report on a material that is missing while things fade in.</summary>
    protected virtual string WhereFadingIn => "";

    public override void ResetFadeController() => Set(SetFadedOut);
    protected override void DoShowAtOnce() => Set(SetFadedIn);

    void Set(Action<Material> look)
    {
        for (var i = 0; i < fadeMaterials.Length; i++)
            if (fadeMaterials[i] is { } material)
            {
                ClearSlot(i);
                look(material);
            }
    }

    public bool ValidateFadeMaterials() => Array.TrueForAll(fadeMaterials, material => material != null);

    void Fade(Func<Material, Action<bool>, Tween> start, string where)
    {
        for (var i = 0; i < fadeMaterials.Length; i++)
        {
            var slot = i;
            if (fadeMaterials[slot] is not { } material)
            {
                NerithLog.LogError($"Material missing at index {slot} for {Name}{where}");
                continue;
            }
            ClearSlot(slot);
            materialSequences[slot] = start(material, _ => materialSequences.Remove(slot));
        }
    }

    void ClearSlot(int index)
    {
        if (materialSequences.Remove(index, out var running)) running.Complete();
    }
}
