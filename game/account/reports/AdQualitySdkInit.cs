/*
 * Hears how the start of the ad quality library ended, and logs only a failure.
 */
using Platform;

namespace Nerith;

public class AdQualitySdkInit : IAdQualityListener
{
    public void adQualitySdkInitSuccess() { }

    public void adQualitySdkInitFailed(int errorCode, string message) =>
        NerithLog.LogError($"IronSource AdQualityInit Response: adQualitySdkInitFailed {errorCode} message: {message}");
}
