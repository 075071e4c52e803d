using Engine.Input;
using Korvath;

namespace Piloting;

/// <summary>What a key of the keyboard does where the player is now.</summary>
internal static class KeyMeaning
{
    /// <summary>None for what it alone can do.</summary>
    public static ControlBindings.Binding? Of(Key key)
    {
        var all = ControlBindings.Current;
        ControlBindings.Binding[] character =
        [
            all.shoot, all.zoom, all.reload, all.crouch, all.jump, all.run, all.action, all.play, all.nail, all.ultimate, all.skipCountdown, all.skills, all.pass, all.quickShop,
            .. all.quickSlot, all.freeCursor, all.back,
        ];
        ControlBindings.Binding[] window =
        [
            all.confirm, all.decline, all.previousTab, all.nextTab, all.previousCard, all.nextCard, all.skins, all.magazine, all.missingMoney, all.goHome, all.feedback, all.exit,
        ];
        ControlBindings.Binding[] heard = AbstractCutsceneController.isCutsceneNow ? [all.skipFilm, .. window, .. character] : CharacterKeys.AreHeard ? [.. character, .. window] : [.. window, .. character];
        return heard.FirstOrDefault(control => control.keys.Contains(key));
    }
}
