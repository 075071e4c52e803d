namespace Korvath;

/// <summary>Sets and kits.</summary>
public class PaidOffersManager : AbstractOffersManager
{
    public static PaidOffersManager? Instance => SceneInstance<PaidOffersManager>.Get();
}
