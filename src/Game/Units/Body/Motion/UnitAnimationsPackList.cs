namespace Korvath;

/// <summary>The machine that all units play, and the packs that make it theirs.</summary>
public class UnitAnimationsPackList : DataAsset
{
    [Optional] public StateMachine? animatorController;
    public List<UnitAnimationsPack> packs = [];

    public UnitAnimationsPack? GetAnimationsPack(string? name) =>
        string.IsNullOrEmpty(name) ? null : packs.Find(pack => pack.name == name);
}
