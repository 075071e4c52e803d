using Engine.Physics;

namespace Korvath;

/// <summary>A doorway that the player can board up from the side that its +z shows, and from behind if he doesn't shut himself in there.</summary>
public class PlankPlace : PlayerVolume
{
    private const float LookAngle = 55;
    private const float LookDistance = 3;
    private const float ExplosionFactor = 3;
    private const int ThirdSlot = 2;

    /// <summary>Seconds after which he hears why he can't: who runs out of a room doesn't ask.</summary>
    private const float Asking = 0.5f;

    /// <summary>So many of the last few of a wave break any plank: one alone would beat at the best ones for ten minutes.</summary>
    private const int BlowsOfLast = 3;

    public static readonly List<PlankPlace> all = [];

    [RunTime] public BindableEvent OnPlankInstalled = new();
    [RunTime] public BindableEvent OnAllPlankDestroyed = new();

    /// <summary>In the order in which they are filled.</summary>
    public List<PlankPlaces> plankPlaces = [];

    /// <summary>Who stands behind it gets out by another way that can't be boarded up.</summary>
    public bool hasWayAround;

    private readonly List<Plank> _planks = [];
    private GameObject? player;
    private int plankIndex = -1;
    private bool _isOffered;
    private float _refused;

    /// <summary>The player stands before it and looks at it, and could board it up.</summary>
    public bool IsOffered => _isOffered;

    /// <summary>Flying ones count.</summary>
    public bool hasPlank => _planks.Count > 0;

    /// <summary>At least one is nailed on.</summary>
    public bool IsBarred => plankPlaces.Exists(static slot => slot.onPlace);

    /// <summary>Every slot has its plank.</summary>
    public bool IsBoardedUp => plankPlaces.TrueForAll(static slot => slot.onPlace);

    private bool _isPlacingNow => _planks.Exists(static plank => plank.isPlacingNow);

    private static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();
    private static GameGUIManager? _guiManager => GameGUIManager.Instance.OrNone();

    private static GameGUIManager.SimpleButtonView? NailButton => _guiManager?.nailButton;

    public void AddPlank()
    {
        if (_isPlacingNow || !CanInstallPlank() || PlankManager.Instance.OrNone()?.GetCurrentPlankPrefab() is not { } plankObject)
            return;
        var slot = plankPlaces[plankIndex].plankPlace;
        var from = player.OrNone()?.Transform ?? Transform;
        var plank = plankObject.GameObject.Copy(from.Position, from.Rotation * Turn.FromAngles(0, 180, 0), slot).GetComponent<Plank>()!;
        plank.Init(this, plankIndex, tutorial: _tutorialManager?.IsActiveNow<MainTutorial>() == true);
        plank.SetPosition(slot.Position, slot.Rotation);
        _planks.Add(plank);
        if (plankIndex == ThirdSlot)
            StartRoutine(TellOfTheThird());
    }

    /// <summary>Also chooses the slot of the next plank.</summary>
    public bool CanInstallPlank()
    {
        plankIndex = plankPlaces.FindIndex(static slot => !slot.onPlace);
        return plankIndex >= 0;
    }

    /// <summary>So many metres before the middle of the doorway, seen from this point; a negative distance lies behind it.</summary>
    public Vector3 Before(Vector3 from, float distance) =>
        Transform.Position + Transform.Forward * (Vector3.Dot(from - Transform.Position, Transform.Forward) > 0 ? distance : -distance);

    /// <summary>Who looks there has the whole doorway before him, even from beside it.</summary>
    public Vector3 SightFrom(Vector3 eye) => Before(eye, -0.25f) with { Y = plankPlaces[^1].plankPlace.Position.Y };

    public void ApplyDamage(DamageImpact impact)
    {
        if (!hasPlank || impact.damageType == DamageType.Radiation)
            return;
        if (impact.damageType == DamageType.Explosion)
            Blast(impact.damageValue * ExplosionFactor);
        else
            _planks[0].ApplyDamage(IsBoss(impact.attacker) ? _planks[0].currentHP : Math.Max(impact.damageValue, LeastDamage));
    }

