using Korvath.Storage;

namespace Korvath;

/// <summary>Fills secret rooms again, which takes hours otherwise.</summary>
public class SecretsCheatMenu : LevelListCheatMenu
{
    private static readonly int[] SecretsOfHub = [10000, 10001];

    public Button resetBase;
    public Button resetAll;

    /// <summary>Fills a secret room: its last looting is long ago now.</summary>
    public static void Reset(int secretId)
    {
        PlayerLocalDataController.Instance.SetSecretLootLastTime(secretId, PackedDate.Write(DateTime.MinValue));
        LootZone.all.Find(zone => zone.secretDataId == secretId)?.ActivateTimer();
    }

    protected override void OnStarted()
    {
        resetBase.Clicked.Add(OnResetSecretBase);
        resetAll.Clicked.Add(OnResetAllSecrets);
        base.OnStarted();
    }

    private static void OnResetSecretBase()
    {
        foreach (var secret in SecretsOfHub)
            Reset(secret);
    }

    private void OnResetAllSecrets()
    {
        OnResetSecretBase();
        _locations.ForEach(static row => row.OnResetSecrets());
    }
}
