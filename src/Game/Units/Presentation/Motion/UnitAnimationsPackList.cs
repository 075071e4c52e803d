namespace Korvath;

/// <summary>The animation packs of all units.</summary>
public class UnitAnimationsPackList : DataAsset
{
    public List<UnitAnimationsPack> packs = [];

    public UnitAnimationsPack? GetAnimationsPack(string name) => packs.Find(pack => pack.name == name);
}

/// <summary>The clips of one kind of motion.</summary>
public class UnitAnimationsPack : DataAsset;
