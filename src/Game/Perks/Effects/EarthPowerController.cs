namespace Korvath;

/// <summary>Heals the player while he stands still.</summary>
public class EarthPowerController : StartedByPerk
{
    private readonly SoundEventItem _healthAddSound = new();
    private EarthPowerBonus? bonus;
    private FP_Controller _fpController;
    private bool isMove;
    private float time;

    protected override AbstractBonus? Perk => bonus;

    public void Init(EarthPowerBonus perk)
    {
        bonus = perk;
        _healthAddSound.Init(perk.healthAddSoundEvent);
    }

    public override void Disable() => Destroy(this);

    protected override void OnCreated() => _fpController = GetComponent<FP_Controller>()!;

    protected override void OnEnabled() => _fpController.OnInput.Add(OnInput);

    protected override void OnDisabled() => _fpController.OnInput.Remove(OnInput);

    protected override void OnDestroyed()
    {
        _healthAddSound.Stop(SoundStop.AtOnce);
        _healthAddSound.Release();
    }

    protected override void OnUpdate()
    {
        if (isMove || bonus is null)
            return;
        _healthAddSound.UpdateAttributes(GameObject);
        time += Time.Delta;
        if (time <= bonus.cooldown)
            return;
        time = 0;
        if (GetComponent<PlayerHealthController>()!.HealPlayer(bonus.value, force: false, revive: false, playSound: false))
            _healthAddSound.Play();
    }

    private void OnInput(float x, float y)
    {
        isMove = x != 0 || y != 0;
        if (isMove)
            time = 0;
    }
}
