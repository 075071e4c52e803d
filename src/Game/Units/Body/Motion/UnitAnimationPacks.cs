namespace Korvath;

// The packs of clips that make the common machine this unit's own.
public partial class UnitAnimationController
{
    private static readonly string[] supportedAnimationPacks =
    [
        "idle", "walk", "run", "ram", "strafe", "jump", "attack_throw", "attack_special",
        "attack_melee_l", "attack_melee_r", "attack_eat", "defence", "damage", "death",
    ];

    private readonly AnimationTypesContainer _animationTypesContainer = new();
    private readonly DamageItem _damageItem = new();
    private UnitAnimationsPack? _idleAnimPack;
    private UnitAnimationsPack? _walkAnimPack;
    private UnitAnimationsPack? _runAnimPack;
    private UnitAnimationsPack? _ramAnimPack;
    private UnitAnimationsPack? _strafeAnimPack;
    private UnitAnimationsPack? _meleeAttackAnimPack;
    private UnitAnimationsPack? _specialAttackAnimPack;

    public StateMachine? GetAnimatorController() => _unit.OrNone()?.unitCommonData.unitAnimationsPackList.animatorController;

    public UnitAnimationsPack? GetAnimationsPack(string? packName) => _unit.unitCommonData.unitAnimationsPackList.GetAnimationsPack(packName);

    /// <summary>The name of the unit's pack for each kind of motion.</summary>
    public static Dictionary<string, string?> GetAnimPackNames(AbstractUnitData.PacksItem packs) =>
        supportedAnimationPacks.ToDictionary(key => key, key => NameOf(packs, key));

    public void ResetAnimPacks() => SetAnimPacks(null);

    /// <summary>Gives the machine the unit's clips; a day's packs come in place of those of the same kind.</summary>
    public void SetAnimPacks(List<ZombieVisualModifierData.AnimItem>? modifiers)
    {
        if (!mainAnimator.Exists() || GetAnimatorController() is not { } machine)
            return;
        mainAnimator.Machine = machine;
        mainAnimator.RestoreClips();
        _smbArray = mainAnimator.Behaviours.OfType<AbstractSMB>().ToArray();

        var data = _unit.unitData.anims;
        canCollapseAfterFall = data.canCollapseAfterFall;
        foreach (var (key, packName) in GetAnimPackNames(data.packs))
            if (GetAnimationsPack(packName) is { } pack)
                TakePack(key, Replace(pack, key, modifiers));
    }

    /// <summary>Walks or runs. The speed is a tenth of the real one.</summary>
    public void Follow(float speed, float maxSpeed)
    {
        if (!mainAnimator.Exists())
            return;
        mainAnimator.SetBool("Ram", false);
        mainAnimator.SetBool("Strafe", false);
        var variant = _walkAnimPack is { } walk ? Walk(walk, speed, maxSpeed) : Chance.Range(1, 4);
        mainAnimator.SetFloat("MoveType", variant, 1);
    }

    public void Ram(float speed, float maxSpeed)
    {
        if (!mainAnimator.Exists())
            return;
        mainAnimator.SetBool("Strafe", false);
        mainAnimator.SetBool("Walk", false);
        mainAnimator.SetBool("Run", false);
        if (_ramAnimPack is not { } ram)
            return;
        mainAnimator.SetBool("Ram", true);
        mainAnimator.SetFloat("RamSpeed", ram.speedMultiplier * Math.Max(1, speed));
    }

    /// <summary>Both speeds are seen from the unit.</summary>
    public void Strafe(float vertical, float horizontal)
    {
        if (!mainAnimator.Exists() || _strafeAnimPack is not { } strafe)
            return;
        mainAnimator.SetBool("Ram", false);
        mainAnimator.SetFloat("StrafeSpeed", strafe.speedMultiplier);
        mainAnimator.SetBool("Strafe", true);
        mainAnimator.SetFloat("Vertical", vertical, 0.5f);
        mainAnimator.SetFloat("Horizontal", horizontal, 0.5f);
    }

    private int Walk(UnitAnimationsPack walk, float speed, float maxSpeed)
    {
        mainAnimator!.SetBool("Walk", speed > 0.01f);
        mainAnimator.SetFloat("WalkSpeed", Math.Max(0.01f, walk.speedMultiplier * speed));
        var isRunning = _runAnimPack is not null && speed * 10 > maxSpeed * 0.5f;
        mainAnimator.SetBool("Run", isRunning);
        mainAnimator.SetFloat("RunSpeed", (_runAnimPack?.speedMultiplier ?? 0) * speed);
        return _animationTypesContainer.GetAnimationType(isRunning ? _runAnimPack : walk);
    }

    private static string? NameOf(AbstractUnitData.PacksItem packs, string key) => key switch
    {
        "idle" => packs.idle,
        "walk" => packs.walk,
        "run" => packs.run,
        "ram" => packs.ram,
        "strafe" => packs.strafe,
        "jump" => packs.jump,
        "attack_throw" => packs.attackThrow,
        "attack_special" => packs.attackSpecial,
        "attack_melee_l" => packs.attackMeleeL,
        "attack_melee_r" => packs.attackMeleeR,
        "attack_eat" => packs.attackEat,
        "defence" => packs.defence,
        "damage" => packs.damage,
        "death" => packs.death,
        _ => null,
    };

    private static UnitAnimationsPack Replace(UnitAnimationsPack pack, string key, List<ZombieVisualModifierData.AnimItem>? modifiers)
    {
        foreach (var modifier in modifiers ?? [])
            if (modifier.animKey == key && modifier.animPack is { } other && other.type == pack.type)
                pack = other;
        return pack;
    }

    private void TakePack(string key, UnitAnimationsPack pack)
    {
        foreach (var item in pack.animations)
            mainAnimator!.ReplaceClip(item.name, item.clip);
        _animationTypesContainer.AddPack(pack);
        switch (key)
        {
            case "idle":
                _idleAnimPack = pack;
                break;
            case "walk":
                _walkAnimPack = pack;
                break;
            case "run":
                _runAnimPack = pack;
                break;
            case "ram":
                _ramAnimPack = pack;
                break;
            case "strafe":
                _strafeAnimPack = pack;
                break;
            case "attack_melee_l" or "attack_melee_r":
                _meleeAttackAnimPack = pack; // the right hand comes last and decides the variant of both
                break;
            case "attack_special":
                _specialAttackAnimPack = pack;
                break;
            case "damage":
                _damageItem.pack = pack;
                break;
        }
    }
}
