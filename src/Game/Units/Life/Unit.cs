using Engine.Navigation;
using UniUnit;

namespace Korvath;

/// <summary>An enemy. One template serves all kinds: the data decides what it becomes. Its life is asked for by requests that it carries out itself.</summary>
public partial class Unit : Component
{
    /// <summary>Every unit there is, pooled ones too, in the order of their making.</summary>
    public static readonly List<Unit> all = [];

    /// <summary>Where units wait that nobody needs now.</summary>
    private static readonly Vector3 Parking = new(0, -999, 0);

    /// <summary>Carries all behaviour and is the only part that is ever hidden.</summary>
    public GameObject scriptRoot;

    public NavigationAgent agent;
    public UnitCommonData unitCommonData;
    [Optional] public Transform? iconBarRoot;
    [Optional] public Transform? iconBar;
    public float iconBarHeight;
    public bool debug;

    [RunTime] public AbstractUnitData unitData;
    [RunTime] public string unitName = "";
    [RunTime] public UnitType unitType;
    [RunTime] public KillRewards killRewards = new();
    [RunTime] public float killRewardsMultiplier = 1;
    [RunTime] public float skillSpeedMultiplier = 1;
    [RunTime] public float iceSpeedMultiplier = 1;
    [RunTime] public float stanTime;
    [RunTime] public float delayBoost;

    /// <summary>It drops a car part when it dies.</summary>
    [RunTime] public bool forceSpawnDetailAfterDeath;

    /// <summary>The look by which the player recognises this unit from an earlier meeting; none for most.</summary>
    [RunTime] public UnitLook? look;

    [RunTime] public BindableEvent onUnitLoaded = new();
    [RunTime] public BindableEvent<Unit> onUnitKilled = new();
    [RunTime] public BindableEvent onCanUsedAgain = new();
    [RunTime] public BindableEvent<Unit> onUnitDead = new();

    private readonly List<UnitItemPlacement> placementList = [];
    private UnitAnimationController? _animationController;
    private UnitState? _unitState;
    private Born? bornSkill;
    private Sender? _sender;
    private bool prevActive;

    public UnitAI unitAI { get; private set; }

    public SkinController skinController { get; private set; }

    public EquipmentController equipmentController { get; private set; }

    public Damageable damageable { get; private set; }

    public UnitHealthController healthController { get; private set; }

    public SkillsController skillsController { get; private set; }

    public UnitSoundController unitSoundController { get; private set; }

    public UnitAnimationController animationController => _animationController ??= scriptRoot.GetComponent<UnitAnimationController>()!;

    public UnitState unitState => _unitState ??= GetComponent<UnitState>()!;

    public bool inPool { get; set; }

    /// <summary>Stands for this life of it.</summary>
    public Sender Sender => _sender ??= new Sender(this);

    public bool Initialized { get; private set; }

    /// <summary>It grows into the world, and decides nothing.</summary>
    public bool inBornNow => bornSkill.OrNone() is { inBornNow: true };

    /// <summary>Parked units count as alive: who asks whether any is left must ask for active ones.</summary>
    public bool Alive => healthController is { IsAlive: true };

    /// <summary>It appears there, with the first frame after it has loaded.</summary>
    public void Activate(Vector3 position, Quaternion rotation, bool awakenedByDefault)
    {
        unitState.activatePosition = position;
        unitState.activateRotation = rotation;
        unitState.awakened = awakenedByDefault;
        Wake();
    }

    /// <summary>It appears where it was sent last.</summary>
    public void Activate()
    {
        unitState.awakened = true;
        Wake();
    }

    /// <summary>What it could do on top of its kind was for this life alone.</summary>
    public void Deactivate()
    {
        skillsController.OrNone()?.RemoveAdditionalSkill();
        look = null;
        EndSending();
        Transform.Position = Parking;
        unitState.active = false;
    }

    /// <summary>For this life it looks like somebody whom one has met before. Ask for it at once after it was sent to its place.</summary>
    public void LookLike(UnitLook known)
    {
        look = known;
        skinController.OrNone()?.SetNormalMaterial();
    }

    public void Awaken() => unitState.awakened = true;

    public void KillUnit() => Destroy(GameObject);

    public void KillChildUnit(GameObject child) => Destroy(child);

    public void CompleteOffmeshlink()
    {
        if (agent.Exists())
            agent.CompleteLink();
    }

    /// <summary>The point of this name on the unit's body, or none.</summary>
    public UnitItemPlacement? GetPlacement(string placementName)
    {
        if (placementList.Count == 0)
            GameObject.GetComponentsBelow(placementList, withHidden: true);
        return placementList.Find(place => place.placement == placementName);
    }

    public Transform GetHeadTransform()
    {
        var markers = GetComponentsBelow<ModifierTargetObject>(withHidden: true);
        var head = markers.Find(marker => marker.nameId == ModifierTargetObject.HeadJoint) ?? markers.Find(marker => marker.nameId == ModifierTargetObject.HeadCollider);
        if (head is not null)
            return head.Transform;
        Log.Error($"HEAD DONT FOUND : {Name}", this);
        return Transform;
    }

    protected override void OnCreated() => all.Add(this);

    /// <summary>Opposite requests within one frame cancel out.</summary>
    protected override void OnUpdate()
    {
        if (!Initialized || unitState.active == prevActive)
            return;
        prevActive = unitState.active;
        if (prevActive)
            OnActivate(unitState.activatePosition, unitState.activateRotation);
        else
            OnDeactivate();
    }

    protected override void OnDestroyed()
    {
        all.Remove(this);
        EndSending();
        CompleteOffmeshlink();
        if (agent.Exists())
            Destroy(agent.GameObject);
    }

    private void EndSending()
    {
        _sender?.End();
        _sender = null;
    }

    private void Wake()
    {
        unitState.active = true;
        skinController.OrNone()?.SetNormalMaterial();
    }

    private void OnActivate(Vector3 position, Quaternion rotation)
    {
        scriptRoot.SetActive(true);
        Transform.Place(position, rotation);
        unitAI.SetActivity(true);
        agent.Place(position);
        agent.Transform.Rotation = rotation;
        damageable.Enabled = true;
        CalcGameplayParams();
        scriptRoot.GetComponent<HPBar>()?.ActivateSkill();
        scriptRoot.GetComponent<MiniHPBar>()?.ActivateSkill();
        SetIconBarView(true);
        bornSkill.OrNone()?.Appear();
    }

    private void OnDeactivate()
    {
        unitAI.SetActivity(false);
        skinController.ResetRagdoll();
        skinController.HideBurn();
        scriptRoot.SetActive(false);
        damageable.Enabled = false;
        healthController.EndEffects();
        healthController.ResetHealth();
        Transform.Position = Parking;
    }

    /// <summary>Only the prologue shows the icons over units.</summary>
    private void SetIconBarView(bool show)
    {
        if (!iconBarRoot.Exists())
            return;
        var isVisible = show && TutorialManager.Instance.OrNone()?.IsActiveNow<PrologueTutorial>() == true;
        iconBarRoot.GameObject.SetActive(isVisible);
        if (!isVisible)
            return;
        iconBarRoot.SetParent(GetHeadTransform());
        iconBarRoot.LocalPosition = Vector3.Zero;
        iconBarRoot.LocalRotation = Quaternion.Identity;
        if (iconBar.Exists())
            iconBar.LocalPosition = Vector3.UnitY * (unitData.hp.bar.heightOverhead + iconBarHeight) / iconBarRoot.LocalScale.X;
    }

    /// <summary>What a kill pays.</summary>
    public class KillRewards
    {
        public int money;
        public int moneyRandomDelta;
    }
}
