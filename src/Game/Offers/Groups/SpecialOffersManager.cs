namespace Korvath;

/// <summary>What comes rarely.</summary>
public class SpecialOffersManager : AbstractOffersManager
{
    public static SpecialOffersManager? Instance => SceneInstance<SpecialOffersManager>.Get();
}
