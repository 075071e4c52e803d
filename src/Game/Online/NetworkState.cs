using Services.Web;

namespace Korvath;

/// <summary>Spare: whether the game is online tells <see cref="InternetChecker"/>. How the device is connected, as the device tells it.</summary>
public static class NetworkState
{
    /// <summary>By cable or Wi-Fi, so that large downloads cost nothing.</summary>
    public static bool GetNetworkState() => OutsideServices.Connection == ConnectionKind.Local;
}
