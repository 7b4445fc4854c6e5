using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Corvelle.Core;

[Unused]
public enum IPType { IPv4, IPv6 }

[Unused]
public static class IPManager
{
    /// <summary>The address of the last interface that has one; empty when none has, null when the machine knows no such addresses.</summary>
    public static string? GetIP(IPType type)
    {
        if (type == IPType.IPv6 && !Socket.OSSupportsIPv6) return null;
        var family = type == IPType.IPv4 ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6;
        return NetworkInterface.GetAllNetworkInterfaces()
            .Select(adapter => adapter.GetIPProperties().UnicastAddresses.FirstOrDefault(unicast => unicast.Address.AddressFamily == family))
            .LastOrDefault(unicast => unicast is not null)?.Address.ToString() ?? "";
    }
}
