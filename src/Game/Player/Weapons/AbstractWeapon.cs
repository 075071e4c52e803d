namespace Korvath;

/// <summary>A weapon in the player's arsenal. It lives on the object of its slot and works while that is shown.
/// Its kinds say when it may fire and what happens then.</summary>
public abstract partial class AbstractWeapon : AbstractItem
{
    /// <summary>Seconds after a shot in which the trigger counts as held.</summary>
    private const float HoldMemory = 0.5f;
    /// <summary>How much faster the hands come back from the shells for who pulls the trigger: he has somebody before him.</summary>
    private const float HasteToFire = 2.5f;
    private const float UsageStep = 5;
    private const float RunValue = 0.2f;

    [RunTime] public GameObject handsRoot;
    [RunTime] public WeaponComponents weaponComponents;

    /// <summary>Where the sights are while the hands rest; none if the skin alone says where they aim.</summary>
    [RunTime] public Vector3? sight;

    /// <summary>What the skin makes of the damage.</summary>
    [RunTime] public float damageMiltiplicator = 1;

    protected Animator _handsAnim;
    protected Animator? _weaponAnim;
    protected readonly AnimatorsContainer _animsContainer = new();
    protected bool _isReloading;
    protected bool _isRunning;
    protected bool _isJumping;
    protected bool _isDrawing;
    protected bool _isHolding;
    protected bool _isInitialized;

    private PlayerHealthController? _player;
    private Engine.Rendering.Material? _currentSkinMaterial;
    private float _holdTime;
    private float _timeActive;
    private float _timeUsage;

    public WeaponItemData weaponData => (WeaponItemData)itemData;

    public Animator handsAnim => _handsAnim;

    public bool isReloading => _isReloading;

    protected static PlayerInputController? Input => PlayerInputController.Instance.OrNone();

    protected static AbstractAbilities Perks => GameplayManager.Abilities;

    protected int ItemID => itemData.itemID;

    /// <summary>The hit damage before perks. In a run it grows with the weapon's level.</summary>
    public int currentDamage => (int)MathF.Ceiling(damageMiltiplicator
        * (RoguelikeManager.IsRoguelikeNow ? weaponData.baseDamage * (RoguelikeManager.Items.GetWeaponByID(ItemID)?.Level ?? 1) : weaponData.damage));

    /// <summary>What the player's plight makes of the damage of whatever flies.</summary>
    protected static float RangedFactor => PlayerHealthController.Instance.OrNone()?.GetIsRedScreenOnMultipler(isMelee: false) ?? 1;

    public bool IsPlayreMovement => FP_Controller.Instance.OrNone()?.IsMovement() == true;

    public bool IsSimpleZombie(Damageable? target) => UnitOf(target) is { } unit && unit.unitType != UnitType.ZombieBoss;

    public override void UseItem() => GameObject.SetActive(true);

    public override void StopUseItem()
    {
        ResetReload();
        GameObject.SetActive(false);
    }

    public override int GetCount() => currentAmmoInMag + currentAmmoInPack;

    public override void AddCount(int count) => AddMag(count);

    /// <summary>Makes the weapon ready once its slot has given it data, hands and model parts. Another one may be in hand.</summary>
    public virtual void Init(Animator? weaponAnim, Animator handsAnim)
    {
        _handsAnim = handsAnim;
        _weaponAnim = weaponAnim;
        _animsContainer.AddAnimator(handsAnim);
        _animsContainer.AddAnimator(weaponAnim);
        _player = PlayerHealthController.Instance.OrNone();
        _player?.onPlayerDeath.Add(CheckAmmoOnDeath);
        InitSound();
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Add(InitSound);
        DLC_Unpacker.Instance.OrNone()?.onTextureDlcLoaded.Add(UpdateMaterialsFromDLC);
        InitAmmo();
        foreach (var feature in GetComponentsBelow<AbstractWeaponFeature>(withHidden: true))
            feature.Init(this);
        _isInitialized = true;
    }

    /// <summary>The end of each frame's work.</summary>
    public virtual void UpdateParams() { }

    public void UpdateDamage(float multiplier) => damageMiltiplicator = multiplier;

