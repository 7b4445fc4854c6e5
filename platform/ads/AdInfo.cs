namespace Platform;

/// <summary>A showing of an advertisement.</summary>
public sealed record AdInfo(string Network, string InstanceId, string InstanceName, string AuctionId, string Country, string Placement, string AdUnit, double Revenue);
