using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Hands;

/// <summary>What a player does a hundred times an hour, by keys and mouse or by gamepad.</summary>
internal sealed class Repertoire(Ground ground, bool isByPad)
{
    /// <summary>Metres a second.</summary>
    private const float Rising = 2;

    /// <summary>Metres before a doorway, and before all that he can't use from there.</summary>
    private const float Near = 1.5f;
    private const float Far = 4;

    private const string Ultimate = "Restore";

    private readonly ControlBindings _controls = ControlBindings.Current;

    private static FP_Controller Body => Ground.Body;

    private static AbstractWeapon Weapon => Ground.Weapon;

    private static PlayerHealthController Player => PlayerHealthController.Instance!;

    private static UltaController Charge => Body.GetComponent<UltaController>()!;

    private static PlankPlace Doorway => PlankPlace.all[0];

    private static GameGUIManager Hud => GameGUIManager.Instance!;

    public IReadOnlyList<Act> AtHome =>
    [
        new("use", By(_controls.action), static () => UIManager.Topmost is WeaponShopWindow) { Prepare = StandAtCounter, Hindrance = ComingToCounter, Refusal = "he may only pass by" },
        new("PLAY", By(_controls.play), static () => UIManager.Topmost) { Hindrance = ClosingWindow, Refusal = "he may mean that window" },
        new("close a window", By(_controls.decline), static () => UIManager.Topmost) { Prepare = OpenSettings, Hindrance = OpeningMap, Refusal = "he may mean what was there before" },
    ];

    public IReadOnlyList<Act> InFight =>
    [
        new("fire", By(_controls.shoot), static () => Ground.IsFiring)
        {
            IsHeld = true, Hindrance = Drawing,
            Delays = new() { ["run"] = "his hands come up first", ["jump"] = "his hands come up first", ["reload"] = "he loads first" },
        },
        new("aim", By(_controls.zoom), static () => Weapon.PrevAiming)
        {
            IsHeld = true, Hindrance = Loading,
            Delays = new() { ["reload"] = "he loads first", ["weapon by number"] = "he draws it first", ["weapon by wheel"] = "he draws it first" },
        },
        new("reload", By(_controls.reload), static () => Weapon.handsAnim.GetState().Is("Reload")) { Hindrance = Drawing, Delays = new() { ["fire"] = "the gun still kicks" } },
        new("run", Ahead.With(By(_controls.run)), static () => Body.IsRunning())
        {
            IsHeld = true, Hindrance = Loading,
            Delays = new() { ["fire"] = "he runs when he has fired", ["reload"] = "he runs when he has loaded", ["jump"] = "he runs when he has landed" },
        },
        new("jump", By(_controls.jump), static () => Body.WantedVelocity.Y > Rising) { Hindrance = Flying },
        new("crouch", By(_controls.crouch), static () => Body.GetComponent<Mover>()!.Height) { IsHeld = true, Hindrance = Flying, Delays = new() { ["jump"] = "he lands first" } },
        .. isByPad ? (Act[])[] : [new("weapon by number", Sidearm, static () => Weapon) { Hindrance = Loading }],
        new("weapon by wheel", NextWeapon, static () => Weapon) { Hindrance = Loading },
        new("medkit", By(_controls.quickSlot[5]), static () => Player.HP.Health) { Hindrance = Loading },
        new("planks", By(_controls.nail), static () => Doorway.hasPlank) { IsHeld = true, Prepare = StandAtDoorway, Hindrance = ComingToDoorway },
        new("ultimate", By(_controls.ultimate), static () => Player.HP.Health) { Prepare = TakeUltimate, Hindrance = Charging },
    ];

