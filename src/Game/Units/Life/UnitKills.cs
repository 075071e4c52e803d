namespace Korvath;

// What a unit is worth in this life, and what its death books.
public partial class Unit
{
    /// <summary>Somebody has died and is booked: who, and of which hit. Whatever else counts kills listens here.</summary>
    public static readonly BindableEvent<Unit, DamageImpact?> onKillBooked = new();

    private static AbstractMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone();
    private static bool PaysBattleMoney => Mission is not (DailyMission or RoguelikeMission or PrologueMission);

    /// <summary>Money and health of this life. Outside a level they stay as they were.</summary>
    public void CalcGameplayParams()
    {
        if (!LocationManager.Instance.Exists())
            return;
        var level = LocationManager.Instance.GetCurrentLocationContainer();
        CalcMoney(level?.levelMoneyMultiplier ?? 1);

        if (Mission is DailyMission && DailyMissionManager.Instance.OrNone() is { needSetZombieHealth: true } daily)
        {
            healthController.ResetHealth(daily.zombieHealth);
            return;
        }
        var health = (int)(GameplayManager.healthMultiplier * unitData.hp.health * (level?.levelHealthMultiplier ?? 1));
        if (unitData.unitType == UnitType.ZombieBoss && Mission?.LocationData is { } place)
            health = (int)(health * place.basicScenario.bossHealth);
        if (RoguelikeManager.IsRoguelikeNow && TournamentManager.HardcodedGame is { } game)
            health += (int)(health / 100f * game.changeHealthZombie * game.sign);
        healthController.ResetHealth(Math.Max(1, health));
    }

    /// <summary>Books the kill, before the spawner hears of it.</summary>
    public void AfterDead(DamageImpact? impact)
    {
        if (GameplayManager.Instance.OrNone() is { } game)
        {
            game.AddKill();
            game.AddBattleZombie();
            if (PaysBattleMoney)
                PayForKill(game);
        }
        TricksManager.Instance.OrNone()?.OnKill();
        SetIconBarView(false);
        onKillBooked.Raise(this, impact);
    }

    public void OnUnitKilled(DamageImpact? impact)
    {
        CompleteOffmeshlink();
        onUnitKilled.Raise(this);
        StartRoutine(IERemoveAdditionalSkill());
    }

    public void OnUnitDead()
    {
        CompleteOffmeshlink();
        onCanUsedAgain.Raise();
        onUnitDead.Raise(this);
    }

    public void OnUnitReset() => onUnitDead.Raise(this);

    private void PayForKill(GameplayManager game)
    {
        game.AddBattleMoney(killRewards.money);
        HudMessages.ShowMoneyNotification(killRewards.money);
    }

    private void CalcMoney(float levelMultiplier)
    {
        var data = unitData.killRewards;
        var spread = Chance.Range(-data.moneyRandomDelta, data.moneyRandomDelta);
        var money = (int)(GameplayManager.moneyMultiplier * (data.money + spread) * levelMultiplier * killRewardsMultiplier);
        killRewards.money = Math.Max(money, Chance.Range(1, 5));
    }

    /// <summary>Taken back in between, the unit may have another one by then.</summary>
    private IEnumerator<Wait> IERemoveAdditionalSkill()
    {
        var skill = skillsController.additionalSkill;
        yield return Wait.Seconds(2);
        if (ReferenceEquals(skill, skillsController.additionalSkill))
            skillsController.RemoveAdditionalSkill();
    }
}
