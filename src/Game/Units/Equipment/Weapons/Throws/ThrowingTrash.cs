namespace UniUnit;

/// <summary>Throws what the unit carries, and picks up a new piece afterwards.</summary>
public class ThrowingTrash : ThrowingObject
{
    private System.Action? _end;

    public bool IsHeld => _bullet.Exists();

    protected override bool CarriesBullet => true;

    public override void Use()
    {
        SetPlacement();
        AwaitThrow();
        AwaitEnd();
        Animation.Attack("ThrowAttack");
    }

    /// <summary>Each life begins with the piece in the hand.</summary>
    public void Arm()
    {
        if (!IsHeld)
            OnGet();
    }

    /// <summary>Bends down for the next piece.</summary>
    public void OnGrabTrash()
    {
        SetPlacement();
        Animation.Grab(true);
        AwaitGet();
        AwaitEnd();
    }

    public override void Cut()
    {
        base.Cut();
        if (_unit.Exists())
            Animation.Grab(false);
    }

    protected override void OnGet()
    {
        base.OnGet();
        Animation.Grab(false);
    }

    private void AwaitEnd() => Await(Animation.onEnd, _end ??= OnEnd);

    private void OnEnd()
    {
        StopAwaiting(Animation.onEnd);
        Animation.ClearAttackStates();
        Animation.Grab(false);
    }
}
