namespace Korvath;

/// <summary>An image with one sprite for "selected" and one for "not selected", which can fade between the two states.</summary>
public class SelectableImage
{
    [Optional] public AlphaGroup? cg;
    public Image atlasImage;
    [SpriteKey] public string selectedSpriteName = "";
    [SpriteKey] public string unselectedSpriteName = "";
    public FadeItem fade = new();

    /// <summary>Texts on the image. They are white with an outline; while the image is selected it is bright, so they are dark without one.</summary>
    [Optional] public List<Text> words = [];

    public void SetSprite(bool selected) => SetSprite(selected, selected ? selectedSpriteName : unselectedSpriteName);

    public void SetSprite(bool selected, string spriteName)
    {
        if (!atlasImage.Exists())
            return;
        atlasImage.SpriteName = selected || fade.needFade ? spriteName : unselectedSpriteName;
        if (fade.needFade && cg.Exists())
            Fade(cg, selected ? fade.maxAlpha : fade.minAlpha);
        foreach (var text in words)
            ShowWords(text, isDark: selected);
    }

    private static void ShowWords(Text text, bool isDark)
    {
        text.Colour = Host.Current.Content.Palette.Find(isDark ? "ink" : "white") ?? Vector4.One;
        if (text.GetComponent<Outline>() is { } outline)
            outline.Enabled = !isDark;
    }

    private void Fade(AlphaGroup group, float target)
    {
        Tween.CancelAll(group.GameObject);
        AppUtilities.AnimateAlpha(group, group.Alpha, target, MathF.Abs(target - group.Alpha) * fade.fadeTime, 0, fade.easingType, false);
    }

    public class FadeItem
    {
        public bool needFade;

        /// <summary>Seconds from clear to opaque.</summary>
        public float fadeTime;

        public float maxAlpha;
        public float minAlpha;
        public EasingType easingType;
    }
}
