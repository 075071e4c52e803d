namespace Korvath;

/// <summary>Spare: broken lamps have a <see cref="LampFlicker"/>. A lamp with a loose contact: now it is there, now it isn't.</summary>
public class MeshLightFlicker : Component
{
    /// <summary>Not the flicker's own object, which would go out for ever.</summary>
    [Optional] public GameObject? obj;
    public float updateTime = 0.1f;

    /// <summary>How often it is off, 0 to 1.</summary>
    public float onOffProbabilityValue = 0.2f;

    private Pace _changes;

    protected override void OnUpdate()
    {
        if (obj.Exists() && _changes.IsDue(updateTime))
            obj.SetActive(Chance.Value > onOffProbabilityValue);
    }
}
