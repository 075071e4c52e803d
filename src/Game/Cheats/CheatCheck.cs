namespace Korvath;

/// <summary>Reports settings with the tester's tools switched on: nobody may ship them.</summary>
internal sealed class CheatCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var settings in content.AllAssets<GameSettingsData>())
            foreach (var name in SwitchedOn(settings))
                content.Report(settings, $"'{name}' is a tester's switch: set it for one run with --set GameSettings.{name}=true");
    }

    private static IEnumerable<string> SwitchedOn(GameSettingsData settings)
    {
        if (settings.useCheats)
            yield return nameof(settings.useCheats);
        if (settings.useCheatsHUD)
            yield return nameof(settings.useCheatsHUD);
        if (settings.useLocalDateTime)
            yield return nameof(settings.useLocalDateTime);
        if (settings.enableDailyTestUI)
            yield return nameof(settings.enableDailyTestUI);
    }
}
