using Engine.Motion;

namespace Nerith;

/// <summary>Names for each clip of a controller the one that is to play in its place.</summary>
public class AnimationClipOverrides(AnimatorController controller)
    : List<(Clip Base, Clip? Override)>(controller.Clips.Select(clip => (clip, controller[clip.Name] == clip ? null : controller[clip.Name])))
{
    /// <summary>The clip by the name of the base clip. Writing to a name that is not there changes nothing.</summary>
    public Clip? this[string name]
    {
        get => Find(pair => pair.Base.Name == name).Override;
        set
        {
            if (FindIndex(pair => pair.Base.Name == name) is >= 0 and var index) this[index] = (this[index].Base, value);
        }
    }

    public void ApplyTo(AnimatorController target)
    {
        foreach (var (clip, replacement) in this) target[clip.Name] = replacement;
    }
}
