namespace Korvath;

/// <summary>The machine that all units play, and the packs that make it theirs.</summary>
public class UnitAnimationsPackList(ContentStore content, StateMachine? machine)
{
    public StateMachine? animatorController => machine;

    public UnitAnimationsPack? GetAnimationsPack(string? name) => string.IsNullOrEmpty(name) ? null : content.Asset<UnitAnimationsPack>(name);
}
