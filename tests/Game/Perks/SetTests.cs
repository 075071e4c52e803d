using Engine.Platform;
using Korvath;
using Tests.Player.Weapons;

namespace Tests.Perks;

public sealed class SetTests : IDisposable
{
    private const int Knife = 139;

    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    // Each: without a weapon's id, with that of the weapon in hand, with that of another one.
    [Theory]
    [InlineData("plain", true, "first 1 1 1, sum 1 1 1, active True True True")]
    [InlineData("plain", false, "first - - -, sum 0 0 0, active False False False")]
    [InlineData("main", true, "first 1 2 4, sum 3 2 4, active True True True")]
    [InlineData("main", false, "first 2 2 4, sum 2 2 4, active False True True")]
    [InlineData("run", true, "first 1 2 4, sum 3 2 4, active True True True")]
    [InlineData("run", false, "first 2 2 4, sum 2 2 4, active False True True")]
    public void Each_question_has_its_own_sources(string kind, bool hasOwn, string answers)
    {
        var pistol = _lane.Take("Service_Pistol");
        var inHand = pistol.itemData.itemID;
        var set = kind switch { "plain" => new AbstractAbilities(), "main" => new MainAbilities(), _ => RoguelikeManager.Abilities };
        if (hasOwn)
            set.Add(new Charm { value = 1 });
        foreach (var (weapon, value) in new[] { (inHand, 2), (Knife, 4) })
            PerksOf(weapon, isRun: kind == "run").Add(new Charm { value = value });

        string First(Charm? perk) => perk?.value.ToString() ?? "-";
        Assert.Equal(answers, $"first {First(set.GetBonus<Charm>())} {First(set.GetBonus<Charm>(inHand))} {First(set.GetBonus<Charm>(Knife))}, "
            + $"sum {set.GetParameter<Charm>()} {set.GetParameterWeapon<Charm>(inHand)} {set.GetParameterWeapon<Charm>(Knife)}, "
            + $"active {set.BonusIsActive<Charm>()} {set.BonusIsActive<Charm>(inHand)} {set.BonusIsActive<Charm>(Knife)}");
        Assert.Equal(set.GetBonus<Charm>() is not null, set.Contains<Charm>());
        Assert.Equal(10 * set.GetParameter<Charm>(), set.GetParameter<Charm>(parameter: 10));
        Assert.False(set.Contains<Charm>(weaponID: 1) && kind != "plain");
    }

    [Fact]
    public void A_resumed_run_has_its_perks_in_order_and_starts_again_what_is_held_once()
    {
        var (lasting, started) = (new Charm { id = 901 }, new Charm { id = 902, once = true });
        RoguelikeManager.BonusData.bonuses.AddRange([lasting, started]);
        RoguelikeManager.Abilities.Parse("""{"Data":[901,902,7777,901,902]}""");
        Assert.Equal([901, 902, 901, 902], RoguelikeManager.Abilities.GetListID());
        Assert.Equal((0, 2), (lasting.Picks, started.Picks));
        Assert.Equal("""{"Data":[901,902,901,902]}""", RoguelikeManager.Abilities.ToJson());

        Assert.Equal(RoguelikeAbilities.ParseOnly(RoguelikeManager.Abilities.ToJson()), RoguelikeManager.Abilities);
        Assert.Equal((0, 2), (lasting.Picks, started.Picks));
        Assert.Equal(0, RoguelikeAbilities.ParseOnly("{\"Data\":[901,").Count);
        Assert.Equal(2, Log.Entries.Count(entry => entry.Level == LogLevel.Warning && entry.Text.Contains("perk")));
    }

    [Fact]
    public void Perks_may_leave_the_set_while_it_ends_them()
    {
        var set = new AbstractAbilities();
        var perks = new[] { new Charm(), new Charm() };
        perks[0].Ended = set.Remove<Charm>;
        set.Add([.. perks]);
        set.OnDisable();
        Assert.Equal((0, 1, 1), (set.Count, perks[0].Ends, perks[1].Ends));
    }

    private static AbstractAbilities PerksOf(int weapon, bool isRun)
    {
        if (isRun)
        {
            var found = new Weapon(weapon);
            RoguelikeManager.Items.Data.Add(found);
            return found.Ability;
        }
        PlayerDataManager.Data.AbilityWeapons.Add(new AbilityWeaponSave(weapon));
        return PlayerDataManager.Data.AbilityWeapons.GetAbilityByWeaponID(weapon);
    }

    private sealed class Charm : AbstractBonus
    {
        public Action? Ended;

        public int Picks { get; private set; }
        public int Ends { get; private set; }

        public override bool IsActive() => true;

        public override int GetValue(int parameter) => value * parameter;

        public override void AddBonus()
        {
            Picks++;
            RoguelikeManager.Abilities.Add(this);
        }

        public override void DisableBonus()
        {
            Ends++;
            Ended?.Invoke();
        }
    }
}
