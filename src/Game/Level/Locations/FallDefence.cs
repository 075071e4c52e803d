using Engine.Physics;

namespace Korvath;

/// <summary>A volume below a level: whoever falls out of the world begins again at its marker.</summary>
public class FallDefence : Component
{
    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer())
            return;
        GameplayManager.Instance.OrNone()?.BringBack();
        other.GetComponent<FP_Controller>()?.ResetMove(); // or the speed of his fall would push him through the floor
    }
}
