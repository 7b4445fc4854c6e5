using Engine.Core;
using Platform;
using QvNet;
using Vantor.Logging;
using Vantor.Tools;

namespace Nerith;

/// <summary>Has the backend hold a gift code for this player, as customer support would. It is fetched with the next load.</summary>
public class DebugGiftCodeTool : CanvasDebugCurrencyTool
{
    protected override void HandleButtonClick()
    {
        if (QvNetAPI.User?.UserId is not { } user || !NumberFormatter.TryParse(_inputField.Text, out var amount))
        {
            VantorLog.Log("Debug: A gift code needs an amount, and a player whom the backend knows");
            return;
        }
        LocalBackend.Current.GiveCode(user, WebJson.Write(new Dictionary<string, object>
        {
            ["PanelTitle"] = "For your trouble",
            ["UseI2LocForPanelTitle"] = false,
            ["PanelText"] = "With the compliments of the debug panel.",
            ["UseI2LocForPanelText"] = false,
            [GetCurrencyToGrant()] = $"{amount}",
        }));
        VantorLog.Log($"Debug: A gift code for {GetCurrencyToGrant()} x{amount:N0} waits at the backend");
    }
}
