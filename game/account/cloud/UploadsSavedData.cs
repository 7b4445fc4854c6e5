using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The number of uploads that the records go back to. See <see cref="CloudSyncState.UploadsKey"/>.</summary>
public class UploadsSavedData : BaseSavedData
{
    [Data] int _count;

    UploadsSavedData() { }

    public UploadsSavedData(int count) => _count = count;

    public int Count => _count;
}
