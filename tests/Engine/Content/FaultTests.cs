/*
 * Runs ContentCheck over small content folders and compares its faults with the text, file and
 * line an author should see. The theories insert one line of XML into a scene, while the facts
 * cover several files at once, unreadable files, jump links and units. The private components at
 * the end are part of the input: the checker finds them by class name, and their field names,
 * types and attributes decide which report comes out. Renaming a member there changes the expected
 * texts.
 */
using Engine.Content;
using Engine.Interface;
using Engine.Scenes;

namespace Tests.Content;

/// <summary>Each broken line against the report that its author reads.</summary>
public sealed class FaultTests
{
    /// <summary>
    /// A report must equal the whole text of a fault, not just a piece of it. Near misses come in
    /// pairs: 'wats' is close enough to 'watts' for a suggestion, 'volts' is not.
    /// </summary>
    [Theory]
    [InlineData("<bocks/>", "there is no element <bocks>")]
    [InlineData("<object colour='red'/>", "<object> has no attribute 'colour'")]
    [InlineData("<object><Lampp/></object>", "there is no component Lampp")]
    [InlineData("<object><FileStream/></object>", "there is no component FileStream")]
    [InlineData("<object><Lantern watts='many'/></object>", "watts: 'many' is no whole number that fits")]
    [InlineData("<object><Lantern height='0,85'/></object>", "height: '0,85' is no number")]
    [InlineData("<object scale='1,5'/>", "scale: '1,5' is no list of numbers that fits")]
    [InlineData("<look fog='exponential 0,02 #808080'/>", "'0,02' is no number")]
    [InlineData("<object><particles size='0,5 1'/></object>", "size: '0,5 1' is no FloatRange")]
    [InlineData("<object><Lantern kind='Neon'/></object>", "kind: 'Neon' is none of Oil, Gas")]
    [InlineData("<object><Lantern lamp='#bulb'/></object>", "lamp: there is no element '#bulb'")]
    [InlineData("<object><Lantern volts='9'/></object>", "Lantern has no field 'volts'")]
    [InlineData("<object><Lantern wats='9'/></object>", "Lantern has no field 'wats': is 'watts' meant?")]
    [InlineData("<object scael='9'/>", "<object> has no attribute 'scael': is 'scale' meant?")]
    [InlineData("<object><Lantern><volts/></Lantern></object>", "Lantern has no field 'volts'")]
    [InlineData("<object><Lantern fuel='petrol'/></object>", "fuel: 'petrol' is no Fuel under data")]
    [InlineData("<object><Lantern tint='mauve'/></object>", "tint: 'mauve' is no colour of the palette")]
    [InlineData("<object><Lantern/><object name='parts[]'/></object>", "no component above has a list 'parts'")]
    [InlineData("<object><Holder/></object>", "Holder.lamp got nothing: name something, or write lamp=\"none\"")]
    [InlineData("<object><Holder/><object name='lamp'><Lantern/></object><object name='lamp'><Lantern/></object></object>", "several elements are called 'lamp'")]
    [InlineData("<object><Rack/></object>", "Rack.cards got nothing: name something, or write cards=\"none\"")]
    [InlineData("<object><Rack/><object name='cards' template='true'/></object>", "'cards': the pattern of rows has no Lantern")]
    [InlineData("<object><Rack/><object name='cards'><Lantern/></object></object>", "'cards': the pattern of rows needs template=\"true\"")]
    [InlineData("<object set.glow='hot'/>", "no record above takes 'set.glow'")]
    [InlineData("<object><Sign title='HELO'/></object>", "title: there is no greeting 'HELO'")]
    [InlineData("<object><Sign lines='HELLO HELO'/></object>", "lines: there is no greeting 'HELO'")]
    [InlineData("<object><Sign arrows='left rihgt'/></object>", "arrows: there is no picture 'rihgt'")]
    [InlineData("<object at='1 2'/>", "at: '1 2' is no Vector3: it has 2 numbers")]
    [InlineData("<use prefab='missing'/>", "there is no prefab 'missing'")]
    [InlineData("<use prefab='loop'/>", "the prefab 'loop' contains itself")]
    [InlineData("<use prefab='../../secret'/>", "there is no prefab '../../secret'")]
    [InlineData("<include part='ring'/>", "the part 'ring' includes itself")]
    [InlineData("<object style='wild'/>", "there is no style 'wild'")]
    [InlineData("<object><on event='click' do='Lantern.Light'/></object>", "the element has no event 'click'")]
    [InlineData("<object><Lantern/><on event='lit' do='Lantern.Explode'/></object>", "do: 'Lantern' has no operation 'Explode'")]
    [InlineData("<object><Lantern/><on event='lit' do='#x.Light'/></object>", "do: there is no '#x'")]
    [InlineData("<object repeat='lots'/>", "repeat: 'lots' is no number from 1 to 1000")]
    public void A_faulty_line_is_reported_with_file_and_line(string line, string report)
    {
        using var content = new ContentFolder()
            .Add("prefabs/loop.xml", "<object>\n<use prefab='loop'/></object>")
            .Add("windows/ring.xml", "<part><include part='ring'/></part>")
            .Add("sprites/signs/left.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>")
            .Add("scenes/Test.xml", $"<scene>\n<object name='fine'/>\n{line}\n</scene>");
        var faults = ContentCheck.Run([content.Root]);
        Assert.Contains(report, faults.Select(fault => fault.Text));
        Assert.All(faults, fault => Assert.True(fault is { File: "scenes/Test.xml", Line: 3 } or { File: "prefabs/loop.xml", Line: 2 } or { File: "windows/ring.xml" }, fault.ToString()));
    }

