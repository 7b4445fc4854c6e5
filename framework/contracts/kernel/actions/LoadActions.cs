namespace Vantor.Framework;

public class AsyncLoadProgressAction : BaseAction, ILoadAnnouncement
{
    public IAsyncLoadable loadable { get; set; }
    /// <summary>Of the whole load, 0 to 1.</summary>
    public float progress { get; set; }

    public override void ResetAction()
    {
        loadable = null!;
        progress = 0;
    }
}

public class AsyncLoadCompleteAction : BaseAction, ILoadAnnouncement
{
    public IAsyncLoadable loadable { get; set; }

    public override void ResetAction() => loadable = null!;
}

/// <summary>A content has loaded and play can go on.</summary>
public class VantorInitializedAction : BaseAction, ILoadAnnouncement
{
    public IContent content { get; set; }

    public override void ResetAction() => content = null!;
}

/// <summary>The content is still loaded.</summary>
public class PreClearContentAction : ContentAction, ILoadAnnouncement;

public class ClearContentAction : ContentAction, ILoadAnnouncement;

public class ContentInitializedAction : ContentAction, ILoadAnnouncement;

public class ContentPostInitializedAction : ContentAction, ILoadAnnouncement;

public class AscensionStartAction : ContentAction;

/// <summary>Comes before the entity's own initialisation.</summary>
public class EntityAddedAction : EntityAction, ILoadAnnouncement;

public class EntityInitializedAction : EntityAction, ILoadAnnouncement;

public class EntityRemovedAction : EntityAction, ILoadAnnouncement;

/// <summary>Authored records came or went.</summary>
public abstract class StaticDataAction : BaseAction, ILoadAnnouncement
{
    /// <summary>Ids by the class of their records. Valid only while the action is dispatched.</summary>
    public Dictionary<Type, List<string>> dataIdDict { get; set; }

    /// <summary>The ids of all records of one kind.</summary>
    public string[] GetIds<TData>() =>
        [.. dataIdDict.Where(pair => pair.Key.IsAssignableTo(typeof(TData))).SelectMany(pair => pair.Value)];

    public override void ResetAction() => dataIdDict = null!;
}

public class StaticDataAddedAction : StaticDataAction;

public class StaticDataRemovedAction : StaticDataAction;
