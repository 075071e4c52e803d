namespace Korvath;

/// <summary>An image with one sprite for "selected" and one for "not selected", which can fade between the two states.</summary>
public class SelectableImage
{
    public AlphaGroup cg;
    public Image atlasImage;
    public string selectedSpriteName = "";
    public string unselectedSpriteName = "";
    public FadeItem fade = new();

    public void SetSprite(bool selected) => SetSprite(selected, selected ? selectedSpriteName : unselectedSpriteName);

    public void SetSprite(bool selected, string spriteName)
    {
        if (!atlasImage.Exists())
            return;
        atlasImage.SpriteName = selected || fade.needFade ? spriteName : unselectedSpriteName;
        if (fade.needFade && cg.Exists())
            Fade(selected ? fade.maxAlpha : fade.minAlpha);
    }

    private void Fade(float target)
    {
        Tween.CancelAll(cg.GameObject);
        AppUtilities.AnimateAlpha(cg, cg.Alpha, target, MathF.Abs(target - cg.Alpha) * fade.fadeTime, 0, fade.easingType, false);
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