    /// <summary>
    /// An optional field is judged across the whole game: one element that sets it, even to 'none',
    /// is enough, as in the second case. A required one such as Spare.lamp is judged at each
    /// element. The third case is told although 'none' was written once, because the other Lantern
    /// on the same object says nothing.
    /// </summary>
    [Theory]
    [InlineData("<object><Lantern fuel='none'/></object>", "no file fills Lantern.lamp")]
    [InlineData("<object><Lantern fuel='none' lamp='#other'/></object><object name='other'><Lantern/></object>", null)]
    [InlineData("<object><Lantern fuel='none' lamp='none'/><Lantern/></object>", "Lantern.lamp got nothing, though a Lantern stands beside it")]
    [InlineData("<object><Holder lamp='none'><spare fuel='none'/></Holder></object>", "Spare.lamp got nothing")]
    [InlineData("<object><Holder lamp='none'><spare lamp='none'/></Holder></object>", "no file fills Spare.fuel")]
    [InlineData("<object><Holder lamp='none'><spare lamp='none' fuel='none'/></Holder></object>", null)]
    public void What_a_whole_game_leaves_empty_was_forgotten_unless_it_says_so(string line, string? report)
    {
        using var content = new ContentFolder().Add("data/game.xml", "<GameInfo/>").Add("scenes/Test.xml", $"<scene>{line}</scene>");
        // Only the part before the first colon is compared. SingleOrDefault throws on a second
        // fault, so a case allows one report at most, and null stands for no fault.
        Assert.Equal(report, ContentCheck.Run([content.Root]).SingleOrDefault()?.Text.Split(':')[0]);
    }

    [Fact]
    public void All_faults_of_a_file_are_told_at_once()
    {
        using var content = new ContentFolder()
            .Add("scenes/A.xml", "<scene><a/>\n<b/><object style='tall'/></scene>")
            .Add("windows/styles.xml", "<styles>\n<style name='tall' scale='3' hight='9'/></styles>");
        Assert.Equal(["scenes/A.xml:1", "scenes/A.xml:2", "windows/styles.xml:2"], Places(content));
    }

    /// <summary>Else whatever names them would be told, too. No document type is read.</summary>
    [Fact]
    public void Files_that_cant_be_read_are_told_alone()
    {
        using var content = new ContentFolder()
            .Add("scenes/A.xml", "<scene><a/></scene>")
            .Add("scenes/B.xml", "<!DOCTYPE scene [<!ENTITY x SYSTEM 'file:///etc/hostname'>]><scene>&x;</scene>")
            .Add("scenes/C.xml", "<scene>\n<object\n</scene>").Add("prefabs/d.xml", "")
            .Add("data/e.xml", "<Nonsense/>");
        Assert.Equal(["data/e.xml:1", "prefabs/d.xml:0", "scenes/B.xml:0", "scenes/C.xml:3"], Places(content));
    }

    [Fact]
    public void A_check_that_breaks_off_is_one_fault_and_a_file_beside_the_folders_none()
    {
        // The text file called breaks sets off BreakingCheck below. Its exception becomes a fault
        // with the class name in place of a file, and the unknown attribute in data/c.xml is still
        // found.
        using var content = new ContentFolder().Add("stray.xml", "<x/>").Add("texts/breaks.txt", "").Add("data/c.xml", "<Fuel age='9'/>");
        Assert.Equal(["BreakingCheck:0", "data/c.xml:1"], Places(content));
    }

    [Fact]
    public void A_link_into_the_void_is_told_with_its_line()
    {
        using var content = new ContentFolder().Add("scenes/Ledge.xml", """
            <scene>
            <object><NavigationMesh/><BoxCollider size="6 1 6"/></object>
            <object><JumpLink to="#near"/></object><object name="near" at="1 0.5 1"/>
            <object><JumpLink to="#far"/></object><object name="far" at="1 0.5 9"/>
            <object at="9 0.5 1"><JumpLink to="#near" area="Leap"/></object>
            </scene>
            """);
        // Each fault is cut down to its line and last word, which is enough to tell the start, the
        // end and the area apart. Sorting makes the order of the checks irrelevant.
        Assert.Equal(["4 end", "5 'Leap'", "5 start"], ContentCheck.Run([content.Root]).Select(fault => $"{fault.Line} {fault.Text.Split(' ')[^1]}").Order());
    }

