using System.Net.NetworkInformation;

namespace Services.Web;

/// <summary>How the machine is connected.</summary>
public enum ConnectionKind
{
    None,
    Carrier,
    Local,
}

public static class MachineConnection
{
    private static readonly NetworkInterfaceType[] OfCarriers = [NetworkInterfaceType.Wwanpp, NetworkInterfaceType.Wwanpp2, NetworkInterfaceType.Wman];

    /// <summary>What the system reports at this moment; cable and Wi-Fi come before a carrier.</summary>
    public static ConnectionKind Read()
    {
        var kind = ConnectionKind.None;
        foreach (var network in NetworkInterface.GetAllNetworkInterfaces())
        {
            if (network.OperationalStatus != OperationalStatus.Up || network.NetworkInterfaceType is NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel)
                continue;
            if (!OfCarriers.Contains(network.NetworkInterfaceType))
                return ConnectionKind.Local;
            kind = ConnectionKind.Carrier;
        }
        return kind;
    }
}