    /// <summary>What hands do at once.</summary>
    public IReadOnlyList<(Control Control, Grip Grip)> Hands =>
    [
        (Control.Ahead, Ahead), (Control.Run, By(_controls.run)), (Control.Aim, By(_controls.zoom)), (Control.Fire, By(_controls.shoot)), (Control.Jump, By(_controls.jump)),
        (Control.Crouch, By(_controls.crouch)), (Control.Reload, By(_controls.reload)), (Control.NextWeapon, NextWeapon),
        .. isByPad ? ((Control, Grip)[])[] : [(Control.FirstWeapon, Sidearm)],
    ];

    private Grip Ahead => isByPad ? new("stick ahead", static device => device.Lean(PadAxis.LeftStickY, 1), static device => device.Lean(PadAxis.LeftStickY, 0)) : Grip.Of(Key.W);

    private Grip Sidearm => By(_controls.quickSlot[0]);

    /// <summary>A gamepad has a cross in its place.</summary>
    private Grip NextWeapon => isByPad ? By(_controls.nextWeapon) : new("wheel", static device => device.TurnWheel(-1), static _ => { });

    private static Hindrance Drawing => new("the gun is drawn", static () => Ground.Take(Ground.Weapons[0]), static () => !Weapon.handsAnim.GetState().Is("Draw"));

    private static Hindrance Loading => new("the gun is loaded", static () => Weapon.Reload(), static () => !Weapon.isReloading);

    private static Hindrance Charging => new("it is charged", static () =>
    {
        Charge.Use();
        Player.SetHealth(1);
    }, static () => Charge.isActive);

    private Hindrance Flying => new("he can jump again", () => ground.Tap(By(_controls.jump)), static () => Body.IsGrounded() && Body.CanJump());

    private Hindrance ComingToDoorway => new("he comes to the doorway", () => WalkTo(Doorway.Transform), static () => Hud.nailButton.view.isShowingNow);

    private Hindrance ComingToCounter => new("something is offered", () => WalkTo(WeaponShopTrigger.Instance!.Transform), static () => Hud.shopButton.view.isShowingNow);

    private Hindrance ClosingWindow => new("a window has gone", () =>
    {
        OpenSettings();
        UIManager.Topmost!.Close();
    }, static () => PlayButtonView.Instance!.cgView.isShowingNow);

    private Hindrance OpeningMap => new("the map listens", () =>
    {
        UIManager.Topmost!.Close();
        ground.Run(ground.Rate);
        PlayButtonView.OpenMap();
    }, static () => WindowKeys.Listening?.Heeds(nameof(ControlBindings.decline)) == true);

    private Grip By(ControlBindings.Binding control) => Grip.Of((isByPad ? control.pad : control.keys)[0]);

    /// <summary>From where it offers nothing yet.</summary>
    private void WalkTo(Transform place)
    {
        StandBefore(place, Far);
        ground.Run(ground.Rate);
        Ahead.Press(ground.Device);
    }

    private void StandAtCounter()
    {
        StandBefore(WeaponShopTrigger.Instance!.Transform, 0);
        ground.RunUntil(static () => Hud.shopButton.view.isShowingNow, atMost: 3);
    }

    private void StandAtDoorway()
    {
        foreach (var plank in GameObject.FindAll<Plank>())
            Doorway.PlankDestroy((Plank)plank);
        StandBefore(Doorway.Transform, Near);
        ground.RunUntil(static () => Hud.nailButton.view.isShowingNow, atMost: 0.2f);
    }

    /// <summary>He looks at it, and who runs on stays there.</summary>
    private static void StandBefore(Transform place, float distance) =>
        Ground.Stand((place.Position + place.Forward * distance) with { Y = Body.Transform.Position.Y }, Turn.Towards(-place.Forward));

    private void TakeUltimate()
    {
        var ultimate = (AbstractUltimateBonus)Resources.Asset<AbstractBonus>(Ultimate)!;
        ultimate.timeToActive = 1; // enough to come too early
        ultimate.AddBonus();
        ground.Run(ground.Rate); // its button comes
    }

    private void OpenSettings()
    {
        Hud.OpenSettingsWindow();
        ground.Run(ground.Rate);
    }
}
