namespace Korvath;

/// <summary>Fires rockets and shells that burst. What is loaded can be seen.</summary>
public class ProjectileWeapon : AbstractWeapon
{
    public override void Shoot()
    {
        if (!IsTimeToFire)
            return;
        StartRoutine(IEShoot());
        MarkFired();
    }

    public override void RefillAmmo()
    {
        base.RefillAmmo();
        UpdateProjectileView();
    }

    public override void OnBuyAmmo()
    {
        base.OnBuyAmmo();
        UpdateProjectileView();
    }

    /// <summary>Not while the last shot still shakes the hands. The new projectile is seen in the weapon when they have put it there.</summary>
    public override void Reload()
    {
        if (_isHolding)
            return;
        base.Reload();
        UpdateInHandProjectileStaticParts();
    }

    public override void OnBulletInsert()
    {
        base.OnBulletInsert();
        UpdateInHandProjectileStaticParts(MissingInTubes);
    }

    public void UpdateProjectileView()
    {
        SetInHandProjectileView(currentAmmoInMag > 0);
        UpdateInHandProjectileStaticParts(MissingInTubes);
    }

    public void SetInHandProjectileView(bool show)
    {
        foreach (var part in weaponComponents.inHandProjectileParts)
            if (part.Exists() && part.ActiveSelf != show)
                part.SetActive(show);
    }

    /// <summary>Shows what is still in the tubes while the hands bring the rest.</summary>
    public void UpdateInHandProjectileStaticParts() => UpdateInHandProjectileStaticParts(_animsContainer.GetInt("NeedInsert"));

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        base.OnEnabled();
        weaponComponents.smokeAndSparks.Hide();
        weaponComponents.lightFlash.TakeOver();
        UpdateProjectileView();
    }

    private int MissingInTubes => Math.Min(weaponComponents.inHandProjectileStaticParts.Count - currentAmmoInMag, currentAmmoInPack);

    /// <summary>The tubes empty from the first one on.</summary>
    private void UpdateInHandProjectileStaticParts(int missing)
    {
        var parts = weaponComponents.inHandProjectileStaticParts;
        for (var i = 0; i < parts.Count; i++)
            if (parts[i].Exists())
                parts[i].SetActive(i >= missing && i < GetCount());
    }

    private IEnumerator<Wait> IEShoot()
    {
        Kick();
        if (!Perks.BonusIsActive<InfiniteBonus>(ItemID))
            currentAmmoInMag--;
        PlaySound(WeaponSound.Shot);
        Launch();
        SetInHandProjectileView(false);
        UpdateInHandProjectileStaticParts(MissingInTubes);
        weaponComponents.smokeAndSparks.Show();
        weaponComponents.lightFlash.Show();
        yield return Wait.Seconds(weaponData.reloadTime);
        if (currentAmmoInMag < 1 && currentAmmoInPack > 0 && !_isReloading)
            Reload();
    }

    private void Launch()
    {
        if (weaponData.projectilePrefab.Find() is not { } template)
            return;
        var fired = Release.From(this, template);
        fired.Transform.Rotation = StraightAhead(fired.Transform.Rotation);
        if (weaponData.type != WeaponItemType.Grenade_Launcher)
            weaponComponents.PaintLikeThis(fired);
        if (fired.GetComponent<ProjectileScript>() is not { } projectile)
            return;
        var growth = Perks.GetBonus<NukeBonus>(ItemID)?.radiusIncrease ?? 0;
        projectile.damage = (int)MathF.Round(Perks.IncreeseDamage(this, null, currentDamage) * RangedFactor);
        projectile.radius = weaponData.damageRadius + weaponData.damageRadius / 100 * growth;
        projectile.power = weaponData.damageForce;
    }

    /// <summary>Straight ahead, seen from above. Some barrels lie askew in the hands, and their shots would go past the crosshair.</summary>
    private static Quaternion StraightAhead(Quaternion barrel)
    {
        if (WeaponCamera.Instance.OrNone()?.Transform.Rotation is not { } eye)
            return barrel;
        var way = Vector3.Transform(Vector3.Transform(Vector3.UnitZ, barrel), Quaternion.Inverse(eye));
        return Turn.Towards(Vector3.Transform(way with { X = 0 }, eye));
    }
}
