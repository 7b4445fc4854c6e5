namespace Vantor.Framework;

/// <summary>The content of one live event, with the milestones the player passes one after another.</summary>
public interface IEventContent : IContent
{
    IMilestone[] milestones { get; }
    IMilestone? GetCurrentMilestone();
    int GetMilestoneIndex(IMilestone milestone);
    int GetCurrentMilestoneIndex();
}

public interface IEventContentData : IContentData
{
    string[] milestoneDataIds { get; }
}

public interface IEventContentSavedData : IContentSavedData
{
}

public interface IStandardEventContent : IStandardContent, IEventContent
{
}

public interface IStandardEventContentData : IStandardContentData, IEventContentData
{
}

public interface IStandardEventContentSavedData : IStandardContentSavedData, IEventContentSavedData
{
}
