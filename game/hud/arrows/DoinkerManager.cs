// Early form.
using Engine.Core;

namespace Nerith;

public class DoinkerManager : Singleton<DoinkerManager>
{
    public void AddNotification(Transform point) { }
    public void RemoveNotification(Transform point) { }
}
