using Engine.Physics;
using Korvath.Storage;

namespace Korvath;

/// <summary>The spot in a secret room where things lie, if its door is open and the last ones were taken long enough ago.</summary>
public class LootZone : Component
{
    private const float DeepestGround = 1000;
    private const float EffectLead = 0.5f;
    private const float EffectTime = 4;

    /// <summary>Metres from which he needs no mark to find the room. On its roof he still does.</summary>
    private const float Near = 2.5f;

    /// <summary>Metres from which he has left it again.</summary>
    private const float Away = 4;

    public static readonly List<LootZone> all = [];

    [Optional] public ClockFace? timerText;
    [Optional] public SecretsOpen? secret;

    /// <summary>Shines while things lie there.</summary>
    [Optional] public GameObject? auraLootSpawn;

    public int secretDataId;

    [RunTime] public bool isTimerStart;
    [RunTime] public bool isLootActive;
    [RunTime] public float timerSeconds;
    [RunTime] public BindableEvent activateSecretLootEvent = new();

    /// <summary>How often a thing may come again after the first time.</summary>
    [Authored] private int _maxLootCountPerLocation = 3;

    private readonly SoundEventItem _loopSound = new();
    private readonly List<LootLastTime> _things = [];
    private bool _isFilling;
    private bool _isMarked;

    /// <summary>When the first of the last things was taken; none for a room that was never looted.</summary>
    private DateTime? _lootedAt;
    private SecretLootData? _secretData;

    public SecretLootData? secretData => _secretData ??= SecretsManager.Instance.OrNone()?.GetSecretLootData(secretDataId);

    private int SecretId => secret.OrNone()?.secretID ?? secretDataId;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>Another skin has been chosen for the levels.</summary>
    public static void ResetSecretOnLocationOpened() => SecretLootDraw.Reset();

    /// <summary>The wait is over.</summary>
    public bool IsSecretsReady()
    {
        _lootedAt = ReadLastLoot();
        return CountDown() <= 0;
    }

    /// <summary>It was empty for a while, and nobody has seen yet that it no longer is.</summary>
    public bool IsFullAgain => _lootedAt is not null && !isLootActive && CountDown() <= 0;

    /// <summary>Looks anew how long the room stays empty.</summary>
    public void ActivateTimer()
    {
        if (!secret.Exists())
        {
            Log.Error("SECRET IS NULL", this);
            return;
        }
        if (IsSecretsReady())
        {
            isLootActive = false;
            timerText.OrNone()?.Clear();
        }
        else
        {
            if (!isTimerStart)
                BeginWait();
            auraLootSpawn.OrNone()?.SetActive(false);
        }
        _loopSound.Stop(SoundStop.AtOnce);
    }

    protected override void OnCreated()
    {
        if (InternetChecker.currentDateTime > Store.SecretRoomNotificationLastDate.Value)
            Store.IsSecretRoomNotificationSended.Value = false;
        auraLootSpawn.OrNone()?.SetActive(false);
        if (secretData is null)
            Log.Warning($"The secret {secretDataId} has no data and stays empty.", this);
        else
            _loopSound.Init(secretData.spotShiningSoundEvent);
        _loopSound.UpdateAttributes(GameObject);
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        isTimerStart = isLootActive = _isFilling = false;
        ActivateTimer();
        if (secretData is not { } data || !secret.Exists())
            return;
        secret.leverSoundEvent = data.secretLeverSoundEvent;
        secret.doorSoundEvent = data.secretDoorSoundEvent;
        secret.fanfareSoundEvent = data.secretFanfareSoundEvent;
    }

    /// <summary>The time is asked anew in each frame, so that no pause and no sleep of the device puts it wrong.</summary>
    protected override void OnLateUpdate()
    {
        if (secretData is null || !secret.Exists())
            return;
        Mark(HoldsThings() && !GameplayManager.IsPlayerOnBase() && !IsPlayerWithin(_isMarked ? Near : Away));
        if (isTimerStart)
        {
            if (CountDown() > 0)
            {
                timerText.OrNone()?.Show((int)timerSeconds);
                return;
            }
            isTimerStart = false;
            timerText.OrNone()?.Clear();
        }
        if (!isLootActive && secret.isOpened)
            ActivateLoot(secretData);
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        _loopSound.Stop(SoundStop.AtOnce);
        Mark(false);
    }

    protected override void OnDestroyed() => _loopSound.Release();

    private DateTime? ReadLastLoot()
    {
        var text = Store.GetSecretLootLastTime(SecretId);
        if (PackedDate.TryRead(text, out var last))
            return last;
        if (text.Length > 0)
            Log.Once(LogLevel.Warning, $"When the secret {secretDataId} was looted can't be read: it counts as never looted.", this);
        return null;
    }

