namespace Korvath;

/// <summary>Where the player has put each control button; what can't be used of that is replaced by the default.</summary>
public static class ControlLayout
{
    /// <summary>Half the screen for which places are given, in canvas units from the bottom centre. What wider and taller ones have beyond it isn't used.</summary>
    internal const float HalfWidth = 960;
    internal const float Height = 1080;

    public static CustomizableButton.ButtonParams Find(int buttonId)
    {
        if (PlayerLocalDataController.Instance.OrNone() is not { } store)
            return Default(buttonId, isLeftHanded: false);
        var stored = new CustomizableButton.ButtonParams
        {
            anchoredPosition = store.GetButtonPosition(buttonId),
            size = store.GetButtonSize(buttonId),
            opacity = store.GetButtonOpacity(buttonId),
        };
        return IsUsable(stored) ? stored : Default(buttonId, store.IsLeftHandControls.Value);
    }

    /// <summary>Whether the player has switched on what this key stands for, such as the second fire button.</summary>
    public static bool IsShown(string key) => PlayerLocalDataController.Instance.OrNone()?.CheckBoolKey(key) == true;

    private static bool IsUsable(CustomizableButton.ButtonParams place) =>
        place.size > 0 && float.IsFinite(place.size) && float.IsFinite(place.opacity)
        && Math.Abs(place.anchoredPosition.X) <= HalfWidth && place.anchoredPosition.Y is >= 0 and <= Height;

    internal static CustomizableButton.ButtonParams Default(int buttonId, bool isLeftHanded)
    {
        var entry = AppConfigManager.Instance.OrNone()?.gameSettingsData.controlButtonsDefaults.Find(item => item.buttonId == buttonId);
        return (isLeftHanded ? entry?.leftHandParams : entry?.rightHandParams) ?? new CustomizableButton.ButtonParams();
    }
}
