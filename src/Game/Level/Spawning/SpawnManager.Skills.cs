namespace Korvath;

// Single zombies of a wave can do more than their kind. Bosses and special ones never get a skill on top.
public partial class SpawnManager
{
    private readonly Queue<string> poolAdditionalSkills = [];

    /// <summary>One of the next zombies gets this skill.</summary>
    public void AddAdditionalSkill(string skill) => poolAdditionalSkills.Enqueue(skill);

    public void ClearAdditionalSkills() => poolAdditionalSkills.Clear();

    private void GiveAdditionalSkills(AbstractLocationData data)
    {
        var wave = data is RoguelikeModeLocationData ? 1 : data.GetWaveIndex(Mission?.GetWaveId(LocationManager.Instance.OrNone()?.GetCurrentLocationGroupData()) ?? 1);
        var count = data.m_ZombieWaveSpecialSkills.FindLast(entry => entry.waveNumber == wave)?.countZombie ?? 0;
        var candidates = wavePooled.GetUniList().FindAll(CanLearn);
        for (; count > 0 && candidates.Count > 0 && data.skillPoolNames.Count > 0; count--)
        {
            var unit = candidates[Chance.Range(0, candidates.Count)];
            candidates.Remove(unit);
            Teach(unit, data.skillPoolNames[Chance.Range(0, data.skillPoolNames.Count)]);
        }

        // What nobody can learn now waits for a later wave.
        foreach (var unit in candidates)
            if (poolAdditionalSkills.TryDequeue(out var skill))
                Teach(unit, skill);
    }

    private static bool CanLearn(Unit unit) =>
        unit.Exists() && unit is { Initialized: true, Alive: true, unitData: { isSpecial: false, unitType: not UnitType.ZombieBoss } }
        && !unit.skillsController.IsActiveAdditionalSkill;

    private static void Teach(Unit unit, string skill) => unit.skillsController.AddAdditionalSkill(unit.unitCommonData.unitSkillList, skill);
}
