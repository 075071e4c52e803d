/*
 * Shows the state of a run: kills, location, score, carried weapons and perks. OnStarted reads it
 * all from RoguelikeManager once, and nothing here refreshes it afterwards. Init sets only the
 * header, so it doesn't matter to the rest when it is called. ShowSample puts its weapons and
 * perks into RoguelikeManager itself, so they appear only if it runs before OnStarted.
 */
using System.Globalization;

namespace Korvath;

/// <summary>How far a run has come, and what the player has in it: while it waits, or after its end.</summary>
public class SkillsRoguelikeWindow : AbstractDialog
{
    private const int FirstSlot = 1;
    private const int LastSlot = 5;

    public LocalizationText header;
    public Text killsText;
    public Text locationText;

    /// <summary>What the run adds to the rating, which stands below with the tournament.</summary>
    public Text scoreText;

    /// <summary>Tells what the points are for.</summary>
    public Button scoreDescButton;

    public Rows<SelectWeaponUI> weaponPrefab;
    public Rows<BonusItemUI> abilityPrefab;

    /// <summary>Stands in their place as long as there are none.</summary>
    public GameObject nonAbilityText;

    public Button exitButton;

    /// <summary>
    /// Null without a game or with another kind of mission; the location is then labelled as
    /// passed, not as current.
    /// </summary>
    private static RoguelikeMission? Running => GameplayManager.Instance.OrNone()?.mission.OrNone() as RoguelikeMission;

    public void Init(string keyHeader) => header.ShowKey(keyHeader);

    public override void ShowSample()
    {
        Init("STATISTICS");
        foreach (var (slot, weapon) in new[] { WeaponSamples.Found, WeaponSamples.Carried }.Index())
        {
            // Index counts from 0 but slots from 1, so the samples lie in slots 1 and 2.
            weapon.SetSlot(slot + 1);
            RoguelikeManager.Items.Add(weapon);
        }
        var perks = RoguelikeManager.BonusData.bonuses;
        // The first two perks come twice, so that equal ones meet in UpdateAbilities and their
        // cards count ×2.
        RoguelikeManager.Abilities.Update([.. perks.Take(9), .. perks.Take(2)]);
    }

    protected override void OnStarted()
    {
        UpdateTexts();
        UpdateWeapons();
        UpdateAbilities();
        scoreDescButton.Clicked.Add(static () => UIManager.OneButtonDialog(
            Localization.Instance.GetTextByKey("RATING") ?? "", Localization.Instance.GetTextByKey("MINI_RATING_DESC") ?? "", "OK", false));
        GameplayManager.Instance.OrNone()?.HideIndicatorDoor();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_PAUSE_STATS_POPUP);
    }

    public override void Close()
    {
        base.Close();
        RoguelikeManager.ShowOpenRings();
    }

    private void UpdateTexts()
    {
        var place = RoguelikeManager.Mission;
        var isFighting = Running is { IsWaveEnded: false } || RoguelikeManager.CurrentLocationIsBase;
        // The place under way counts as well: with a LocationNumber of 3 this gives 4 during the
        // wave and 3 once it has ended. Without a mission the number starts from 0.
        var passed = (place?.LocationNumber ?? 0) + (isFighting ? 1 : 0);
        killsText.Content = Localization.Instance.GetTextByKey("KILLED_X_ZOMBIES", "{x}", (place?.Killed ?? 0).ToString(CultureInfo.InvariantCulture)) ?? "";
        locationText.Content = Localization.Labelled(Localization.Instance.GetTextByKey(Running is null ? "PASSED_LOCATION" : "CURRENT_LOCATION"), passed);
        scoreText.Content = Localization.Fill(MultiLanguages.SCORE_ROGUELIKE_LOCATION, AppUtilities.FormatMoneyToString(place?.Score ?? 0));
    }

    private void UpdateWeapons()
    {
        // Range takes a start and a count, so LastSlot serves as the count only as long as
        // FirstSlot is 1. OfType drops nulls, so the cards follow each other without gaps.
        Weapon[] carried = [.. Enumerable.Range(FirstSlot, LastSlot).Select(RoguelikeManager.Items.GetWeaponBySlot).OfType<Weapon>()];
        weaponPrefab.Show(carried.Length, (card, i) => card.Init(carried[i], carried[i].Skin));
    }

    /// <summary>Equal ones share a card. What was bought between runs isn't of this run.</summary>
    private void UpdateAbilities()
    {
        var perks = RoguelikeManager.Abilities.Data.Where(static perk => perk is not AbstractGroupPumping).GroupBy(static perk => perk.id).ToArray();
        abilityPrefab.Show(perks.Length, (card, i) =>
        {
            card.Init(perks[i].First());
            // Init has already counted the first one, so only the rest are added: three equal
            // perks add 2 and show ×3, while a single one shows no number.
            if (perks[i].Count() > 1)
                card.AddCount(perks[i].Count() - 1);
        });
        nonAbilityText.SetActive(perks.Length == 0);
    }
}
