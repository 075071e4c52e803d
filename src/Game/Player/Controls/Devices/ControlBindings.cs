using System.Globalization;
using System.Reflection;
using Engine.Input;

namespace Korvath;

/// <summary>Which keys and gamepad buttons do what: <c>data/controls.xml</c>.</summary>
public class ControlBindings : DataAsset
{
    [Heard(KeyPlace.Walking)] public Binding shoot = new();
    [Heard(KeyPlace.Walking)] public Binding zoom = new();
    [Heard(KeyPlace.Walking)] public Binding reload = new();
    [Heard(KeyPlace.Walking)] public Binding crouch = new();
    [Heard(KeyPlace.Walking)] public Binding jump = new();
    [Heard(KeyPlace.Walking)] public Binding run = new();
    /// <summary>The first visible one of the buttons that offer something.</summary>
    [Heard(KeyPlace.Offer | KeyPlace.Fights)] public Binding action = new();
    [Heard(KeyPlace.Home)] public Binding play = new();
    /// <summary>The map of levels from where something else is offered, and PLAY has no place.</summary>
    [Heard(KeyPlace.Offer)] public Binding map = new();
    [Heard(KeyPlace.Fights)] public Binding nail = new();
    [Heard(KeyPlace.Fights)] public Binding ultimate = new();
    [Heard(KeyPlace.Fights)] public Binding skipCountdown = new();
    /// <summary>What the player has in a run.</summary>
    [Heard(KeyPlace.Run)] public Binding skills = new();
    /// <summary>The road of the pass.</summary>
    [Heard(KeyPlace.Home | KeyPlace.Offer)] public Binding pass = new();
    /// <summary>Ammunition and medkits, wherever one stands.</summary>
    [Heard(KeyPlace.Home | KeyPlace.Offer)] public Binding quickShop = new();
    [Heard(KeyPlace.Walking)] public Binding nextWeapon = new();
    [Heard(KeyPlace.Walking)] public Binding previousWeapon = new();
    [Heard(KeyPlace.Walking)] public List<Binding> quickSlot = [];
    /// <summary>Frees the cursor while held; a tap of its first key or on the gamepad frees it until the next tap or step.</summary>
    [Heard(KeyPlace.Walking)] public Binding freeCursor = new();
    /// <summary>Opens the settings. Under a window it means <see cref="decline"/>.</summary>
    [Heard(KeyPlace.Walking | KeyPlace.Film | KeyPlace.Menu)] public Binding back = new();
    /// <summary>Held.</summary>
    [Heard(KeyPlace.Film)] public Binding skipFilm = new();
    /// <summary>The two answers that a window may want, and the way through its tabs.</summary>
    [Heard(KeyPlace.Window | KeyPlace.Menu)] public Binding confirm = new();
    [Heard(KeyPlace.Window)] public Binding decline = new();
    [Heard(KeyPlace.Window)] public Binding previousTab = new();
    [Heard(KeyPlace.Window)] public Binding nextTab = new();
    /// <summary>Through those that a page has of its own.</summary>
    [Heard(KeyPlace.Window)] public Binding previousInnerTab = new();
    [Heard(KeyPlace.Window)] public Binding nextInnerTab = new();
    [Heard(KeyPlace.Window)] public Binding previousCard = new();
    [Heard(KeyPlace.Window)] public Binding nextCard = new();
    /// <summary>What the arsenal sells for the chosen weapon.</summary>
    [Heard(KeyPlace.Window)] public Binding skins = new();
    [Heard(KeyPlace.Window)] public Binding magazine = new();
    /// <summary>The pack of money that covers what the player lacks for the price.</summary>
    [Heard(KeyPlace.Window)] public Binding missingMoney = new();
    /// <summary>Lists what a pack holds. A mouse finds the small "i".</summary>
    [Heard(KeyPlace.Window)] public Binding contents = new();
    /// <summary>The same for a second one beside it.</summary>
    [Heard(KeyPlace.Window)] public Binding otherContents = new();
    /// <summary>In the choice between two places of a run.</summary>
    [Heard(KeyPlace.Window)] public Binding drawAnew = new();
    [Heard(KeyPlace.Window)] public Binding goHome = new();
    [Heard(KeyPlace.Menu)] public Binding signIn = new();
    [Heard(KeyPlace.Menu)] public Binding feedback = new();
    [Heard(KeyPlace.Menu)] public Binding exit = new();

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

    /// <summary>Keys by their place on an English keyboard.</summary>
    public class Binding
    {
        public Key[] keys = [];
        public Key[] pad = [];

        public bool IsHeld => IsAny(keys, Keys.IsHeld) || IsAny(pad, Keys.IsHeld);

        public bool WasPressed => IsAny(keys, Keys.WasPressed) || IsAny(pad, Keys.WasPressed);

        /// <summary>Let go by the loss of focus or device, not by the player.</summary>
        public bool WasLost => IsAny(keys, Keys.WasLost) || IsAny(pad, Keys.WasLost);

        /// <summary>What the player reads on the device he uses, for the first of its keys or a further one; empty for fingers.</summary>
        public string Label(DeviceKind device, int place = 0) => device switch
        {
            DeviceKind.KeyboardAndMouse when keys.Length > place => Keys.Label(keys[place]),
            DeviceKind.Gamepad when pad.Length > place => Keys.Label(pad[place]),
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
