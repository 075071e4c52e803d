namespace Korvath;

/// <summary>Turns the aiming joints of units that shoot.</summary>
public class IKHandler : Component
{
    public virtual void Init() { }

    public virtual void Recoil() { }
}
