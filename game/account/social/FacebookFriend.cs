using Engine.Drawing;

namespace Nerith;

public class FacebookFriend(string id, string name)
{
    public string ID = id, Name = name;
    /// <summary>Null until it is loaded.</summary>
    public Sprite? ProfilePic;
}
