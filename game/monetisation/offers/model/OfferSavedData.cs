/*
 * Keeps a player's progress with one offer: whether it was triggered, shown and purchased, and
 * when it was triggered. The setters change a flag and save at once. The trigger time is saved as
 * text, and Deserialize turns it back into the DateTime that TriggerTime returns.
 */
using System.Globalization;
using Engine.Core;
using QvNet;
using Vantor.Implementation;

namespace Nerith.Offers;

public class OfferSavedData : BaseSavedData, IOfferSavedData
{
    [Data] bool _purchased, _triggered, _shown;
    [Data] string _triggerTimeString = "";

    DateTime _triggerTime;

    public OfferSavedData() { }
    public OfferSavedData(string savedId) : base(savedId) { }

    public bool Triggered => _triggered;
    public bool Shown => _shown;
    public bool Purchased => _purchased;
    public DateTime TriggerTime => _triggerTime;

    protected override bool Deserialize(out ISavedData? savedData)
    {
        // Text without an offset is read as UTC and text with one is converted to UTC, so the
        // device's time zone does not shift the trigger time.
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (!base.Deserialize(out savedData)) return false;
        // The parse is tried only for a triggered offer. On failure the offer stays triggered and
        // counts from the current game time.
        if (_triggered && !DateTime.TryParse(_triggerTimeString, CultureInfo.InvariantCulture, utc, out _triggerTime))
        {
            NerithLog.LogError("Unable to load trigger date for offer " + _savedId);
            _triggerTime = _timerService.gameTime;
        }
        // Triggered by a clock that was ahead, it would be on sale only when that time comes.
        if (present is { } now && TimerUtil.ToTimestamp(_triggerTime) > now) _triggerTime = TimerUtil.ToDateTime(now);
        return true;
    }

    public void SetTriggered()
    {
        _triggered = true;
        _triggerTime = _timerService.gameTime;
        _triggerTimeString = _triggerTime.ToStringQS();
        Save();
    }

    public void SetShown()
    {
        _shown = true;
        Save();
    }

    public void SetPurchased()
    {
        _purchased = true;
        Save();
    }

    public override void Reset()
    {
        _purchased = _triggered = _shown = false;
        _triggerTimeString = "";
        _triggerTime = _timerService.gameTime;
        base.Reset();
    }
}
