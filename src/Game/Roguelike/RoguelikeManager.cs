namespace Korvath;

/// <summary>The run through generated locations.</summary>
public partial class RoguelikeManager : Singleton<RoguelikeManager>
{
    /// <summary>A run is under way.</summary>
    public static bool IsRoguelikeNow => false;

    protected override void AwakeSingleton() { }
}
