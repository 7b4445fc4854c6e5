namespace Platform;

/// <summary>The terms of two short lines that remind the player what a newsreel is watched for.</summary>
public sealed class AdPromise
{
    public string what = "", howMuch = "";
}
