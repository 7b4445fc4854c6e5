/*
 * Holds the progress of a content between sessions. Each property setter stores its value and
 * calls Save at once, so setting two properties saves twice.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class ContentSavedData : BaseSavedData, IContentSavedData
{
    [Data] bool _hasStarted;
    [Data] long _lastSoftCurrencyAdOffer;
    [Data] List<string> _singlePurchaseItemsPurchased = [];
    [Data] string _currentStageId = "";

    public ContentSavedData()
    {
    }

    public ContentSavedData(string savedId) : base(savedId)
    {
    }

    public virtual bool hasStarted
    {
        get => _hasStarted;
        set
        {
            _hasStarted = value;
            Save();
        }
    }

    public virtual string currentStageId
    {
        get => _currentStageId;
        set
        {
            _currentStageId = value;
            Save();
        }
    }

    public virtual long lastSoftCurrencyAdOffer
    {
        get => _lastSoftCurrencyAdOffer;
        set
        {
            _lastSoftCurrencyAdOffer = value;
            Save();
        }
    }

    /// <summary>
    /// Adds without looking for the id first; a repeated id doesn't change what
    /// HasItemBeenPurchased answers.
    /// </summary>
    public virtual void MarkItemAsPurchased(string id)
    {
        _singlePurchaseItemsPurchased.Add(id);
        Save();
    }

    public virtual bool HasItemBeenPurchased(string id) => _singlePurchaseItemsPurchased.Contains(id);

    /// <summary>
    /// With hasStarted false and no stage id, the next Content.Initialize grants the initial
    /// currencies again and begins with the first stage.
    /// </summary>
    public override void Reset()
    {
        _hasStarted = false;
        _currentStageId = "";
        _singlePurchaseItemsPurchased = [];
        base.Reset();
    }
}
