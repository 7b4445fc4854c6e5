using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The Post Bag's place in the store. It takes no room until the bag is unlocked.</summary>
public class NerithTimedRewardPanel : NerithEntityGroup<ITimerTrunk, NerithTimedRewardView>
{
    [Data] PushButton claimButton;
    [Data] LayoutElement timedCratePanelLayoutElement;
    /// <summary>Lies over the key.</summary>
    [Data] SceneObject timedCrateOnlineReminder;

    public PushButton ClaimButton => claimButton;

    public void ShowTimedReward(bool connected, bool unlocked)
    {
        timedCratePanelLayoutElement.Ignore = !unlocked;
        timedCrateOnlineReminder.SetActive(unlocked && !connected);
    }
}
