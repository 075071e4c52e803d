namespace Korvath;

/// <summary>Shows advertisements.</summary>
public partial class UniversalAdManager : Component
{
    /// <summary>What is written on things that cost no money.</summary>
    public const string AdButtonLocalizationKey = "FREE_OFFER";

    public static UniversalAdManager? Instance => SceneInstance<UniversalAdManager>.Get();

    /// <summary>Starts the service once the player has answered the question about his data.</summary>
    public void Init() { }
}
