namespace Korvath;

// When a weapon fires. What a shot is, each kind says.
public abstract partial class AbstractWeapon
{
    /// <summary>Seconds after it was drawn in which it can't fire.</summary>
    private const float DrawDelay = 0.1f;
    /// <summary>Seconds after a shot in which a second click is only a nervous finger: the gun still kicks.</summary>
    private const float KickTime = 0.25f;

    protected double _lastFired = double.NegativeInfinity;

    private Rhythm _shots;
    private EarlyPress _click;

    private void FireIfWanted(PlayerInputController input)
    {
        HearClick(input);
        if (CanShoot() && _timeActive > DrawDelay)
            Shoot();
    }

    /// <summary>The player wants a shot, the hands are free for it, and there is something to fire.</summary>
    public virtual bool CanShoot() => IsTriggerPulled && AreHandsFree && currentAmmoInMag >= 1;

    /// <summary>Runs in every frame in which the weapon may fire; it paces itself.</summary>
    public abstract void Shoot();

    protected bool IsTimeToFire => _shots.IsDue;

    /// <summary>He holds the trigger, or has clicked a moment too early.</summary>
    private bool IsTriggerPulled => HoldsTrigger || IsClickDue;

    /// <summary>Who has asked to load must pull it himself: a gun that fires by itself would never let him.</summary>
    private bool HoldsTrigger => Input is { } input && (_loadPress.IsOpen ? input.PullsTrigger() && !_isPullOverruled : input.Shoot());

    private bool IsClickDue => _click.IsDue(ClickMemory);

    /// <summary>Seconds in which a click fires as soon as the hands are ready: they still swing from a jump or a sprint, pump, or strike the blow before.</summary>
    protected virtual float ClickMemory => Math.Clamp(60 / weaponData.fireRate - KickTime, 0.25f, 0.6f);

    /// <summary>Whatever keeps the player from firing any weapon belongs here.</summary>
    protected bool AreHandsFree => !AreHandsLoading && !_isRunning && !_isJumping;

    /// <summary>They load, or raise the loaded gun again for who was aiming before.</summary>
    private bool AreHandsLoading => _isReloading || !CheckReloadingAfterTime();

    /// <summary>One click ends the loading shell by shell.</summary>
    private bool BreaksLoading => weaponData.usesInsert && AreHandsLoading && IsClickDue;

    private void HearClick(PlayerInputController input)
    {
        var isPulled = input.PullsTrigger();
        var hasClicked = input.HearPull() && (_isReloading || currentAmmoInMag >= 1); // an empty gun loads first, and whole
        var waitsForHands = _isDrawing // a heavy hammer takes a second to come up
            || AreHandsLoading && (weaponData.usesInsert || Magazine.IsFull);
        if (hasClicked || waitsForHands && IsClickDue)
            _click.Press();
        var wouldRatherLoad = (BreaksLoading || !isPulled) && input.Reload() && !Magazine.IsFull;
        if (wouldRatherLoad || !CharacterKeys.AreHeard || FP_Controller.Instance.OrNone()?.IsStanTimerMoreThanZero() == true)
            _click.Forget(); // or something has come between
    }

    /// <summary>A shot, a blow or a throw: what he has clicked for.</summary>
    protected void MarkUsed()
    {
        _lastFired = Time.Now;
        _click.Forget();
    }

    /// <summary>A shot. Who had asked to load before it must ask again.</summary>
    protected void MarkFired()
    {
        MarkUsed();
        _shots.Pause(60 / weaponData.fireRate);
        _isHolding = true;
        _loadPress.Forget();
    }
}