    /// <summary>Puts a skin on; none means the weapon's own look.</summary>
    public void UpdateMaterials(Engine.Rendering.Material? material)
    {
        _currentSkinMaterial = material ?? weaponData.defaultMaterial;
        UpdateMaterialsFromDLC();
    }

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        _timeActive = 0;
        _click.Forget();
        _loadPress.Forget();
        if (Input is { } input)
            HearClick(input); // a click in the frame of the change would meet neither weapon
        UpdateAllSoundAttributes(); // he last held it elsewhere
        PlaySound(WeaponSound.Draw);
        _animsContainer.Rebind();
        _isDrawing = true; // or held sights would come up for the one frame before the hands tell
        if (FP_Controller.Instance.OrNone() is { } body)
            body.runSpeedFactor = weaponData.runSpeedFactor;
        ResetAim();
        weaponData.casingObjectData?.ReservationPoolObject(weaponData.maxAmmoInMag / 2);
    }

    protected override void OnDisabled()
    {
        if (!_isInitialized)
            return;
        WeaponCamera.Instance.OrNone()?.Widen(weaponData.cameraDefaultFov);
        StopSound(WeaponSound.Shot, SoundStop.Fading); // who changes weapons as he fires still hears the bang
        foreach (var sound in (ReadOnlySpan<WeaponSound>)[WeaponSound.Draw, WeaponSound.Reload, WeaponSound.NoBullet])
            StopSound(sound, SoundStop.AtOnce);
    }

    protected override void OnDestroyed()
    {
        _player.OrNone()?.onPlayerDeath.Remove(CheckAmmoOnDeath);
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Remove(InitSound);
        DLC_Unpacker.Instance.OrNone()?.onTextureDlcLoaded.Remove(UpdateMaterialsFromDLC);
        ReleaseAllSounds();
    }

    protected override void OnUpdate()
    {
        if (!_isInitialized || Input is not { } input)
            return;
        _timeActive += Time.Delta;
        UpdateAllSoundAttributes();
        UpdateAim(input);
        Scatter.Shake(inaccuracyValue);
        UpdateHold();
        AnimationCheck();
        FireIfWanted(input);
        CheckZoom();
        MoveHands();
        LoadIfWanted(input);
        UpdateStatistics();
        UpdateParams();
    }

    /// <summary>Reads from the hands' state what the weapon is doing.</summary>
    protected virtual void AnimationCheck()
    {
        var state = _handsAnim.GetState();
        _isRunning = state.Is("Run");
        _isJumping = state.Is("Jump");
        _isDrawing = state.Is("Draw");
        FollowReload(state);
    }

    /// <summary>The hands and the weapon jump with the shot, each time anew.</summary>
    protected void Kick()
    {
        var shotsASecond = (float)(1 / Math.Max(0.001, Time.Now - _lastFired));
        _animsContainer.SetFloat("ShootingSpeed", Math.Clamp(shotsASecond, 1, 3));
        if (_handsAnim.GetBool("isAiming"))
            _animsContainer.SetTrigger("Shoot");
        else
            _animsContainer.Play("Fire");
        KickView();
    }

    /// <summary>Also whenever textures have arrived: a newer one may be among them.</summary>
    private void UpdateMaterialsFromDLC()
    {
        if (_currentSkinMaterial is { } skin)
            weaponComponents.Paint(skin);
    }

    private void UpdateHold()
    {
        if (Time.Now - _lastFired > HoldMemory)
            _isHolding = false;
        _holdTime = _isHolding ? _holdTime + Time.Delta : 0;
    }

    private void MoveHands()
    {
        var body = FP_Controller.Instance.OrNone();
        _animsContainer.SetFloat("DrawSpeed", weaponData.drawSpeed);
        var haste = BreaksLoading ? HasteToFire : 1;
        _animsContainer.SetFloat("ReloadSpeed", weaponData.reloadSpeed * haste);
        if (weaponData.usesInsert)
            _animsContainer.SetFloat("CloseSpeed", haste);
        _animsContainer.SetFloat("RunSpeedFactor", FP_CameraLook.Instance.OrNone()?.GetAnimSpeedFactor() ?? 1);
        _animsContainer.SetFloat("Run", body?.IsRunning() == true ? RunValue : 0);
        if (body?.IsTakingOff == true && !_isReloading)
            _animsContainer.Play("Jump");
    }

    /// <summary>Time spent in the hub or on the way says nothing about a weapon, and on the way home the result is saved already.</summary>
    private void UpdateStatistics()
    {
        if (GameplayManager.IsPlayerOnBase() || LocationLoadManager.Instance.OrNone() is { IsBusy: true })
            return;
        _timeUsage += Time.Delta;
        if (_timeUsage < UsageStep)
            return;
        var statistics = PlayerDataManager.Data.StatisticWeapons;
        statistics.SetWeaponUsageTime(ItemID, (int)(statistics.GetWeaponUsageTime(ItemID) + _timeUsage));
        _timeUsage = 0;
    }

    private static Unit? UnitOf(Damageable? target) => target.OrNone()?.GetComponent<Unit>();
}
