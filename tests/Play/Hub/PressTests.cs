using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

/// <summary>Windows as they lie over the hub and its HUD: what one sees is what a press meets.</summary>
public sealed class PressTests
{
    private const int Patience = 8; // seconds: a few hold the player while they show something

    private static readonly float[] Places = [0.06f, 0.5f, 0.94f];

    /// <summary>A test that calls <see cref="Button.Click"/> doesn't notice what lies over the button. Wide and narrow screens bring other neighbours together.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1720, 720)]
    [InlineData(960, 720)]
    public void Nothing_takes_a_press_from_a_button_of_the_window_in_front(int width, int height)
    {
        using var world = new GameWorld(width: width, height: height);
        var pointer = Pointer.Create();
        var covered = new List<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*.xml").Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (name is "styles" or "words")
                continue;
            var window = UIManager.Instance.LoadWindow($"UI/{name}")!;
            window.ShowSample();
            var found = Array.Empty<string>();
            for (var second = 0; second == 0 || second < Patience && found.Length > 0; second++)
            {
                world.Run(1);
                found = UIManager.Topmost == window ? [.. window.GetComponentsBelow<Button>().Where(button => IsCovered(button, pointer)).Select(button => $"{name}: {button.Name}")] : [];
            }
            covered.AddRange(found);
            foreach (var left in AbstractDialog.all.ToArray())
                Component.Destroy(left.GameObject);
            world.Run(0.1f);
        }
        Assert.Empty(covered);
    }

    /// <summary>Both come in one long frame, before the window covers the button.</summary>
    [Theory]
    [InlineData("HotOfferWindow")]
    [InlineData("ExtraHotOfferWindow")]
    [InlineData("BigSaleWindow")]
    [InlineData("RaceRoguelikeWindow")]
    public void Two_presses_of_a_button_of_the_hud_open_one_window(string name)
    {
        using var world = new GameWorld();
        world.Run(3);
        var button = name == "RaceRoguelikeWindow" ? GameGUIManager.Instance!.raceTimer.button : Begin(name).offerButtons[0];
        world.Run(2);
        button.Click();
        button.Click();
        world.Run(0.2f);
        Assert.Equal([name], AbstractDialog.all.Select(static window => window.windowTag));
    }

    private static AbstractOffer Begin(string window)
    {
        AbstractOffer offer = window == "BigSaleWindow" ? BigSaleOffer.Instance! : HotOffer.Instance!;
        var sale = AppConfigManager.Instance!.GetConfig();
        (sale.needSale, sale.saleStartDate.year, sale.saleEndDate.year) = (window == "BigSaleWindow", 2000, 2999);
        if (window == "ExtraHotOfferWindow")
            PlayerLocalDataController.Instance.ExtraHotOfferTriggerStepId.Value = 4;
        offer.ActivateOffer();
        return offer;
    }

    /// <summary>At its middle, its edges and its corners something of another window or of the HUD takes the press.</summary>
    private static bool IsCovered(Button button, Pointer pointer)
    {
        if (!button.IsUsable || !IsInView(button))
            return false;
        var window = button.GetComponentAbove<AbstractDialog>();
        foreach (var x in Places)
            foreach (var y in Places)
            {
                var place = button.Rect.Point(new Vector3(button.Rect.LowerLeft + button.Rect.Size * new Vector2(x, y), 0));
                var point = new Vector2(place.X, place.Y);
                if (!new Area(Vector2.Zero, new Vector2(Screen.Width, Screen.Height)).Contains(point) || Above<Cutout>(button).Any(frame => !frame.Rect.Contains(point)))
                    continue;
                pointer.Press(point);
                var met = pointer.Pressed;
                pointer.Cancel();
                if (met is null || met.GetComponentAbove<AbstractDialog>() != window || x == 0.5f && y == 0.5f && !button.Transform.IsAboveOrSame(met.Transform))
                    return true;
            }
        return false;
    }

    private static bool IsInView(Button button) => Above<AlphaGroup>(button).All(static group => group.Alpha > 0.5f);

    private static IEnumerable<T> Above<T>(Component from) where T : Component
    {
        for (Transform? level = from.Transform; level is not null; level = level.Parent)
            if (level.GameObject.GetComponent<T>() is { Enabled: true } found)
                yield return found;
    }
}
