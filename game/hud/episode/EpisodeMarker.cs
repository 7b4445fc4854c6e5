using Engine.Core;

namespace Nerith;

/// <summary>Stands for one job on the chapter's bar.</summary>
public class EpisodeMarker : Component
{
    [Data] SceneObject incompleteIcon, incompleteCustsceneIcon, completeIcon;

    public void SetStatus(bool complete, bool hasCutscene)
    {
        incompleteIcon.SetActive(!complete);
        completeIcon.SetActive(complete);
        incompleteCustsceneIcon.SetActive(hasCutscene);
    }
}