    [Fact]
    public void Units_that_could_never_load_or_walk_are_told()
    {
        _ = typeof(Korvath.Unit).Assembly; // its classes must be known
        // Skills are named by their files, so 'walk' means data/walk.xml. WALKER is a boss without
        // the word in its name, stays after walking and flinches without a pack. DANCER names a
        // skill that has no file, and STONE only searches, so it lacks a walk, an attack and a
        // death.
        using var content = new ContentFolder()
            .Add("data/UnitCommonData.xml", "<UnitCommonData/>")
            .Add("data/search.xml", "<SkillData skill='SearchEnemy_MinHP' damage='3'/>")
            .Add("data/walk.xml", "<SkillData skill='Follow' speed='1'/>")
            .Add("data/stay.xml", "<SkillData skill='Stay'/>").Add("data/hurt.xml", "<SkillData skill='Damage'/>")
            .Add("data/WALKER.config.xml", "<ZombieUnitData unitType='ZombieBoss' skillNames='search walk stay hurt'/>")
            .Add("data/DANCER.config.xml", "<ZombieUnitData skillNames='dance'/>").Add("data/STONE.config.xml", "<ZombieUnitData skillNames='search'/>");
        // Several units share the same shortcoming, hence Distinct. Ordinal sorting puts capitals
        // before small letters whatever the culture of the machine.
        Assert.Equal(["SearchEnemy_MinHP never reads 'damage', which is for Death_FX, DeadlyParts. If it does now, its class belongs into the field's [ReadBy]", "Stay behind another move roots the unit for good", "a boss is known by the word BOSS in its name",
            "a unit that flinches needs a pack for it, or it stands still for ever", "no level's waves and no other unit call for it",
            "skillNames: a unit needs a death skill, such as 'DEATH_RAGDOLL.skill'", "skillNames: a unit needs a skill to walk, such as 'SHAMBLE.skill', or it stands where it appears", "skillNames: a unit without an attack harms nobody",
            "skillNames: there is no skill 'dance'", "there is no skin ''"],
            ContentCheck.Run([content.Root]).Select(fault => fault.Text).Distinct().Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// Keeps the order and the repeats of the faults, so the tests that compare with a list also
    /// fail on a fault told twice or in another place.
    /// </summary>
    private static IEnumerable<string> Places(ContentFolder content) => ContentCheck.Run([content.Root]).Select(static fault => $"{fault.File}:{fault.Line}");

    /// <summary>
    /// Each field type draws its own kind of report: a whole number, a number, an enum value, a
    /// colour, an element or an asset. The event and the method serve the cases with 'on', where
    /// 'lit' and 'Light' are found and 'click' and 'Explode' are not.
    /// </summary>
    private sealed class Lantern : Component
    {
        public enum Kind { Oil, Gas }

        public int watts;
        public float height;
        public Kind kind;
        /// <summary>
        /// A bad value is reported as no colour of the palette, so text given for this vector is
        /// looked up as a colour name.
        /// </summary>
        public System.Numerics.Vector4 tint;
        [Optional] public Lantern? lamp;
        [Optional] public Fuel? fuel;
        public BindableEvent lit = new();

        public void Light() => lit.Raise();
    }

    private sealed class Holder : Component
    {
        /// <summary>
        /// Without Optional, an empty field is a fault unless the file writes lamp="none". A child
        /// object called 'lamp' can fill it too, but two of that name are refused as ambiguous.
        /// </summary>
        public Lantern? lamp;
        public Spare spare = new();

        /// <summary>
        /// A plain class, not a component, written as a child element of Holder. It shows that the
        /// rules for empty fields reach into nested records as well.
        /// </summary>
        public sealed class Spare
        {
            public Lantern? lamp;
            [Optional] public Fuel? fuel;
        }
    }

    private sealed class Rack : Component
    {
        /// <summary>
        /// Filled from a child object called 'cards' that is marked template="true" and carries a
        /// Lantern. The cases leave out the child, the Lantern and the mark in turn, and each gets
        /// its own report.
        /// </summary>
        public Engine.Interface.Rows<Lantern>? cards;
    }

    private sealed class Sign : Component
    {
        [Greeting] public string title = "";
        [Greeting] public List<string> lines = [];
        [SpriteKey] public List<string> arrows = [];
    }

    private sealed class GreetingAttribute : KeyAttribute
    {
        /// <summary>
        /// This word goes into the report, giving "there is no greeting 'HELO'".
        /// </summary>
        public override string Kind => "greeting";

        /// <summary>
        /// Knows a single key. A list is tested word by word, so 'HELLO HELO' is faulted for its
        /// second word only.
        /// </summary>
        public override bool IsKnown(string key, ContentStore content) => key == "HELLO";
    }

    /// <summary>
    /// Has no fields of its own, so 'age' in data/c.xml is unknown. No test writes a file called
    /// petrol, which makes that name a missing asset.
    /// </summary>
    private sealed class Fuel : DataAsset;

    /// <summary>
    /// Nothing here creates or registers it, so the checker finds it by its interface, and it takes
    /// part in the other tests too. It must therefore stay quiet unless a text called breaks
    /// exists.
    /// </summary>
    private sealed class BreakingCheck : IContentCheck
    {
        public void Check(ContentStore content)
        {
            if (content.Text("breaks") is not null)
                throw new InvalidOperationException();
        }
    }
}
