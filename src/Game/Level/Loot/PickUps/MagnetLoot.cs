using Engine.Physics;

namespace Korvath;

/// <summary>Draws a thing to the player once he is near and has seen it. Its box notices him from afar, so what takes the thing is an object below.</summary>
public class MagnetLoot : AbstractPoolObject
{
    private const float SightAngle = 40;
    private const float _updateTime = 0.5f;
    private const float TutorialDelay = 2;
    private const float TutorialRise = 1.6f;

    /// <summary>It turns its face to him on the way.</summary>
    public bool onRotateToPlayer;

    /// <summary>Heard when it starts towards him.</summary>
    [Optional] public SoundEmitter? pull;

    private readonly List<BoxCollider> _boxColliders = [];
    private AbstractLoot? _loot;
    private BoxCollider? _box;
    private Vector3 _ownSize;
    private Vector3 _startPos;
    private float _speedDelta = 1;
    private float _speedMain;
    private float _moveDelayTime;
    private float _checkVisibletime;
    private bool _inside;
    private bool _catchedByLook;
    private bool _canMove;

    /// <summary>It has started towards the player.</summary>
    private bool _isDrawn;

    private static GameSettingsData Settings => GameplayManager.gameSettings;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        _inside = _isDrawn = false;
        _speedDelta = Chance.Range(0.9f, 1.1f);
        _speedMain = Settings.lootMagnetSpeed;
        _catchedByLook = !Settings.lootMagnetLookTrigger;
        _checkVisibletime = 0;
        _startPos = position;
        Transform.Trail = null;
        Enabled = true;
        if (_box is not null)
            _box.Size = _ownSize;
        var isShownFirst = TutorialManager.Instance.OrNone()?.IsActiveNow<MainTutorial>() == true;
        if (isShownFirst)
        {
            _moveDelayTime = TutorialDelay;
            _startPos += Vector3.UnitY * TutorialRise;
            _speedMain /= 2;
        }
        SetBoxColliderState(_canMove || !isShownFirst); // only the first wait switches them on again
        base.Spawn(position, rotation);
    }

    /// <summary>From how far it notices the player: the length of its box.</summary>
    public void SetTriggerSize(float size)
    {
        if (_box is not null)
            _box.Size = new Vector3(size);
    }

    public void SetBoxColliderState(bool state)
    {
        foreach (var box in _boxColliders)
            box.Enabled = state;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GameObject.GetComponentsBelow(_boxColliders, withHidden: true);
        _loot = GetComponentBelow<AbstractLoot>(withHidden: true);
        _box = GetComponent<BoxCollider>();
        _ownSize = _box?.Size ?? default;
        _startPos = Transform.Position;
    }

    protected override void OnFixedUpdate()
    {
        if (!TutorialManager.IsLootPickupEnabled)
            return;
        if (!_canMove)
            WaitInPlace();
        if (_loot is { IsWanted: false })
        {
            if (_isDrawn)
                SinkBack();
            return;
        }
        if (!_canMove || !_inside || PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        if (!_catchedByLook)
            LookForEyes();
        if (_catchedByLook)
            MoveTo(player.Transform.Position);
    }

    protected override void OnEntered(Collider other) => _inside |= other.IsPlayer();

    protected override void OnLeft(Collider other) => _inside &= !other.IsPlayer();

    private void WaitInPlace()
    {
        _moveDelayTime -= Time.Delta;
        if (_moveDelayTime < 0)
        {
            _canMove = true;
            SetBoxColliderState(true);
        }
        Transform.Position = Vector3.Lerp(Transform.Position, _startPos, Time.Share(2));
    }

    /// <summary>Back to its place: he doesn't need it any more.</summary>
    private void SinkBack()
    {
        Transform.Position = Vector3.Lerp(Transform.Position, _startPos, Time.Share(2));
        Transform.Trail?.Step();
    }

    private void LookForEyes()
    {
        _checkVisibletime -= Time.Delta;
        if (_checkVisibletime >= 0)
            return;
        _checkVisibletime = _updateTime;
        _catchedByLook = FP_CameraLook.Instance.OrNone()?.PlayerHead is { } head
            && Turn.Between(head.Forward, Transform.Position - head.Position) <= SightAngle && _loot is not { IsWalledOff: true };
    }

    private void MoveTo(Vector3 player)
    {
        if (!_isDrawn)
        {
            _isDrawn = true;
            Transform.Trail = new StepTrail(Transform);
            pull.OrNone()?.Play();
        }
        var way = player - Transform.Position;
        var step = _speedMain * _speedDelta * Time.Delta;
        Transform.Position = way.Length() <= step ? player : Transform.Position + Vector3.Normalize(way) * step;
        if (onRotateToPlayer)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Turn.Towards(way), Math.Min(1, step));
        Transform.Trail?.Step();
    }
}
