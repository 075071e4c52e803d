namespace Korvath;

// Where the tester stands among types, units, packs and clips. Each number wraps around, and a step sets those below it back.
public partial class UnitDemoManager
{
    private static readonly string[] Redundant = [".config", ".skin", ".animpack"];

    private readonly List<UnitAnimationsPack> _packs = [];
    private List<AbstractUnitData>[]? _units;
    private int _type;
    private int _unit;
    private int _pack;
    private int _animation;

    private List<AbstractUnitData> Units => (_units ??= CollectUnits())[_type];

    private List<UnitAnimationsPack.AnimationItem> Animations => _packs.ElementAtOrDefault(_pack)?.animations ?? [];

    public int GetUnitTypeId() => _type;

    public int GetUnitId() => _unit;

    public int GetPackId() => _pack;

    public int GetAnimationId() => _animation;

    public int GetUnitTypesCount() => Enum.GetValues<UnitType>().Length;

    public int GetUnitsCount() => Units.Count;

    public int GetPacksCount() => _packs.Count;

    public int GetAnimationsCount() => Animations.Count;

    public string GetUnitTypeName() => $"{(UnitType)_type}";

    public string GetUnitName() => WithoutEndings(_currentUnitData?.name);

    public string GetPackName() => WithoutEndings(_packs.ElementAtOrDefault(_pack)?.name);

    public string GetAnimationName() => WithoutEndings(Animations.ElementAtOrDefault(_animation)?.name);

    public void StepUnitType(int way)
    {
        _type = Wrap(_type + way, GetUnitTypesCount());
        _unit = 0;
        Reset();
    }

    public void StepUnit(int way)
    {
        _unit = Wrap(_unit + way, Units.Count);
        Reset();
    }

    public void StepPack(int way)
    {
        _pack = Wrap(_pack + way, _packs.Count);
        _animation = 0;
        ShowAnimation();
    }

    public void StepAnimation(int way)
    {
        _animation = Wrap(_animation + way, Animations.Count);
        ShowAnimation();
    }

    private static int Wrap(int place, int count) => count == 0 ? 0 : (place + count) % count;

    private static string WithoutEndings(string? name) =>
        Redundant.Aggregate(name ?? "none", static (text, ending) => text.Replace(ending, ""));

    private static List<AbstractUnitData>[] CollectUnits()
    {
        var all = Host.Current.Content.AllAssets<AbstractUnitData>().OrderBy(static data => data.name, StringComparer.Ordinal).ToArray();
        return Enum.GetValues<UnitType>().Select(type => all.Where(data => data.unitType == type).ToList()).ToArray();
    }

    private void ShowAnimation()
    {
        ApplyAnimation();
        onDataChanged.Raise();
    }

    private void FindPacks(AbstractUnitData data)
    {
        var packs = data.anims.packs;
        _packs.Clear();
        foreach (var name in (ReadOnlySpan<string>)[packs.idle, packs.walk, packs.run, packs.ram, packs.strafe, packs.jump, packs.attackThrow,
            packs.attackSpecial, packs.attackMeleeL, packs.attackMeleeR, packs.defence, packs.death])
            if (unitCommonData.unitAnimationsPackList.GetAnimationsPack(name) is { } pack)
                _packs.Add(pack);
    }
}
