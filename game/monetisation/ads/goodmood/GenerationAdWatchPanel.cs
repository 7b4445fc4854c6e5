using Engine.Core;

namespace Nerith;

/// <summary>Offers a newsreel that starts the good mood, or makes it last longer.</summary>
public class GenerationAdWatchPanel : NerithEntityPanel<IBoost, GenerationAdWatchView>
{
    [Data] GenerationAdWatchView? generationAdWatchView;

    protected override void OnShow()
    {
        base.OnShow();
        generationAdWatchView?.Configure();
    }
}
