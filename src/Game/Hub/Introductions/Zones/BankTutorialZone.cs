namespace Korvath;

/// <summary>The bank.</summary>
public class BankTutorialZone : AbstractTutorialZone
{
    public static BankTutorialZone? Instance => SceneInstance<BankTutorialZone>.Get();

    protected override bool GetSaveValue() => Saved.BankTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.BankTutorialZoneTriggered = val;
}
