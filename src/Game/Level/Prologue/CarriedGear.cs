namespace Korvath;

/// <summary>The gear in the hand of the one who will drop it; once it lies on the ground, it is no longer in his hand. In a film it stays there.</summary>
public class CarriedGear : Component
{
    protected override void OnUpdate()
    {
        if (GetComponentAbove<Unit>(withHidden: true) is { forceSpawnDetailAfterDeath: false })
            Destroy(GameObject);
    }
}
