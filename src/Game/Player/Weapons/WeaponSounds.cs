namespace Korvath;

/// <summary>What a weapon can be heard doing.</summary>
public enum WeaponSound
{
    Draw, Shot, NoBullet, AimOn, AimOff,
    MagIn, MagOut, BoltCharge, MagOpen, MagClose, BulletsIn, BulletsOut, BulletInsert, Reload, CoverOpen, CoverClose,
    SpinUp, SpinLoop, SpinDown,
    AttackLeft, AttackRight, AttackThrust, AttackOverhead,
}

/// <summary>One playable copy of each sound of a weapon. Those that it lacks do nothing.</summary>
public class WeaponSounds
{
    private readonly SoundInstance[] _instances = new SoundInstance[Enum.GetValues<WeaponSound>().Length];

    public void Create(WeaponSound sound, SoundReference reference)
    {
        if (reference.IsValid)
            _instances[(int)sound] = Sounds.Create(reference);
    }

    public bool IsPlaying(WeaponSound sound) => _instances[(int)sound].IsPlaying;

    public void Play(WeaponSound sound) => _instances[(int)sound].Start();

    public void Stop(WeaponSound sound, SoundStop how) => _instances[(int)sound].Stop(how);

    public void Place(GameObject at)
    {
        foreach (var instance in _instances)
            instance.Place(at);
    }

    public void Release()
    {
        foreach (var instance in _instances)
            instance.Release();
        Array.Clear(_instances);
    }
}
