using Engine.Content;
using Korvath;
using Tests.Content;

namespace Tests.Units;

public sealed class UnitCheckTests
{
    private const string Fist = "<EquipmentData equipment='fist' damage='5' fireQueue='1'/>";

    /// <summary>An enemy who walks up to the player and stands there.</summary>
    [Theory]
    [InlineData("FIST", "attackMeleeR='SWING'", Fist, null)]
    [InlineData("", "attackMeleeR='SWING'", Fist, "'BLOW' never strikes: its weapon 'FIST' is missing in equipmentNames")]
    [InlineData("FIST", "attackMeleeR='SWING'", "<EquipmentData equipment='fist' fireQueue='1'/>", "'BLOW' harms nobody: its weapon 'FIST' has no damage")]
    [InlineData("FIST", "attackMeleeR='SWING'", "<EquipmentData equipment='fist' damage='5'/>", "'BLOW' never strikes: the fireQueue of 'FIST' is 0")]
    [InlineData("FIST", "", Fist, "'BLOW' has no clips of its own for its blow: name a pack as attackMeleeR or attackMeleeL")]
    public void An_attack_that_comes_to_nothing_is_reported(string carried, string packs, string weapon, string? fault)
    {
        _ = typeof(AbstractUnitData).Assembly; // its classes must be known
        using var content = new ContentFolder()
            .Add("data/UnitCommonData.xml", "<UnitCommonData/>")
            .Add("data/BOXER.config.xml", $"<ZombieUnitData equipmentNames='{carried}' skillNames='BLOW'><anims><packs {packs}/></anims></ZombieUnitData>")
            .Add("data/BLOW.xml", "<SkillData skill='Melee' equipment='FIST'/>")
            .Add("data/FIST.xml", weapon)
            .Add("prefabs/fist.xml", "<object><Hand/></object>");
        Assert.Equal(fault, ContentCheck.Run([content.Root]).Select(static found => found.Text).SingleOrDefault(static text => text.StartsWith("'BLOW' ", StringComparison.Ordinal)));
    }

    /// <summary>It would come in the clothes of another kind.</summary>
    [Theory]
    [InlineData("COAT", null)]
    [InlineData("COAX", "the skin 'TALL' has no texture 'COAX'")]
    public void Clothes_that_a_skin_lacks_are_reported(string texture, string? fault)
    {
        _ = typeof(AbstractUnitData).Assembly;
        using var content = new ContentFolder()
            .Add("data/UnitCommonData.xml", "<UnitCommonData/>")
            .Add("data/TAILOR.config.xml", $"<ZombieUnitData><skin name='TALL' textureName='{texture}'/></ZombieUnitData>")
            .Add("prefabs/units/skins/TALL.xml", "<object><ZombieUnitSkin><skinMaterial><skinTextureList skinTextureName='COAT'/></skinMaterial></ZombieUnitSkin></object>");
        Assert.Equal(fault, ContentCheck.Run([content.Root]).Select(static found => found.Text).SingleOrDefault(static text => text.Contains("has no texture", StringComparison.Ordinal)));
    }
}
