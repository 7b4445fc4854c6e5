/*
 * Stores whether a milestone is active and how far it has come, and saves after each change made
 * through its setters.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class MilestoneSavedData : BaseSavedData, IMilestoneSavedData
{
    [Data] bool _isActive;
    [Data] double _progress;

    public MilestoneSavedData()
    {
    }

    public MilestoneSavedData(string savedId) : base(savedId)
    {
    }

    public virtual bool isActive => _isActive;
    public virtual double progression => _progress;

    public virtual void Activate() => SetActive(true);
    public virtual void Deactivate() => SetActive(false);

    void SetActive(bool active)
    {
        _isActive = active;
        Save();
    }

    /// <summary>
    /// Adds to the current progress through SetProgression, so the sum passes Amounts.Storable and
    /// is saved once.
    /// </summary>
    public virtual void Progress(double value) => SetProgression(_progress + value);

    public virtual void SetProgression(double value)
    {
        _progress = Amounts.Storable(value);
        Save();
    }

    public override void Reset()
    {
        _isActive = false;
        _progress = 0;
        base.Reset();
    }
}
