using Engine.Rendering;

namespace Korvath;

/// <summary>Something that a weapon shows while it works. Each may be missing.</summary>
public abstract class WeaponEffect
{
    public abstract void ShowFX(bool show);

    public void Show() => ShowFX(true);

    public void Hide() => ShowFX(false);
}

/// <summary>The flame before the barrel, seen from the side, from above and from behind.</summary>
public class MuzzleFlash : WeaponEffect
{
    private const float Least = 0.6f;

    public bool useMuzzleflash;
    [Optional] public SpriteRenderer? sideMuzzle;
    [Optional] public SpriteRenderer? topMuzzle;
    [Optional] public SpriteRenderer? frontMuzzle;

    public override void ShowFX(bool show)
    {
        if (show && !useMuzzleflash)
            return;
        Switch(sideMuzzle, show);
        Switch(topMuzzle, show);
        Switch(frontMuzzle, show);
    }

    /// <summary>No two flames look the same.</summary>
    public void UpdateView(WeaponItemData data)
    {
        Vary(sideMuzzle, data);
        Vary(topMuzzle, data);
        if (!frontMuzzle.Exists())
            return;
        frontMuzzle.Transform.LocalScale = new Vector3(Chance.Range(0.5f, 1), Chance.Range(0.5f, 1), 1);
        frontMuzzle.Transform.LocalAngles = new Vector3(0, 0, Chance.Range(0f, 90));
    }

    private static void Vary(SpriteRenderer? muzzle, WeaponItemData data)
    {
        if (!muzzle.Exists())
            return;
        if (data.muzzleflashSideSprites is { Count: > 0 } sprites)
            muzzle.Picture = sprites[Chance.Range(0, sprites.Count)];
        muzzle.Transform.LocalScale = new Vector3(Chance.Range(Least, 1));
    }

    private static void Switch(SpriteRenderer? muzzle, bool show)
    {
        if (muzzle.Exists())
            muzzle.Enabled = show;
    }
}

/// <summary>Lights the surroundings, at the highest picture quality alone. It goes out by itself, also when another gun is in hand.</summary>
public class LightFlash : WeaponEffect
{
    private const int HighestQuality = 2;

    private static MuzzleLight? _fired;

    public bool useLightFlash;
    [Optional] public MuzzleLight? lightFlash;

    public override void ShowFX(bool show)
    {
        if (!lightFlash.Exists())
            return;
        if (!show)
            lightFlash.PutOut();
        else if (useLightFlash && Quality.Level == HighestQuality)
            (_fired = lightFlash).Flare();
    }

    /// <summary>This gun comes into the hand: what is left of the last one's light burns down here.</summary>
    public void TakeOver()
    {
        if (lightFlash.Exists())
            lightFlash.GoOnFor(_fired.OrNone() ?? lightFlash);
    }
}

public class SmokeSparks : WeaponEffect
{
    public bool playSmoke;
    [Optional] public ParticleSystem? smokeParticles;
    public bool playSparks;
    [Optional] public ParticleSystem? sparkParticles;

    public override void ShowFX(bool show)
    {
        if (playSmoke)
            Switch(smokeParticles, show);
        if (playSparks)
            Switch(sparkParticles, show);
    }

    private static void Switch(ParticleSystem? particles, bool show)
    {
        if (!particles.Exists())
            return;
        if (show)
            particles.Play();
        else
            particles.Stop();
    }
}

/// <summary>What a blade draws behind itself. Whatever else leaves a trail has an <see cref="Effects.TrailFX"/>.</summary>
public class TrailFX : WeaponEffect
{
    public bool playTrail;
    [Optional] public TrailRenderer? weaponTrail;

    public override void ShowFX(bool show)
    {
        if (playTrail && weaponTrail.Exists())
            weaponTrail.Enabled = show;
    }
}
