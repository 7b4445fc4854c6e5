using Engine.Core;

namespace Corvelle.Core;

/// <summary>Runs routines for objects that are no components.</summary>
public class TaskGroup : Component
{
    public string ID = "";
}
