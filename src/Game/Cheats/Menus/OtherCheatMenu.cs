namespace Korvath;

/// <summary>What belongs to no other page.</summary>
public class OtherCheatMenu : AbstractCheatMenu
{
    public Button resetProgress;

    protected override void OnStarted() => resetProgress.Clicked.Add(static () => PlayerDataManager.ResetSaving(removeOnServer: false));
}
