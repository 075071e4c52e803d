namespace Korvath;

/// <summary>Throws what it holds. The hands say when the next throw may begin.</summary>
public class ThrowingWeapon : AbstractWeapon
{
    private Routine? _throwCor;
    private Routine? _hideCor;

    /// <summary>A grenade is about to fly, or the hand hasn't taken the next one yet.</summary>
    public bool IsThrowing => _throwCor is { IsRunning: true } || _hideCor is { IsRunning: true };

    /// <summary>The last one has flown, and the hand is down again.</summary>
    public bool IsSpent => GetCount() < 1 && !IsThrowing;

    public bool _isAttacking => _handsAnim.GetState() is var state && !state.Is("Idle") && !state.Is("Run");

    /// <summary>Who takes it in hand amid a crowd throws at once.</summary>
    protected override float ClickMemory => 0.8f;

    /// <summary>The damage with the player's training and rage.</summary>
    private int ThrownDamage
    {
        get
        {
            var damage = currentDamage + currentDamage / 100f * Perks.GetParameter<DamageIncreaseBonus>();
            damage += damage / 100 * Perks.GetParameter<BerserkBonus>();
            return (int)MathF.Round(damage * RangedFactor);
        }
    }

    /// <summary>He has died or is on his way home: the grenade stays where it is.</summary>
    private static bool IsPlayerGone => PlayerHealthController.Instance.OrNone() is { isDead: true } || LocationLoadManager.IsLoading;

    public override void Init(Animator? weaponAnim, Animator handsAnim)
    {
        _isReloading = true;
        base.Init(weaponAnim, handsAnim);
    }

    public override void Shoot()
    {
        if (_isAttacking || _throwCor is { IsRunning: true })
            return;
        _isReloading = true;
        MarkUsed();
        _animsContainer.SetTrigger("Throw");
        StopRoutine(_hideCor);
        _throwCor = StartRoutine(GrenadeThrow());
        _hideCor = StartRoutine(HideGrenadeTimer());
    }

    public override void RefillAmmo()
    {
        base.RefillAmmo();
        SetCurrentProjectiles(GetCount() > 0);
    }

    /// <summary>The next grenade is taken in hand with the throw.</summary>
    public override void Reload() { }

    public override void ResetReload()
    {
        base.ResetReload();
        _isReloading = true;
        StopSound(WeaponSound.Shot, SoundStop.AtOnce);
        RefillAmmo();
    }

    /// <summary>What is seen in the hand.</summary>
    public void SetCurrentProjectiles(bool enable)
    {
        foreach (var mesh in weaponComponents.currentMeshes.Take(2))
            if (mesh.Exists())
                mesh.Enabled = enable;
    }

    protected override void CheckZoom() { }

    protected override void ShowNoAmmo() { }

    protected override void AnimationCheck()
    {
        var wasBusy = _isReloading;
        base.AnimationCheck();
        _isReloading = wasBusy && !_handsAnim.GetState().Is("Idle");
    }

    /// <summary>Whatever has led to an empty fist, he holds his gun again.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isInitialized && IsSpent)
            WeaponItemsManager.Instance.OrNone()?.SelectSlotBefore();
    }

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        base.OnEnabled();
        StopRoutine(_throwCor);
        SetCurrentProjectiles(GetCount() > 0);
    }

    private IEnumerator<Wait> GrenadeThrow()
    {
        PlaySound(WeaponSound.Shot);
        yield return Wait.Seconds(weaponData.throwDelay);
        if (IsPlayerGone)
            yield break;
        currentAmmoInMag--;
        RefillAmmo();
        Throw();
        if (currentAmmoInMag < 1 && RoguelikeManager.IsRoguelikeNow)
            RoguelikeManager.TakeOtherGrenade(weaponData);
    }

    private void Throw()
    {
        if (weaponData.grenadePrefab.Find() is not { } template)
            return;
        var thrown = Release.From(this, template);
        weaponComponents.PaintLikeThis(thrown);
        if (thrown.GetComponent<GrenadeScript>() is not { } grenade)
            return;
        (grenade.damage, grenade.radius, grenade.power) = (ThrownDamage, weaponData.damageRadius, weaponData.damageForce);
        (grenade.grenadeTimer, grenade.type, grenade.transformForward) = (weaponData.explodeTimer, weaponData.type, gunCamera?.Transform);
    }

    private IEnumerator<Wait> HideGrenadeTimer()
    {
        yield return Wait.Seconds(weaponData.hideGrenadeTimer);
        SetCurrentProjectiles(false);
        yield return Wait.Seconds(weaponData.showGrenadeTimer);
        SetCurrentProjectiles(currentAmmoInMag > 0);
    }
}
