using Korvath;

namespace Benchmarks.Hands;

/// <summary>What somebody should be doing by the keys that he holds. Of two that exclude each other the later press counts, and the first again once that one is let go.</summary>
internal sealed class Stance(bool isByPad)
{
    private const float Rising = 4;

    private readonly HashSet<Control> _held = [];

    /// <summary>The last press of each, in their order, also if it isn't held any more.</summary>
    private readonly List<Control> _presses = [];

    private int _jumps;
    private bool _isRising;

    /// <summary>A gamepad's button switches it.</summary>
    private bool _isLow;

    private Control? _lastChange;

    private static PlayerInputController Input => PlayerInputController.Instance!;

    private static bool CanAim => !Ground.Weapon.weaponData.isMeleeWeapon && Input.touchScreenInputs.zoomButton.IsUsable;

    private bool WantsToRun => IsHeld(Control.Run) && IsHeld(Control.Ahead);

    private bool Aims => IsHeld(Control.Aim) && CanAim;

    public bool Fires => IsHeld(Control.Fire);

    public void Begin()
    {
        _held.Clear();
        _presses.Clear();
        (_jumps, _isRising, _isLow, _lastChange) = (0, false, false, null);
    }

    /// <summary>He presses what he doesn't hold, and lets go of what he holds. True for a press.</summary>
    public bool Change(Control control)
    {
        if (_held.Remove(control))
            return false;
        _held.Add(control);
        _presses.Remove(control);
        _presses.Add(control);
        if (control == Control.Jump)
            _jumps++;
        if (control is Control.NextWeapon or Control.FirstWeapon)
            _lastChange = control;
        _isLow = control switch { Control.Crouch => !_isLow, Control.Run or Control.Jump => false, _ => _isLow };
        return true;
    }

    public void LetGo() => _held.Clear();

    /// <summary>After each frame.</summary>
    public void Watch()
    {
        var isRising = Ground.Body.WantedVelocity.Y > Rising;
        if (isRising && !_isRising)
            _jumps--;
        _isRising = isRising;
    }

    public List<string> FindFaults()
    {
        var (runs, aims) = (Ground.Body.IsRunning(), Ground.Weapon.PrevAiming);
        var faults = new List<string>();
        Expect(runs && !(isByPad ? IsHeld(Control.Ahead) : WantsToRun), "he runs");
        Expect(aims && !Aims, "he aims");
        Expect(runs && aims, "he runs and aims");
        Expect(Input.Shoot() != Fires, Input.Shoot() ? "he fires" : "he doesn't fire");
        Expect(Ground.Body.IsCrouching() != (isByPad ? _isLow : IsHeld(Control.Crouch)), Ground.Body.IsCrouching() ? "he crouches" : "he doesn't crouch");
        Expect(_lastChange == Control.FirstWeapon && Ground.Weapon.weaponData.name != Ground.Weapons[0], "he holds another weapon than he chose");
        Expect(_jumps < 0, "he has jumped more often than he wanted");
        if (!Fires)
        {
            var mayRun = isByPad ? runs : WantsToRun; // a gamepad's stick runs on when it was pressed once
            Expect(!aims && Aims && !(mayRun && IsLater(Control.Run, Control.Aim)), "he doesn't aim");
            Expect(!runs && WantsToRun && !_isLow && !(Aims && IsLater(Control.Aim, Control.Run)), "he doesn't run");
        }
        return faults;

        void Expect(bool isWrong, string fault)
        {
            if (isWrong)
                faults.Add(fault);
        }
    }

    private bool IsHeld(Control control) => _held.Contains(control);

    private bool IsLater(Control one, Control other) => _presses.IndexOf(one) > _presses.IndexOf(other);
}

internal enum Control
{
    Ahead,
    Run,
    Aim,
    Fire,
    Jump,
    Crouch,
    Reload,
    NextWeapon,
    FirstWeapon,
}
