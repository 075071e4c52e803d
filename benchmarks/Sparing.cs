using Korvath;

namespace Benchmarks;

internal static class Sparing
{
    /// <summary>He lives through everything from now on.</summary>
    public static void Spare(this PlayerHealthController player) => player.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll();
}
