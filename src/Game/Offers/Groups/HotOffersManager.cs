namespace Korvath;

/// <summary>Packs of money that are cheaper for a while.</summary>
public class HotOffersManager : AbstractOffersManager
{
    public static HotOffersManager? Instance => SceneInstance<HotOffersManager>.Get();
}
