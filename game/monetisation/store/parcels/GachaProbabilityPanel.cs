/*
 * Keeps the parcel before showing, because showing and resuming both fill the view from that
 * field; the odds are thus worked out anew on resuming, and hiding empties the view.
 */
using Engine.Core;

namespace Nerith;

/// <summary>The odds of one parcel.</summary>
public class GachaProbabilityPanel : NerithEntityPanel<IGachaReward, GachaProbabilityView>
{
    [Data] GachaProbabilityView gachaProbabilityView;

    IGachaReward parcel;

    public void ConfigureAndShow(IGachaReward gachaReward)
    {
        parcel = gachaReward;
        Show();
    }

    protected override void OnShow() => OnResume();
    protected override void OnResume() => gachaProbabilityView.ConfigureEntity(parcel);

    protected override void OnHide()
    {
        gachaProbabilityView.Cleanup();
        base.OnHide();
    }
}
