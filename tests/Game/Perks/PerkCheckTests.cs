using Engine.Content;
using Korvath;
using Tests.Content;

namespace Tests.Perks;

public sealed class PerkCheckTests
{
    [Theory]
    [InlineData("<BerserkBonus id='1' once='false' whiteList=''/>", "BerserkBonus makes no use of 'whiteList'")]
    [InlineData("<BerserkBonus id='1' chance='-1'/>", "the chance -1 is negative")]
    [InlineData("<BerserkBonus id='1' regularity='true'/>", "BerserkBonus is no supply, so it can't be regular")]
    [InlineData("<DodgeBonus id='1'/>", "DodgeBonus must be held once")]
    [InlineData("<DamageIncreaseBonus id='1' once='true'/>", "DamageIncreaseBonus must not be limited to once")]
    [InlineData("<BerserkBonus/>", "a perk needs an id of its own, which stays for good")]
    [InlineData("<LazerUltaBonus id='1' once='true'/>", "weapon: it needs something to be fired with")]
    [InlineData("<FieryAuraBonus id='1' once='true' radius='0'/>", "radius: it reaches nobody")]
    [InlineData("<ShieldBonus id='1' once='true'><hpColorGrades minPercent='0' maxPercent='50'/><hpColorGrades minPercent='51' maxPercent='100'/></ShieldBonus>", "hpColorGrades: none has a colour for 50.5 %")]
    [InlineData("<AkimboBonus id='1'/>", "there are no texts 'AKIMBO' and 'AKIMBO_DESC'")]
    [InlineData("<RoguelikeBonusData bonuses='Twin Aim' weaponBonuses='Aim'/>", "the id 9 is shared by Twin, Aim, Aim", "Aim stands in the wrong list")]
    public void A_perk_that_would_do_harm_in_silence_is_reported(string file, params string[] faults)
    {
        _ = typeof(AbstractBonus).Assembly; // its classes must be known
        using var content = new ContentFolder()
            .Add("data/Perk.xml", file)
            .Add("data/Twin.xml", "<BerserkBonus id='9'/>")
            .Add("data/Aim.xml", "<AimingBonus id='9'/>")
            .Add("texts/en.json", """{ "BERSERK": "", "BERSERK_DESC": "", "DODGE": "", "DODGE_DESC": "", "DAMAGE": "", "DAMAGE_DESC": "", "AIMING": "", "AIMING_DESC": "", "LAZER_ULTA": "", "LAZER_ULTA_DESC": "", "FIERY_AURA": "", "FIERY_AURA_DESC": "", "SHIELD": "", "SHIELD_DESC": "" }""");
        Assert.Equal(faults, ContentCheck.Run([content.Root]).Where(fault => fault.File.StartsWith("data/", StringComparison.Ordinal)).Select(fault => fault.Text));
    }
}
