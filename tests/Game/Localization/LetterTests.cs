using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Localization;

public sealed class LetterTests
{
    /// <summary>Letters are as large there as nowhere else, and each window leaves some behind.</summary>
    [Theory]
    [InlineData("English")]
    [InlineData("한국어")]
    public void No_letter_is_missing_on_the_finest_screen(string language)
    {
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = 6016, Height = 3384, ContentRoots = [GameContent.Folder] }) { IsDrawing = false };
        MultiLanguages.SetLanguage(Array.IndexOf(MultiLanguages.GetLanguages(), language));
        host.Scenes.Load("WindowStage");
        host.Run(0.1f);
        foreach (var name in (ReadOnlySpan<string>)["SettingsWindowNew", "WeaponShopWindow", "BankWindow", "BattlePassMainWindow", "WeaponSkinUnlockWindow"])
        {
            var window = Resources.Prefab($"UI/{name}")!.Copy(UIManager.Instance.CanvasTransform);
            window.GetComponent<ISampled>()?.ShowSample();
            host.Run(1);
            host.IsDrawing = true;
            host.Frame();
            host.IsDrawing = false;
            Component.Destroy(window);
        }
        Assert.DoesNotContain(Log.Entries, static entry => entry.Text.StartsWith("No room for letters", StringComparison.Ordinal));
    }
}
