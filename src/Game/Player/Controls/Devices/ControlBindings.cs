using System.Globalization;
using System.Reflection;
using Engine.Input;

namespace Korvath;

/// <summary>Which keys and gamepad buttons do what: <c>data/controls.xml</c>.</summary>
public class ControlBindings : DataAsset
{
    public Binding shoot = new();
    public Binding zoom = new();
    public Binding reload = new();
    public Binding crouch = new();
    public Binding jump = new();
    public Binding run = new();
    /// <summary>The first visible one of the buttons that offer something.</summary>
    public Binding action = new();
    public Binding play = new();
    public Binding nail = new();
    public Binding ultimate = new();
    public Binding skipCountdown = new();
    /// <summary>What the player has in a run.</summary>
    public Binding skills = new();
    /// <summary>The road of the pass, in the hub.</summary>
    public Binding pass = new();
    public Binding nextWeapon = new();
    public Binding previousWeapon = new();
    public List<Binding> quickSlot = [];
    /// <summary>Frees the cursor while held; a tap of its first key frees it until the next tap or step.</summary>
    public Binding freeCursor = new();
    public Binding back = new();
    /// <summary>Held while a film runs.</summary>
    public Binding skipFilm = new();
    /// <summary>The two answers that a window may want, and the way through its tabs.</summary>
    public Binding confirm = new();
    public Binding decline = new();
    public Binding previousTab = new();
    public Binding nextTab = new();
    public Binding previousCard = new();
    public Binding nextCard = new();
    /// <summary>What the arsenal sells for the chosen weapon.</summary>
    public Binding skins = new();
    public Binding magazine = new();
    /// <summary>Lists what a pack holds. A mouse finds the small "i".</summary>
    public Binding contents = new();
    /// <summary>In the choice between two places of a run.</summary>
    public Binding drawAnew = new();
    public Binding goHome = new();
    /// <summary>Buttons of the main menu, where nobody walks or fights.</summary>
    public Binding signIn = new();
    public Binding feedback = new();
    public Binding exit = new();

    public static ControlBindings Current => Resources.Asset<ControlBindings>("controls")!;

    /// <summary>The control of a field's name; a list's entry has its number behind it, as in "quickSlot 3". "Vertical +" is one way of an axis, for who wants to read its keys.</summary>
    public static Binding? Find(string control)
    {
        var name = control.Split(' ');
        if (Resources.Asset<AxisSet>("axes")?.axis.Find(axis => axis.name == name[0]) is { } axis)
            return new Binding { keys = name[^1] == "+" ? axis.positive : axis.negative };
        return typeof(ControlBindings).GetField(name[0], BindingFlags.Public | BindingFlags.Instance)?.GetValue(Current) switch
        {
            Binding binding => binding,
            List<Binding> list when name.Length == 2 => list.ElementAtOrDefault(int.Parse(name[1], CultureInfo.InvariantCulture) - 1),
            _ => null,
        };
    }

    /// <summary>Names keys that would do two things at once.</summary>
    protected override void Read(ContentNode node)
    {
        base.Read(node);
        var users = new Dictionary<string, string>();
        foreach (var binding in node.Children)
            foreach (var key in $"{binding.Text("keys")} {binding.Text("pad")}".Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (!users.TryAdd(key, binding.Name) && !IsShared(users[key], binding.Name))
                    binding.Report($"{key} is already used by <{users[key]}>");
    }

    /// <summary>The hub's play button shows only where there is nothing else to do, nobody fires an ultimate there, and under a window, in a film or in the menu nothing else listens.</summary>
    private static bool IsShared(string first, string second) =>
        (first, second) is (nameof(action), nameof(play)) or (nameof(ultimate), nameof(pass))
            or (_, nameof(confirm) or nameof(decline) or nameof(previousTab) or nameof(nextTab) or nameof(previousCard) or nameof(nextCard) or nameof(skins) or nameof(magazine) or nameof(contents) or nameof(signIn) or nameof(feedback) or nameof(exit) or nameof(skipFilm)
                or nameof(drawAnew) or nameof(goHome));

    /// <summary>Keys by their place on an English keyboard.</summary>
    public class Binding
    {
        public Key[] keys = [];
        public Key[] pad = [];

        public bool IsHeld => IsAny(keys, Keys.IsHeld) || IsAny(pad, Keys.IsHeld);

        public bool WasPressed => IsAny(keys, Keys.WasPressed) || IsAny(pad, Keys.WasPressed);

        /// <summary>Let go by the loss of focus or device, not by the player.</summary>
        public bool WasLost => IsAny(keys, Keys.WasLost) || IsAny(pad, Keys.WasLost);

        /// <summary>What the player reads on the device he uses; empty for fingers.</summary>
        public string Label(DeviceKind device) => device switch
        {
            DeviceKind.KeyboardAndMouse when keys.Length > 0 => Keys.Label(keys[0]),
            DeviceKind.Gamepad when pad.Length > 0 => Keys.Label(pad[0]),
            _ => "",
        };

        private static bool IsAny(Key[] keys, Func<Key, bool> test)
        {
            foreach (var key in keys)
                if (test(key))
                    return true;
            return false;
        }
    }
}
