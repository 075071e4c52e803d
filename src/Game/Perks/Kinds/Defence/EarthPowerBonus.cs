namespace Korvath;

/// <summary>The player heals by so many points while he stands still.</summary>
public class EarthPowerBonus : RunPerk
{
    /// <summary>Seconds that he must stand.</summary>
    public float cooldown = 3;
    public SoundReference healthAddSoundEvent;

    public override string NameKey => "EARTH_POWER";
    public override bool? IsHeldOnce => true;

    public override void AddBonus()
    {
        base.AddBonus();
        PlayerHealthController.Instance.OrNone()?.GameObject.AddComponent<EarthPowerController>().Init(this);
    }

    public override void DisableBonus() => StartedByPerk.End(this);
}
