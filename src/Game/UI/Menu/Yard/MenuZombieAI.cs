using Engine.Navigation;

namespace Korvath;

/// <summary>Lets a zombie wander through the yard behind the main menu.</summary>
public class MenuZombieAI : Component
{
    private const int Idle = 0;
    private const int Undecided = 5;
    private const float Near = 0.1f;
    private const int Reach = 10;

    /// <summary>By state.</summary>
    private static readonly float[] Speeds = [0, 0.7f, 1.2f, 1.6f];

    /// <summary>Which states it may take, by type. Any other type stands.</summary>
    private static readonly int[][] StatesByType = [[Idle, 1, 2], [Idle, 3], [Idle, 1, 2], [Idle, Undecided]];

    [RunTime] public Vector3 targetPosition;
    public int zombieType;
    public float agentSpeed = 0.5f;
    [RunTime] public float timethink;
    [RunTime] public int state;
    [RunTime] public int tmpState = -1;
    [RunTime] public float remainingDistance;

    private Animator _anim;
    private NavigationAgent _agent;
    private MenuDamageManager damageManagerZombie;
    private RagdollZombie ragdollZombie;

    public int ZombieState(int typeOfZombie, bool idle)
    {
        var states = typeOfZombie >= 0 && typeOfZombie < StatesByType.Length ? StatesByType[typeOfZombie] : [Idle];
        return states[Chance.Range(idle ? 0 : 1, states.Length)];
    }

    /// <summary>Somewhere near; what lies off the ground means the nearest place on it.</summary>
    public void FindSomething()
    {
        var wish = Transform.Position + new Vector3(Chance.Range(-Reach, Reach), 0, Chance.Range(-Reach, Reach));
        targetPosition = Navigation.FindPlace(wish, 2 * Reach, out var place) ? place : wish;
    }

    public void ResetState()
    {
        timethink = 0;
        state = Idle;
        _agent.DropPath();
    }

    // The walk calls them at each step. Nobody hears these feet.

    public void FootL() { }

    public void FootR() { }

    protected override void OnCreated()
    {
        _anim = GetComponent<Animator>()!;
        _agent = GetComponent<NavigationAgent>()!;
    }

    protected override void OnStarted()
    {
        damageManagerZombie = GetComponent<MenuDamageManager>()!;
        ragdollZombie = GetComponent<RagdollZombie>()!;
        ragdollZombie.InitializeBones();
        ragdollZombie.RagdollDisable();
        agentSpeed += Chance.Range(-0.1f, 0.2f);
        _agent.MovesObject = true;
        _agent.Speed = agentSpeed;
        timethink = DrawPatience();
        state = ZombieState(zombieType, idle: true);
        if (state == Idle)
            return;
        FindSomething();
        remainingDistance = 100;
    }

    protected override void OnUpdate()
    {
        if (damageManagerZombie.isDead)
            return;
        if (state != tmpState)
            EnterState();
        Decide();
        if (state == Idle)
            ResetState();
        else if (_agent.Destination != targetPosition)
            _agent.Destination = targetPosition;

        if (_agent.RemainingDistance > 0)
            remainingDistance = _agent.RemainingDistance;
        if (remainingDistance <= Near)
            ResetState();
    }

    private static float DrawPatience() => Chance.Range(8.3f, 16.7f);

    private void EnterState()
    {
        if (state < Speeds.Length)
        {
            _anim.ResetTrigger("Attack");
            _agent.Speed = Speeds[state];
            _agent.IsStopped = state == Idle;
        }
        _anim.SetFloat("Speed", Math.Max(0.01f, _agent.Speed));
        tmpState = state;
    }

    private void Decide()
    {
        timethink -= Time.Delta;
        if (timethink > 0)
            return;
        timethink = DrawPatience();
        FindSomething();
        state = ZombieState(zombieType, idle: true);
    }
}
