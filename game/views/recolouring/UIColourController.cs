/*
 * Holds the current colour data and passes it on to the registered groups. When a content has
 * loaded, the data of the current UI database goes to ChangeGlobalColourData, which stores it,
 * raises the event and recolours the groups. A group is also coloured as it registers, so it may
 * arrive before or after the data.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>Gives the interface the colours of each content that is loaded.</summary>
public class UIColourController : Singleton<UIColourController>, IInjectable
{
    static readonly Colour magenta = new(1, 0, 1);

    [Data] RecolourLumaroom? recolourLumaroom;
    readonly List<UIRecolourGroup> uiRecolourGroups = [];
    ActionListeners? listeners;

    public UIRecolourData? CurrentRecolourData { get; private set; }
    public event Action? RecolourDataUpdated;

    public void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentPostInitializedAction>(OnContentPostInitialized);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnContentPostInitialized(ContentPostInitializedAction action) => ChangeGlobalColourData(UIDatabaseContainer.GetCurrentUIDatabase()?.RecolourData);

    public void ChangeGlobalColourData(UIRecolourData? newData)
    {
        CurrentRecolourData = newData;
        // Raised after the data is stored, so that handlers can read the new value, and before the
        // null check, so that they also hear when there is none.
        RecolourDataUpdated?.Invoke();
        if (newData is null)
        {
            NerithLog.LogError("the Recolour data is null. Either no database contains a recolour data, or something else has gone horribly wrong.");
            // The groups keep the colours they had.
            return;
        }
        foreach (var group in uiRecolourGroups) Recolour(group);
        if (recolourLumaroom != null) recolourLumaroom.SetLumaroomColour();
        else NerithLog.LogError("Recolour Lumaroom has not been assigned ");
    }

    public void RegisterRecolourGroup(UIRecolourGroup recolourGroup)
    {
        // A group is listed once however often it registers, but each call colours it again.
        if (!uiRecolourGroups.Contains(recolourGroup)) uiRecolourGroups.Add(recolourGroup);
        Recolour(recolourGroup);
    }

    public void UnregisterColourGroup(UIRecolourGroup recolourGroup) => uiRecolourGroups.Remove(recolourGroup);

    void Recolour(UIRecolourGroup group)
    {
        // A group that code has coloured, or that the data does not name, keeps its present
        // colour; magenta is not used here.
        if (!group.ManuallyManaged && CurrentRecolourData?.Find(group.groupId) is { } colour) group.SetColour(colour);
    }

    /// <summary>The group's colour in the given data, or in the current one if none is given. Magenta shows that the group has no colour.</summary>
    public Colour ReturnColourFromStringId(string groupId, UIRecolourData? uiRecolourData)
    {
        // Data that is given but lacks the group does not fall back on the current data: the
        // result is magenta.
        var data = uiRecolourData ?? CurrentRecolourData;
        if (data is null) NerithLog.LogError("No UI Recolour Data is assigned, Returning Magenta Colour");
        return data?.Find(groupId) ?? magenta;
    }
}
