namespace Korvath;

/// <summary>A reward that pulses and shines when it stands out, and is grey and locked while it is out of reach.</summary>
public class TournamentRewardItem : AbstractRewardCell
{
    private const float DropTime = 0.3f;

    /// <summary>All that the cell shows. It drops in, while the cell itself pulses.</summary>
    public AlphaGroup content;

    /// <summary>The cell can stand out or be grey.</summary>
    public bool animatie;

    /// <summary>A glint that passes again and again.</summary>
    public GameObject shinyReflect;
    public SpriteGrayScale grayScale;
    [Optional] public GameObject lockMark;

    public void Init(RewardItemAsset rewardItem, float multiplier, bool showAnimation)
    {
        Show(rewardItem, rewardItem.GetMoneyCount(multiplier));
        if (text.Content.Length == 0 && rewardItem.IsWeaponSkin())
            text.Content = MultiLanguages.SKIN; // whose it will be is drawn later
        if (animatie && showAnimation)
            StartAnimation();
        grayScale.Enabled = animatie && !showAnimation;
        lockMark.OrNone()?.SetActive(!showAnimation);
    }

    public void StartAnimation()
    {
        AnimateScale(GameObject, 1, 1.05f, 1.5f, 0, EasingType.easeOutElastic, ignoreTimeScale: true);
        shinyReflect.SetActive(true);
    }

    /// <summary>Falls into its place after some seconds.</summary>
    public void DropIn(float delay)
    {
        AppUtilities.AnimateAlpha(content, 0, 1, DropTime, delay, EasingType.easeOutSine, true);
        AppUtilities.AnimateScale(content.GameObject, 1.6f, 1, DropTime, delay, EasingType.easeOutBack, true,
            static () => MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.REWARD_CELL));
    }

    /// <summary>Swells and shrinks for ever.</summary>
    public static void AnimateScale(GameObject item, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale)
    {
        item.Transform.LocalScale = new Vector3(from);
        Tween.Scale(item, to, time).Delay(startDelay).Ease(easingType).InRealTime(ignoreTimeScale).BackAndForth();
    }
}
