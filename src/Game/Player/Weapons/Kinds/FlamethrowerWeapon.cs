namespace Korvath;

/// <summary>Burns instead of shooting: its flame does the harm, and costs fuel for as long as it burns.</summary>
public class FlamethrowerWeapon : AbstractWeapon
{
    /// <summary>The hands lean against the flame.</summary>
    private const string Burn = "Burn";

    /// <summary>Units of fuel, however many pictures a second are drawn.</summary>
    private const float FuelASecond = 60;

    private float _fuelDue;
    private FlamethrowerScript? _flamethrowerScript;

    public bool isPlasmaActive { get; private set; }

    public FlamethrowerScript? flamethrowerScript
    {
        get
        {
            if (_flamethrowerScript.Exists())
                return _flamethrowerScript;
            _flamethrowerScript = GetComponentBelow<FlamethrowerScript>(withHidden: true);
            _flamethrowerScript.OrNone()?.Init(GameObject);
            return _flamethrowerScript;
        }
    }

    /// <summary>The trigger is asked when it runs, so that letting go puts the flame out; so does whatever keeps the player from firing.</summary>
    public override bool CanShoot()
    {
        var can = AreHandsFree;
        if (!can && IsSoundPlaying(WeaponSound.Shot))
            PutOut();
        return can;
    }

    public override void Shoot()
    {
        if (Input?.Shoot() != true || currentAmmoInMag < 1)
        {
            PutOut();
            return;
        }
        Heat();
        BurnFuel();
        _animsContainer.SetBool(Burn, true);
        weaponComponents.smokeAndSparks.Show();
        weaponComponents.lightFlash.Show();
        if (!IsSoundPlaying(WeaponSound.Shot))
            PlaySound(WeaponSound.Shot);
    }

    public override void Reload()
    {
        base.Reload();
        PutOut();
    }

    public override void UpdateParams()
    {
        if (flamethrowerScript is not { } flame)
            return;
        var plasma = Perks.GetBonus<PlasmaBonus>(ItemID);
        if (isPlasmaActive == plasma is not null)
            return;
        isPlasmaActive = plasma is not null;
        if (plasma is not null)
            flame.SetColor(plasma.startColors, plasma.gradient);
        else
            flame.SetDefoultColor();
    }

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        base.OnEnabled();
        weaponComponents.smokeAndSparks.Hide();
        weaponComponents.lightFlash.TakeOver();
    }

    /// <summary>Each unit of it burns who is too near.</summary>
    private void BurnFuel()
    {
        _fuelDue += FuelASecond * Time.Delta;
        for (; _fuelDue >= 1 && currentAmmoInMag > 0; _fuelDue--)
        {
            TouchWhoIsTooNear();
            if (!Perks.BonusIsActive<InfiniteBonus>(ItemID))
                currentAmmoInMag--;
        }
    }

    /// <summary>What each particle of this frame does to whom it touches.</summary>
    private void Heat()
    {
        if (flamethrowerScript is not { } flame)
            return;
        flame.damagePerParticle = (int)MathF.Round(Perks.IncreeseDamage(this, null, RangedFactor * currentDamage));
        flame.weaponID = ItemID;
        flame.SetParticleEmission((int)weaponData.fireRate);
    }

    /// <summary>Particles begin at the muzzle, which may already be inside of a boss, and so may the eye.</summary>
    private void TouchWhoIsTooNear()
    {
        if (flamethrowerScript is not { } flame)
            return;
        var (eye, muzzle) = (AimRay, flame.Transform.Position);
        if (!FindHit(eye, out var hit) || hit.Distance >= Vector3.Distance(eye.Origin, muzzle))
            return;
        flame.Spread(hit.Point, hit.Normal);
        flame.Touch(hit.GameObject);
    }

    private void PutOut()
    {
        _animsContainer.SetBool(Burn, false);
        StopSound(WeaponSound.Shot, SoundStop.Fading);
        weaponComponents.smokeAndSparks.Hide();
    }
}
