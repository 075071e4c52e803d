using System.Globalization;
using Korvath;

namespace UI;

/// <summary>The button of the ultimate with its charge.</summary>
public class UltaButton : Component
{
    [Optional, OnSameElement] public CanvasGroupView view;
    public FP_Button button;
    public Image icon;
    [Optional] public AlphaGroup iconGroup;
    /// <summary>How much of the charge is there.</summary>
    public Image fill;
    public Text text;
    public SpriteGrayScale grayScale;
    /// <summary>Beats for as long as it can be fired.</summary>
    public AnimateScale animation;
    /// <summary>Take the ultimate's colour.</summary>
    public List<Image> shadows = [];

    private bool _prevState;
    private int _shown = -1;

    public FP_Button Button => button;

    public void InitBonus(AbstractUltimateBonus ultimate)
    {
        icon.SetAddressableSprite(ultimate.GetSpriteName());
        foreach (var shadow in shadows)
            shadow.Colour = ultimate.colorShadow with { W = shadow.Colour.W };
    }

    /// <summary>The progress in percent.</summary>
    public void UpdateView(bool isActive, int progress)
    {
        if (progress != _shown)
            text.Content = (_shown = progress).ToString(CultureInfo.InvariantCulture) + "%";
        iconGroup.OrNone()?.Alpha = isActive ? 1 : 0.5f;
        fill.FillAmount = progress / 100f;
        animation.GameObject.SetActive(isActive);
        text.GameObject.SetActive(!isActive);
        fill.GameObject.SetActive(!isActive);
        grayScale.Enabled = !isActive;
    }

    public void Show()
    {
        view.OrNone()?.Show();
        if (!_prevState)
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_ULTA_BUTTON_POPUP);
        _prevState = true;
    }

    public void Hide()
    {
        view.OrNone()?.Hide();
        _prevState = false;
    }
}
