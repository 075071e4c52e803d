namespace Korvath;

/// <summary>Offers sets of weapons in turn.</summary>
public partial class WeaponKitsOffer : Component
{
    /// <summary>The player owns a set of the present turn.</summary>
    public static bool anyActualWeaponKitPurchased => false;
}
