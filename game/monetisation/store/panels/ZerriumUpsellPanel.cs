namespace Nerith;

/// <summary>Tells that there are too few Drops for something, and offers the way to more.</summary>
public class ZerriumUpsellPanel : Panel
{
    public void GetMoreZerriumButtonPressed()
    {
        var panels = PanelManager.Instance!;
        Hide();
        // The code that showed this panel may close all panels when it has gone, and the store must come after that.
        FinishClosing();
        if (panels.GetPanel<StorePanel>() is not { } store) return;
        store.Show();
        store.SnapToTarget(store.ZerriumSection);
        panels.GetPanel<GeneratorCollectionPanel>()?.InstantHide();
        CharacterCollectionBasePanel.GetCharacterCollectionPanel()?.InstantHide();
        panels.GetPanel<UpgradeRequirementsPanel>()?.InstantHide();
    }

    public void GetFreeZerriumButtonPressed() => Hide();
}
