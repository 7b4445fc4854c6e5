/*
 * Draws the tile of one nap and decides what a click on it does. TimeSkipStorePurchasePanel calls
 * Configure when the automation state or a nap balance changes, and the flag stored there governs
 * the look of the tile as well as OnClicked. During the lesson a click is led to the second tile
 * of the section, whichever tile received it.
 */
using Engine.Core;
using Nerith.Implementation;

namespace Nerith;

/// <summary>A nap: to be taken when the player has one, else to be bought.</summary>
public class TimeSkipStorePurchaseView : StoreItemButton<ICurrencyStorePurchase, UseTimeSkipConfirmationPanel>
{
    [Data] NapDisplay napDisplay;
    [Data] PushButton useTimeSkipPushButton;
    /// <summary>Covers the tile while no room is entrusted.</summary>
    [Data] SceneObject locked;
    [Data] string ftuTimeskipCutsceneId = ContentIds.NapLesson;

    bool hasAutomatedGenerator;

    protected override void Initialise()
    {
        base.Initialise();
        useTimeSkipPushButton.onClickActions.Add(OnClicked);
    }

    protected override void OnInitializeView()
    {
        useTimeSkipPushButton.AppendDetailsToObjectName("_" + Entity.staticDataId);
        // Starts out locked; the section calls Configure again once it knows whether a room is
        // entrusted.
        Configure(false);
    }

    public double GetAvailableAmount(string? currencyId) => _currencyService.GetCurrencyAmount(currencyId);

    public void Configure(bool hasAutomatedGenerator)
    {
        // The pattern fails on a missing entity as well as on missing purchase data. The tile then
        // keeps its former look and flag.
        if (_entity?.currencyStorePurchaseData is not { Reward.currencyId: var napId })
        {
            NerithLog.LogError(_entity is null
                ? "Configure being called before _entity is set. TimeSkipStorePurchaseView may not be available due to this"
                : "currencyStorePurchaseData is null on TimeSkipStorePurchaseViews ICurrencyStorePurchase entity");
            return;
        }
        this.hasAutomatedGenerator = hasAutomatedGenerator;
        if (_currencyService.GetCurrency(napId) is ITimeSkipCurrency nap)
        {
            napDisplay.Show(nap);
            // The cover may carry a display of its own, which needs the same nap for its picture
            // and count.
            locked.Get<NapDisplay>()?.Show(nap);
        }
        var isOwned = GetAvailableAmount(napId) >= 1;
        // With no entrusted room both buttons are hidden. With one, a balance of 0 shows the price
        // and a balance of 1 or more shows the use button.
        useTimeSkipPushButton.Object.SetActive(hasAutomatedGenerator && isOwned);
        costDisplay?.Object.SetActive(hasAutomatedGenerator && !isOwned);
        RefreshCostDisplay();
        SetButtonInteractable(hasAutomatedGenerator);
        locked.SetActive(!hasAutomatedGenerator);
    }

    protected override void OnClicked()
    {
        var panels = PanelManager.Instance!;
        // The list pattern needs at least two tiles and an unlocked second one. If either is
        // lacking, the click is handled like one outside the lesson.
        if (panels.GetPanel<StorySequencePanel>() is { IsShowingSequence: true } story && story.LastScriptName == ftuTimeskipCutsceneId
            && panels.GetPanel<StorePanel>()?.TimeSkips.entityViews is [_, { hasAutomatedGenerator: true } given, ..])
        {
            given.ShowStoreItemPanel();
            // The key that the hand points at leads on by itself.
            if (story.ButtonEvent != cardButton?.onClickActions) story.HandleNextFrameClicked();
        }
        else if (hasAutomatedGenerator) base.OnClicked();
    }
}
