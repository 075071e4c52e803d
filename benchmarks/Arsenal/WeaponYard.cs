using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Arsenal;

/// <summary>The player's yard, where he takes one weapon after another in hand.</summary>
internal sealed class WeaponYard : Yard
{
    private readonly int _frameRate;

    public WeaponYard(int frameRate = 60, bool isDrawn = false) : base(isDrawn)
    {
        _frameRate = frameRate;
        Device = Host.System<InputSystem>().CreateSource();
        Host.Scenes.Load("player-yard");
        Run(2);
    }

    public InputSource Device { get; }

    public static IEnumerable<WeaponItemData> Weapons =>
        WeaponItemsManager.Instance!.weaponDataList.items.OfType<WeaponItemData>();

    public AbstractWeapon Take(WeaponItemData weapon)
    {
        Inventory.Instance!.AddItem(weapon);
        WeaponItemsManager.Instance!.SetDailyWeapon(weapon.itemID);
        Run(1.5f);
        return WeaponItemsManager.Instance.currentWeaponItem!;
    }

    public void Run(float seconds)
    {
        for (var frame = 0; frame < seconds * _frameRate; frame++)
            Frame();
    }

    public override void Frame() => Host.Frame(1f / _frameRate);

    /// <summary>Somebody broad who suffers everything and never falls. He adds up what he suffers.</summary>
    public Func<float> Stand(float distance)
    {
        var target = new GameObject("dummy").Copy(PlayerHealthController.Instance!.Transform.Position + new Vector3(0, 0, distance), Quaternion.Identity);
        var harm = 0f;
        target.AddComponent<Damageable>().OnDamageRequest.Add(impact => harm += impact.damageValue);
        var body = new GameObject("body") { Tag = "Enemy", Layer = GameLayers.IgnoreBullet };
        body.Transform.SetParent(target.Transform, keepWorld: false);
        body.Transform.LocalScale = new Vector3(6, 6, 0.2f);
        body.AddComponent<BoxCollider>();
        return () => harm;
    }
}