    /// <summary>Seconds until there is something again; below 0 when that was long ago.
    /// While nobody can tell the right time, a room that was looted before stays empty.</summary>
    private float CountDown()
    {
        if (_lootedAt is not { } last)
            return timerSeconds = 0;
        if (!InternetChecker.isDateTimeSyncronized)
        {
            Log.Once(LogLevel.Info, "Secret rooms wait for the right time.", this);
            return timerSeconds = Math.Max(1, timerSeconds);
        }
        var now = InternetChecker.currentDateTime;
        if (last > now) // the clock was wrong then, and would keep the room empty until it has caught up
        {
            _lootedAt = last = now;
            Store.SetSecretLootLastTime(SecretId, PackedDate.Write(now));
        }
        return timerSeconds = (float)((secretData?.lootTimerSeconds ?? 0) - (now - last).TotalSeconds);
    }

    private void BeginWait()
    {
        isTimerStart = true;
        isLootActive = false;
        if (Store.IsSecretRoomNotificationSended.Value || !secret!.isOpened || _lootedAt is not { } last || secretData is not { } data)
            return;
        var ready = GameplayManager.GetGoodTime(last.AddSeconds(data.lootTimerSeconds).ToLocalTime());
        NotificationManager.Instance.OrNone()?.SendSecretRoomNotification(ready);
        Store.SecretRoomNotificationLastDate.Value = ready.ToUniversalTime();
    }

    private void ActivateLoot(SecretLootData data)
    {
        try
        {
            StartRoutine(Spawn(data));
            auraLootSpawn.OrNone()?.SetActive(true);
            isLootActive = true;
            Mark(!GameplayManager.IsPlayerOnBase() && !IsPlayerWithin(Near));
            activateSecretLootEvent.Raise();
            TaskDisplayManager.Instance.OrNone()?.SetTaskCompleted(TaskDisplayItemType.FindSecretRoom);
        }
        catch (Exception error)
        {
            Log.Error("LootZone.ActivateLoot() ERROR: " + error.Message, this);
        }
    }

    /// <summary>The first one taken starts the wait for new ones, and the others still lie there.</summary>
    private bool HoldsThings()
    {
        _things.RemoveAll(static thing => !thing.lootZone.Exists());
        return _isFilling || _things.Count > 0;
    }

    private bool IsPlayerWithin(float reach) =>
        FP_Controller.Instance.OrNone() is not { } player || Vector3.Distance(player.Transform.Position, Transform.Position) < reach;

    /// <summary>Marks the room, since some levers open one at the other end of their place.</summary>
    private void Mark(bool on)
    {
        if (on == _isMarked)
            return;
        _isMarked = on;
        if (on)
            OffScreenIndicator.Instance.OrNone()?.AddIndicator(Transform, AbstractTutorial.LessonMark);
        else
            OffScreenIndicator.Instance.OrNone()?.RemoveIndicator(Transform);
    }

    private IEnumerator<Wait> Spawn(SecretLootData data)
    {
        _isFilling = true;
        _loopSound.Play();
        if (GameplayManager.IsPlayerOnBase())
            SkinManager.Instance.OrNone()?.GenerateWeaponLootSkin(); // a level has chosen its own when he came
        yield return Wait.Seconds(data.spawnDelay);
        var draw = new SecretLootDraw(data, _maxLootCountPerLocation);
        var sounds = new List<SoundReference>();
        for (var i = 0; i < data.lootCountToSpawn && draw.Next() is { } drawn; i++)
        {
            var place = ChoosePlace();
            if (data.spawnEffectPrefab.Exists())
                Destroy(data.spawnEffectPrefab.Copy(place, Transform.Rotation), EffectTime);
            if (AppUtilities.IsSoundEventValid(data.lootItemAppearanceSoundEvent))
                Sounds.Play(data.lootItemAppearanceSoundEvent, GameObject);
            yield return Wait.Seconds(EffectLead);
            if (sounds.Count == 0)
                sounds.AddRange(data.lootItemShiningSoundEventList);
            if (PoolManager.Spawn(drawn.lootPrefabName, place, Transform.Rotation) is { } thing)
                Prepare(thing, sounds);
        }
        _isFilling = false;
    }

    private Vector3 ChoosePlace()
    {
        var size = Transform.LocalScale;
        var place = Transform.Position + new Vector3(Chance.Range(-0.5f, 0.5f) * size.X, 0, Chance.Range(-0.5f, 0.5f) * size.Z);
        return Physics.Ray(place, -Vector3.UnitY, out var ground, DeepestGround, GameLayers.Solid) ? ground.Point : place;
    }

    private void Prepare(AbstractPoolObject thing, List<SoundReference> sounds)
    {
        if (thing.GetComponentBelow<LootLastTime>() is { } mark)
        {
            (mark.secretID, mark.lootZone) = (secret!.secretID, this);
            _things.Add(mark);
        }
        if (thing.GetComponentBelow<LootItemSound>() is { } shine && sounds.Count > 0)
        {
            var place = Chance.Range(0, sounds.Count);
            shine.Init(sounds[place]);
            sounds.RemoveAt(place);
            shine.Play();
        }
        thing.GetComponentBelow<MagnetLoot>()?.SetTriggerSize(GameplayManager.gameSettings.secretLootMagnetDistance);
    }
}
