using Engine.Physics;

namespace Korvath;

/// <summary>A board that flies to its place in a doorway, holds for a while and breaks.</summary>
public class Plank : Component
{
    private const float FlightSpeed = 4;
    private const float Arrived = 0.1f;
    private const float EffectTime = 3;

    /// <summary>Raised by each plank that has been nailed on.</summary>
    public static readonly BindableEvent onPlankInstalled = new();

    public PlankItemType plankID;
    public SoundReference installSoundEvent;
    public SoundReference hitSoundEvent;
    public SoundReference destroySoundEvent;
    [Optional] public GameObject? smokePrefab;
    [Optional] public GameObject? destroyEffect;

    /// <summary>Where its effects appear.</summary>
    public List<Transform> fxPlaceList = [];

    /// <summary>The slot that it was meant for.</summary>
    [RunTime] public int currentId;
    [RunTime] public bool installed;

    private PlankPlace _currentPlace;
    private float _maxHP = 100;
    private float _currentHP = 100;
    private Vector3 _targetPosition;
    private Quaternion _targetRotation;

    public bool isPlacingNow { get; private set; }

    public float currentHP => _currentHP;

    public float maxHP => _maxHP;

    /// <summary>In the first lesson a single blow breaks it.</summary>
    public void Init(PlankPlace place, int slot, bool tutorial)
    {
        (_currentPlace, currentId) = (place, slot);
        SwitchColliders(false);
        InitHealth(tutorial);
    }

    /// <summary>Begins the flight.</summary>
    public void SetPosition(Vector3 position, Quaternion rotation)
    {
        (_targetPosition, _targetRotation) = (position, rotation);
        isPlacingNow = true;
    }

    public void ApplyDamage(float damage)
    {
        _currentHP -= damage;
        if (_currentHP <= 0)
            DestroyPlank();
        else
            PlaySound(hitSoundEvent);
    }

    protected override void OnUpdate()
    {
        if (!isPlacingNow)
            return;
        var share = Time.Share(FlightSpeed);
        Transform.Position = Vector3.Lerp(Transform.Position, _targetPosition, share);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, _targetRotation, share);
        if (Vector3.Distance(Transform.Position, _targetPosition) <= Arrived)
            CompleteInstall();
    }

    private void InitHealth(bool tutorial) =>
        _currentHP = _maxHP = tutorial ? 1 : PlankManager.Instance.OrNone()?.GetPlankHP((int)plankID) ?? _maxHP;

    private void CompleteInstall()
    {
        SpawnFxs(smokePrefab);
        Transform.Place(_targetPosition, _targetRotation);
        SwitchColliders(true);
        installed = true;
        isPlacingNow = false;
        _currentPlace.PlankInstalled(currentId);
        PlaySound(installSoundEvent);
        onPlankInstalled.Raise();
    }

    private void DestroyPlank()
    {
        SpawnFxs(destroyEffect);
        _currentPlace.PlankDestroy(this);
        PlaySound(destroySoundEvent);
    }

    private void SwitchColliders(bool isSolid)
    {
        foreach (var collider in GetComponentsBelow<Collider>(withHidden: true))
            collider.Enabled = isSolid;
    }

    private void SpawnFxs(GameObject? effect)
    {
        if (!effect.Exists())
            return;
        foreach (var place in fxPlaceList)
            Destroy(effect.Copy(place.Position, place.Rotation), EffectTime);
    }

    /// <summary>At its place, not on it: the sound of its end outlasts it.</summary>
    private void PlaySound(SoundReference sound)
    {
        if (AppUtilities.IsSoundEventValid(sound))
            Sounds.Play(sound, Transform.Position);
    }
}
