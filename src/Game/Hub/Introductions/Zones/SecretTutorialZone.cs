using Korvath.Storage;

namespace Korvath;

/// <summary>The secret room of the hub, while things lie in it and the player has never found one.</summary>
public class SecretTutorialZone : AbstractTutorialZoneInMemory
{
    private const int RoomOfHub = 10000;

    private static readonly DateTime LongAgo = new(1980, 1, 1);

    private string? _readText;
    private DateTime _lastLoot;

    public static SecretTutorialZone? Instance => SceneInstance<SecretTutorialZone>.Get();

    public bool IsSecretTutorialReady =>
        SecretsManager.Instance.OrNone()?.GetSecretLootData(RoomOfHub) is not { } loot
        || (InternetChecker.currentDateTime - ReadLastLoot()).TotalSeconds > loot.lootTimerSeconds;

    public override bool IsZoneTriggered() => TutorialManager.isSecretTutorialCompleted || base.IsZoneTriggered() || !IsSecretTutorialReady;

    /// <summary>It is asked in each frame, so the text is read only when it is another.</summary>
    private DateTime ReadLastLoot()
    {
        var text = _playerData.GetSecretLootLastTime(RoomOfHub);
        if (text == _readText)
            return _lastLoot;
        _readText = text;
        if (!PackedDate.TryRead(text, out _lastLoot))
        {
            _lastLoot = LongAgo;
            if (text.Length > 0)
                Log.Warning("When the room of the base was looted can't be read: it counts as full.", this);
        }
        return _lastLoot;
    }
}