    public void PlankInstalled(int slot)
    {
        plankPlaces[slot].onPlace = true;
        OnPlankInstalled.Raise();
    }

    public void PlankDestroy(Plank plank)
    {
        plankPlaces[plank.currentId].onPlace = false;
        _planks.Remove(plank);
        Destroy(plank.GameObject);
        if (!IsBarred)
            OnAllPlankDestroyed.Raise();
    }

    public bool CheckPlayerLookAt(Transform viewer) => (hasWayAround || IsInFront(viewer)) && IsLookingThrough(viewer);

    protected override void OnEnabled() => all.Add(this);

    protected override void OnStarted() => player = GameObject.FindWithTag(GameTags.Player);

    protected override void OnInside(Collider other)
    {
        if (!other.IsPlayer())
            return;
        var isAsked = CanInstallPlank() && IsLookingThrough(other.Transform);
        _isOffered = isAsked && CheckPlayerLookAt(other.Transform);
        _refused = isAsked && !_isOffered ? _refused + Time.Delta : 0;
        ShowButton();
        if (_isOffered)
            _tutorialManager?.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.WayToPlanks);
    }

    /// <summary>Asked in each frame, since some frames have no step: held, the button nails plank after plank.</summary>
    protected override void OnUpdate()
    {
        if (_isOffered && NailButton?.button.OrNone() is { isPressed: true } or { clicked: true })
            AddPlank();
    }

    protected override void OnPlayerLeft()
    {
        NailButton?.SetShown(false);
        _isOffered = false;
        _refused = 0;
    }

    protected override void OnDisabled()
    {
        if (inTrigger)
            OnPlayerLeft();
        base.OnDisabled();
        all.Remove(this);
    }

    /// <summary>Its planks push him to the side on which he stands.</summary>
    private bool IsInFront(Transform viewer) => Vector3.Dot(viewer.Position - plankPlaces[0].plankPlace.Position, Transform.Forward) > 0;

    /// <summary>Whether he looks at a point beyond the doorway.</summary>
    private bool IsLookingThrough(Transform viewer)
    {
        var beyond = Transform.Position + Transform.Forward * (IsInFront(viewer) ? -LookDistance : LookDistance);
        return Turn.Between(viewer.Forward, beyond - viewer.Position) < LookAngle;
    }

    private static void ShowButton()
    {
        var isOffered = all.Exists(static place => place._isOffered);
        var isRefused = !isOffered && all.Exists(static place => place._refused > Asking)
            && VisibleActions.Find() is null && _tutorialManager?.IsFirstMinutesNow != true;
        NailButton?.SetShown(isRefused || isOffered && _guiManager?.takeItemButton.view.OrNone()?.isShowingNow != true);
        (NailButton?.view as NailButtonView)?.SetUsable(!isRefused);
    }

    /// <summary>Behind a plank that breaks the next one takes the whole damage, and what the first left of it besides. One that holds is hit again by what exceeds the rest of its strength.</summary>
    private void Blast(float damage)
    {
        for (var turns = _planks.Count; turns > 0 && damage > 0 && hasPlank; turns--)
        {
            var plank = _planks[0];
            plank.ApplyDamage(damage);
            damage -= plank.currentHP;
        }
    }

    private float LeastDamage => SpawnManager.Instance.OrNone() is { IsWaveEnding: true } ? _planks[0].maxHP / BlowsOfLast : 0;

    private static bool IsBoss(GameObject? attacker) => attacker.OrNone()?.GetComponentAbove<Unit>() is { unitType: UnitType.ZombieBoss };

    private IEnumerator<Wait> TellOfTheThird()
    {
        while (_isPlacingNow)
            yield return Wait.RealSeconds(0.1f);
        _tutorialManager?.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.Nails);
    }

    /// <summary>A slot: where its plank comes to lie.</summary>
    public class PlankPlaces
    {
        public Transform plankPlace;
        [RunTime] public bool onPlace;
    }
}
