using Benchmarks.Fights;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>Where somebody stands who gets no further, and what may hold him.</summary>
internal static class Standing
{
    public static string Describe() => Evening.Game is null || FP_Controller.Instance.OrNone() is not { } player
        ? $"no game, windows: {string.Join(' ', AbstractDialog.all.Select(static window => window.windowTag))}"
        : $"{Standstill.Describe()}, {(PlayerHealthController.Instance!.isDead ? "dead" : "alive")}, control {player.canControl}, film {AbstractCutsceneController.isCutsceneNow}, hint \"{TutorialWindow.Instance.OrNone()?.messageText.Content}\"";
}
