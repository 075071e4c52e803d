using UI;

namespace Korvath;

/// <summary>Charges the player's ultimate, shows that on its button, and fires.</summary>
public class UltaController : StartedByPerk
{
    private const float _updateTime = 0.5f;

    private AbstractUltimateBonus? ulta;
    private UltaWeapon? weapon;
    private UltaButton? _button;
    private PlayerHealthController _player;
    private Pace _checks;
    private float timer;
    private EarlyPress _press;

    /// <summary>Fully charged.</summary>
    public bool isActive { get; private set; }

    protected override AbstractBonus? Perk => ulta;

    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    private static AbstractMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone();

    private static bool IsInLevel => GameplayManager.Instance.OrNone() is { currentLevelSerialNumber: > 0 } && Mission is not RoguelikeBaseMission;

    /// <summary>Seconds of a full charge; upgrades may leave none.</summary>
    private float ChargeTime => ulta!.timeToActive - (GameplayManager.Abilities.GetBonus<DamageIncreaseUltaGroupPumping>()?.GetCooldownTime() ?? 0);

    /// <summary>Takes an ultimate, fully charged. What is in hand stays there, whoever it belonged to.</summary>
    public void Init(AbstractUltimateBonus ultimate)
    {
        ulta = ultimate;
        _button.OrNone()?.InitBonus(ultimate);
        UpdateField();
        UpdateButtonState();
        if (ultimate.HasWeapon && !weapon.Exists())
            TakeWeapon(ultimate);
        timer = ChargeTime;
        _press.Forget(); // it was for the one before
    }

    /// <summary>Fires if it can, or in a moment if it is charged by then. The charge is gone whatever comes of it.</summary>
    public void Use()
    {
        _press.Press();
        if (!isActive || _player.isDead)
            return;
        if (weapon.Exists())
            weapon.Use(ulta!);
        else
            ulta!.Use(Transform);
        timer = 0;
        _press.Forget();
        isActive = false;
    }

    public override void Disable()
    {
        Enabled = false; // or it would show the button once more in what is left of this frame
        ShowButton(false);
        if (weapon.Exists())
            Destroy(weapon.GameObject);
        Destroy(this);
    }

    protected override void OnCreated() => _player = GetComponent<PlayerHealthController>()!;

    protected override void OnEnabled()
    {
        _button = Hud?.ultaUseButton.OrNone();
        _button?.Button.onClick.Add(Use);
    }

    protected override void OnDisabled() => _button.OrNone()?.Button.onClick.Remove(Use);

    protected override void OnLateUpdate()
    {
        if (ulta is null)
            return;
        if (_checks.IsDue(_updateTime))
            UpdateButtonState();
        if (isActive)
            return;
        timer += Time.Delta;
        if (timer >= ChargeTime)
        {
            timer = ChargeTime;
            isActive = true;
            if (_press.IsDue())
                Use();
        }
        UpdateField();
    }

    private void TakeWeapon(AbstractUltimateBonus ultimate)
    {
        if (!ultimate.weapon.Exists() || Engine.Rendering.Camera.Main is not { } eye)
            return;
        weapon = Copy(ultimate.weapon);
        weapon.Init(eye.Transform);
    }

    private void UpdateField() =>
        _button.OrNone()?.UpdateView(isActive, ChargeTime > 0 ? (int)(timer / ChargeTime * 100) : 100);

    /// <summary>The HUD forgets the button when the player dies, and gets it back when he stands again.</summary>
    private void UpdateButtonState()
    {
        if (!_player.isDead && Hud is { } hud && hud.showUltaUseButton != IsInLevel)
            ShowButton(IsInLevel);
    }

    /// <summary>Under a window the controls are away, and come back with its end.</summary>
    private static void ShowButton(bool show)
    {
        if (Hud is not { } hud)
            return;
        hud.showUltaUseButton = show;
        if (hud.playerControls.OrNone() is not { isShowingNow: false })
            hud.ShowGUI();
        else if (!show)
            hud.ultaUseButton.OrNone()?.Hide();
    }
}
