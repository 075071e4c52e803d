using Engine.Animation;

namespace Korvath;

/// <summary>Hands reach for the same places on all guns that they hold in one way.</summary>
internal sealed class WeaponSetCheck : IContentCheck
{
    private const float Tolerance = 0.015f;

    /// <summary>What clips bring into a hand.</summary>
    private static readonly string[] Touched = ["magazine", "pump", "drum", "barrels", "lever", "cover", "shell"];

    public void Check(ContentStore content)
    {
        var known = new Dictionary<(StateMachine, string), (Vector3 Place, string Weapon)>();
        foreach (var weapon in content.AllAssets<WeaponItemData>())
            foreach (var skin in weapon.skins)
                if (skin.model.Find(content) is { } model && skin.handsAnimatorController is { } hands)
                    foreach (var part in Touched)
                        if (model.Transform.FindBelow(part) is { } found)
                            Compare((hands, part), found.Position, weapon, known, content);
    }

    private static void Compare((StateMachine Hands, string Part) at, Vector3 place, WeaponItemData weapon,
        Dictionary<(StateMachine, string), (Vector3 Place, string Weapon)> known, ContentStore content)
    {
        if (known.TryAdd(at, (place, weapon.name)))
            return;
        var (usual, other) = known[at];
        var distance = Vector3.Distance(place, usual);
        if (distance > Tolerance)
            content.Report(weapon, FormattableString.Invariant(
                $"skins: '{at.Part}' lies {distance * 100:0.0} cm from where the hands of '{at.Hands.name}' reach for it, as on {other}"));
    }
}
