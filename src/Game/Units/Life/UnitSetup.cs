using UniUnit;

namespace Korvath;

// The chain that builds a unit: each step adds a part and goes on when that part has loaded.
public partial class Unit
{
    private bool fastSpawn;
    private float timeInit;

    /// <summary>Builds the unit. Ask <see cref="AbstractUnitData.CanLoad"/> before: without data or body it never loads.</summary>
    public void Init(AbstractUnitData? data, bool fastSpawn)
    {
        if (data is null || !data.CanLoad(unitCommonData))
        {
            Log.Error($"A unit can't be built from '{data?.name}': its data or its skin is missing.", this);
            return;
        }
        unitData = data;
        this.fastSpawn = fastSpawn;
        unitType = data.unitType;
        Name = unitName = WithoutEnding(data.name);
        unitAI = scriptRoot.GetOrAddComponent<UnitAI>();
        SetupSkin();
    }

    protected virtual void SetupSkin()
    {
        skinController = scriptRoot.AddComponent<SkinController>();
        skinController.onSkinLoaded.Add(SetupEquipment);
        skinController.Init(this, unitCommonData.unitSkinList.GetSkinPrefab(unitData.skin.name));
    }

    protected virtual void SetupEquipment()
    {
        skinController.onSkinLoaded.Remove(SetupEquipment);
        Next(() =>
        {
            equipmentController = scriptRoot.AddComponent<EquipmentController>();
            equipmentController.onEquipmentLoaded.Add(SetupHealth);
            equipmentController.Init(this);
        });
    }

    protected virtual void SetupHealth()
    {
        equipmentController.onEquipmentLoaded.Remove(SetupHealth);
        Next(() =>
        {
            damageable = GameObject.AddComponent<Damageable>();
            healthController = GameObject.AddComponent<UnitHealthController>();
            healthController.events.onHealthLoaded.Add(SetupSkills);
            healthController.Init(this);
            unitState.Init();
        });
    }

    protected virtual void SetupSkills()
    {
        healthController.events.onHealthLoaded.Remove(SetupSkills);
        Next(() =>
        {
            skillsController = scriptRoot.AddComponent<SkillsController>();
            skillsController.onSkillsLoaded.Add(SetupAnimator);
            skillsController.Init(this, unitCommonData.unitSkillList);
        });
    }

    protected virtual void SetupAnimator()
    {
        skillsController.onSkillsLoaded.Remove(SetupAnimator);
        Next(() =>
        {
            animationController.onAnimatorLoaded.Add(SendUnitLoaded);
            animationController.SetupAnimator(this);
        });
    }

    protected virtual void SendUnitLoaded()
    {
        animationController.onAnimatorLoaded.Remove(SendUnitLoaded);
        StartRoutine(IEAfterFrame(FinishSetup));
    }

    private void FinishSetup()
    {
        unitSoundController = scriptRoot.AddComponent<UnitSoundController>();
        unitSoundController.Init(this);
        unitAI.Init();
        SetupBornSkill();
        onUnitLoaded.Raise();
        OnDeactivate();
        Initialized = true;
        if (debug)
            Log.Info($"Unit {unitName} loaded succesfully: {timeInit} s", this);
        timeInit = 0;
    }

    private void SetupBornSkill()
    {
        bornSkill = scriptRoot.GetComponent<Born>();
        bornSkill?.SetTargetTransform(skinController.skin.OrNone()?.Transform);
        bornSkill?.ActivateSkill();
    }

    /// <summary>The next step, a frame later unless the unit is needed at once.</summary>
    private void Next(System.Action step)
    {
        if (fastSpawn)
            step();
        else
            StartRoutine(IEAfterFrame(step));
    }

    private IEnumerator<Wait> IEAfterFrame(System.Action step)
    {
        yield return Wait.Frame;
        timeInit += Time.Delta;
        step();
    }

    private static string WithoutEnding(string name)
    {
        const string ending = ".config";
        var at = name.IndexOf(ending, StringComparison.Ordinal);
        return at < 0 ? name : name.Remove(at, ending.Length);
    }
}
