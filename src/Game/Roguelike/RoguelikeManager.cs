namespace Korvath;

/// <summary>The run through generated locations.</summary>
public partial class RoguelikeManager : Singleton<RoguelikeManager>
{
    /// <summary>A run is under way.</summary>
    public static bool IsRoguelikeNow => false;

    /// <summary>Deletes the stored run.</summary>
    public static void ResetProgress()
    {
        foreach (var key in (ReadOnlySpan<string>)["RoguelikeMission", "RoguelikeItems", "RoguelikeAbility", "RoguelikeResult", "RoguelikeAbilityHistories", "GlobalMoneyTemp", "GlobalCoinTemp"])
            Preferences.Delete(key);
    }

    protected override void AwakeSingleton() { }
}
