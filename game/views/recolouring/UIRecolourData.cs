using Engine.Core;

namespace Bellhaven;

/// <summary>The colours of one content, by the name of their group. The last of several with one name counts.</summary>
public class UIRecolourData : DataAsset
{
    public List<UiGroupData> UiGroupDatas = [];

    public class UiGroupData
    {
        [Data] string groupId = "";
        [Data] Colour groupColour;

        public string GroupID => groupId;
        public Colour GroupColour => groupColour;
    }

    /// <summary>Null for a group without a colour.</summary>
    public Colour? Find(string groupId) => UiGroupDatas.FindLast(group => group.GroupID == groupId)?.GroupColour;
}
