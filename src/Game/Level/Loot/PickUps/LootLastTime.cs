using Korvath.Storage;

namespace Korvath;

/// <summary>Marks what lies in a secret room: taking it starts the wait for the next loot there.</summary>
public class LootLastTime : Component
{
    /// <summary>The secret's id; 0 for what comes from elsewhere.</summary>
    [RunTime] public int secretID;

    /// <summary>The spot where it lay.</summary>
    [RunTime] public LootZone? lootZone;

    public void OnPlayerLoot()
    {
        if (secretID == 0)
            return;
        PlayerLocalDataController.Instance.SetSecretLootLastTime(secretID, PackedDate.Write(InternetChecker.currentDateTime));
        lootZone.OrNone()?.ActivateTimer();
    }

    /// <summary>Back in its pool it belongs to no room any more.</summary>
    protected override void OnDisabled() => (secretID, lootZone) = (0, null);
}
