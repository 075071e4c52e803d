namespace Korvath;

/// <summary>The offer of everything that a new player needs.</summary>
public partial class SuperPackOffer : AbstractOffer
{
    public static SuperPackOffer? Instance => SceneInstance<SuperPackOffer>.Get();
}
