using Engine.Core;

namespace Vantor.Implementation;

public class StageSavedData : BaseSavedData, IStageSavedData
{
    [Data] bool _hasStarted;
    /// <summary>For each goal slot how many of its goals were claimed, which is also the position of the active one.</summary>
    [Data] int[] _activeGoalIndices = [];
    [Data] bool _couldAscend;

    public StageSavedData()
    {
    }

    public StageSavedData(string savedId, int numGoalSlots) : base(savedId) => _activeGoalIndices = new int[numGoalSlots];

    public virtual bool hasStarted => _hasStarted;
    public virtual int[] activeGoalIndices => _activeGoalIndices;
    public virtual bool couldAscend => _couldAscend;
    public override bool isSound => base.isSound && Array.TrueForAll(_activeGoalIndices, index => index is >= 0 and <= short.MaxValue);

    /// <summary>An update may have given the stage more slots than were saved, or fewer.</summary>
    public override void Load()
    {
        var slots = _activeGoalIndices.Length;
        base.Load();
        Array.Resize(ref _activeGoalIndices, slots);
    }

    public virtual void BeginStage()
    {
        _hasStarted = true;
        Save();
    }

    public virtual void ClaimGoal(int slotIndex)
    {
        _activeGoalIndices[slotIndex]++;
        Save();
    }

    public virtual void AllowAscension()
    {
        _couldAscend = true;
        Save();
    }

    public virtual int GetNumberOfCompletedGoals() => _activeGoalIndices.Sum();

    public virtual void Ascend()
    {
        Clear();
        Delete();
    }

    public override void Reset()
    {
        Clear();
        base.Reset();
    }

    void Clear()
    {
        _hasStarted = _couldAscend = false;
        Array.Clear(_activeGoalIndices);
    }
}
