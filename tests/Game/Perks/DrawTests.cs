/*
 * Checks how RoguelikeBonusData draws perks: by chance, by force, by a weapon's lists and by the
 * rule for ultimates. Most tests fill a new, empty catalogue with marker perks, so that the
 * outcome is known beforehand. The last one draws from the game's own catalogue many times,
 * because there only the size and variety of an offer can be foretold.
 */
using Engine.Platform;
using Korvath;
using Tests.Player;

namespace Tests.Perks;

public sealed class DrawTests : IDisposable
{
    private readonly PlayerYard _yard = new();
    private readonly RoguelikeBonusData _catalogue = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void The_first_perk_whose_running_sum_reaches_the_drawn_number_is_taken()
    {
        var perks = new AbstractBonus[] { new Spade { chance = 1 }, new Heart { chance = 0 }, new Club { chance = 2 } };
        for (var seed = 0; seed < 200; seed++)
        {
            // The same seed is set twice: once to learn the number, once so that the draw gets it
            // again. This holds only while GetBonuses takes its first number from 0 to the sum of
            // the chances, here 3.
            Chance.Seed(seed);
            var place = Chance.Range(0f, 3f);
            Chance.Seed(seed);
            // The running sums are 1, 1 and 3. A number up to 1 takes the spade, a higher one the
            // club, and the heart with chance 0 is never reached.
            Assert.Same(perks[place <= 1 ? 0 : 2], Assert.Single(_catalogue.GetBonuses([.. perks], 1, null, null, null)));
        }
        foreach (var perk in perks)
            perk.chance = 0;
        Assert.Equal(perks, _catalogue.GetBonuses([.. perks], 5, null, null, null)); // a shorter offer than asked
    }

    [Fact]
    public void Forced_perks_come_first_and_use_up_picks()
    {
        AbstractBonus spade = new Spade(), heart = new Heart(), club = new Club(), held = new Star { once = true };
        GameplayManager.Abilities.Add(held);
        List<AbstractBonus> all = [spade, heart, club, held];
        // The held perk may be had once and is owned already, so forcing it has no effect. The
        // club takes the first pick, and the second falls to the spade because the heart is
        // barred.
        Assert.Equal([club, spade], _catalogue.GetBonuses(all, 2, [held, club], [heart], null));
        // Three forced perks all come although one was asked for, and the spade named twice comes
        // once.
        Assert.Equal([club, heart, spade], _catalogue.GetBonuses(all, 1, [club, heart, spade, spade], null, null));
        Assert.Empty(_catalogue.GetBonuses(null, 3, null, null, null));
    }

    /// <summary>
    /// An empty white list lets every weapon in. The black list wins where both name the pistol,
    /// and a white list with only the knife shuts the pistol out.
    /// </summary>
    [Theory]
    [InlineData("", "", true)]
    [InlineData("", "knife", true)]
    [InlineData("pistol", "pistol", false)]
    [InlineData("knife", "", false)]
    public void The_lists_of_a_perk_say_which_weapons_get_it(string white, string black, bool isDrawn)
    {
        var (pistol, knife) = (new WeaponItemData(), new WeaponItemData());
        List<WeaponItemData> Weapons(string name) => name switch { "pistol" => [pistol], "knife" => [knife], _ => [] };
        _catalogue.weaponBonuses.Add(new Spade { whiteList = Weapons(white), blackList = Weapons(black) });
        Assert.Equal(isDrawn, _catalogue.GetRandomWeaponBonuses(pistol, 1, null, null).Count == 1);
    }

    [Fact]
    public void An_offer_holds_one_ultimate_unless_there_is_nothing_else()
    {
        _catalogue.bonuses.AddRange([new BaitUltaBonus(), new BaitUltaBonus(), new UpdateUltaBonus()]);
        // Three ultimates of two kinds give two: a kind comes once in an offer.
        Assert.Equal(2, _catalogue.GetRandomUltaBonuses(3).Count);
        _catalogue.bonuses.AddRange([new Spade(), new Heart()]);
        // Four are asked for and three come, since one ultimate is the limit as soon as other
        // perks are there.
        Assert.Equal(["BaitUltaBonus", "Spade", "Heart"], _catalogue.GetRandomBonuses(4, null).Select(perk => perk.GetType().Name));
    }

    [Fact]
    public void The_games_own_catalogue_always_fills_an_offer()
    {
        var weapons = Engine.Content.Resources.AllAssets<WeaponItemData>().Where(static weapon => !weapon.isThrowingWeapon).ToArray(); // grenades are a perk themselves
        for (var draw = 0; draw < 10_000; draw++)
        {
            var offer = RoguelikeManager.BonusData.GetRandomBonuses(3, null);
            Assert.Equal(3, offer.Select(perk => perk.GetType()).Distinct().Count());
            // The remainder walks through the weapons in turn, so each is drawn for again and
            // again.
            Assert.Equal(3, RoguelikeManager.BonusData.GetRandomWeaponBonuses(weapons[draw % weapons.Length], 3, null, null).Count);
        }
    }

    /// <summary>
    /// Perks with no effect of their own. They are separate classes because offers are also
    /// compared by type.
    /// </summary>
    private sealed class Spade : AbstractBonus;
    private sealed class Heart : AbstractBonus;
    private sealed class Club : AbstractBonus;
    private sealed class Star : AbstractBonus;
}
