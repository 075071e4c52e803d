using System.Reflection;

namespace Korvath;

/// <summary>Where keys are heard. Two may be the same if they share no place.</summary>
[Flags]
internal enum KeyPlace
{
    /// <summary>Each window is a place of its own, and its file says what is heard there.</summary>
    Window = 0,
    /// <summary>At home while nothing is offered, so that PLAY shows.</summary>
    Home = 1,
    /// <summary>At home before something that is offered.</summary>
    Offer = 2,
    Fight = 4,
    Run = 8,
    Film = 16,
    Menu = 32,

    Fights = Fight | Run,
    Walking = Home | Offer | Fights,
    Anywhere = Walking | Film | Menu,
}

/// <summary>Where a control of <see cref="ControlBindings"/> is heard.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class HeardAttribute(KeyPlace places) : Attribute
{
    public KeyPlace Places => places;

    /// <summary>Those of the control with this name.</summary>
    public static KeyPlace PlacesOf(string control) => typeof(ControlBindings).GetField(control)?.GetCustomAttribute<HeardAttribute>()?.Places ?? KeyPlace.Anywhere;
}
