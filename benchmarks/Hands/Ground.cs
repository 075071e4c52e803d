using System.Numerics;
using Benchmarks.Fights;
using Engine.Content;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Hands;

/// <summary>Where somebody tries his hands: the hub, then the farm, where nobody comes. He has a weapon in each slot, and is hurt.</summary>
internal sealed class Ground : IDisposable
{
    private const int Farm = 1;
    private const int Medkits = 5;
    private const int Cartridges = 15;
    private const int Health = 20;

    private readonly FightWorld _world;
    private Vector3 _place;
    private Quaternion _view;

    public Ground(int frameRate)
    {
        _world = new FightWorld(PilotSkill.Fair, seed: 1, frameRate: frameRate);
        Device = _world.Host.System<InputSystem>().CreateSource();
        _world.Wait(3); // whatever greets him has come
        foreach (var weapon in Weapons)
        {
            Take(weapon);
            _world.Wait();
        }
        Remember();
    }

    /// <summary>The last one is his usual one.</summary>
    public static IReadOnlyList<string> Weapons { get; } = ["Service_Pistol", "Pump_Shotgun", "Knife", "Round_Hand_Grenade", "Carbine"];

    public static FP_Controller Body => FP_Controller.Instance!;

    public static AbstractWeapon Weapon => WeaponItemsManager.Instance!.currentWeaponItem!;

    /// <summary>One sees it at the muzzle. The cartridges in the gun change when he loads, too.</summary>
    public static bool IsFiring => Weapon.weaponComponents.muzzleFlash.frontMuzzle.OrNone() is { Enabled: true };

    public InputSource Device { get; }

    /// <summary>Frames a second.</summary>
    public int Rate => _world.Second;

    public void Dispose() => _world.Dispose();

    public void LeaveHome()
    {
        _world.Open(LocationGroupType.Classic, Farm);
        _world.Enter(Farm);
        _world.Wait(5); // its film is over
        Remember();
    }

    public int Frames(float seconds) => (int)MathF.Round(seconds * Rate);

    public int Milliseconds(int frames) => frames * 1000 / Rate;

    public void Frame() => _world.Host.Frame();

    public void Run(int frames)
    {
        for (; frames > 0; frames--)
            Frame();
    }

    /// <summary>How many frames it took, or none if it didn't come true.</summary>
    public int? RunUntil(Func<bool> test, float atMost)
    {
        for (var frame = 0; frame <= Frames(atMost); frame++, Frame())
            if (test())
                return frame;
        return null;
    }

    public void Tap(Grip grip)
    {
        grip.Press(Device);
        Run(Frames(0.1f));
        grip.Release(Device);
    }

    public static void Stand(Vector3 place, Quaternion view)
    {
        Body.Transform.Place(place, view);
        Body.ResetMove();
    }

    public static void Take(string name)
    {
        var weapon = Resources.Asset<WeaponItemData>(name)!;
        Inventory.Instance!.AddItem(weapon);
        WeaponItemsManager.Instance!.SetDailyWeapon(weapon.itemID);
    }

    /// <summary>His hands are empty, no window is open, nobody comes, and he stands where he arrived.</summary>
    public void Rest(string? weapon = null)
    {
        Device.LetGo();
        Frame();
        for (; UIManager.Topmost is { } window; Run(Frames(0.5f)))
            window.Close();
        GameplayManager.Instance!.mission.OrNone()?.CancelCountdown();
        SpawnManager.Instance!.EndWaveImmediately();
        PlayerInputController.Instance!.StandUp();
        Stand(_place, _view);
        PlayerHealthController.Instance!.SetHealth(Health);
        PlayerDataManager.Data.Items.SetItemsCount(MedkitItemData.FirstAidKit, Medkits);
        Take(weapon ?? Weapons[^1]);
        Weapon.ResetReload();
        foreach (var slot in WeaponItemsManager.Instance!.weaponSlots)
            if (slot.currentWeapon.OrNone() is { weaponData.isMeleeWeapon: false } gun)
                gun.currentAmmoInMag = Math.Min(Cartridges, gun.weaponData.maxAmmoInMag - 1);
        Run(Rate);
    }

    private void Remember() => (_place, _view) = (Body.Transform.Position, Body.Transform.Rotation);
}
