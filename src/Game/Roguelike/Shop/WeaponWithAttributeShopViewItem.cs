using System.Text.RegularExpressions;

namespace Korvath;

/// <summary>A weapon of the run at the counter. What is done to it is a show: it grows, light hides it, and then its numbers rise and its old
/// effects turn into the new ones.</summary>
public class WeaponWithAttributeShopViewItem : AbstractShopViewItem
{
    private const float GrownScale = 1.08f;
    private const float ShakeAngle = 1.6f;
    private const float ShakesPerSecond = 9;

    /// <summary>A change is over.</summary>
    public static readonly BindableEvent onAnimationCompleted = new();

    public SelectWeaponUI details;
    public AnimatedProgressItemView levelProgress;

    /// <summary>Flashes when the power has risen.</summary>
    public AnimatedHighlightItemView powerHighlight;

    public GameObject border;

    /// <summary>Hides the weapon while it changes.</summary>
    public AlphaGroup blockCG;
    public GameObject cardItemRoot;
    public GameObject redeemCheckItem;

    public float blockAlphaInTime = 0.5f;
    public float cardScaleInTime = 1.5f;
    public float delayAfterItems = 1;
    public float blockAlphaOutTime = 0.2f;

    private Routine? _change;

    /// <summary>None for a weapon that is only shown.</summary>
    public Weapon? Weapon { get; private set; }

    public bool IsChanging { get; private set; }

    /// <summary>Light covers it. Afterwards he may go on, though its numbers still rise.</summary>
    public bool IsHidden { get; private set; }

    public void Init(Weapon weapon, bool isCarried)
    {
        Weapon = isCarried ? weapon : null;
        details.Init(weapon, weapon.Skin);
        if (Inventory.Instance.OrNone()?.GetItemDataByItemID(weapon.ID) is { } data)
            Init(data);
    }

    public override void UpdateView()
    {
        border.SetActive(_selected);
        redeemCheckItem.SetActive(Weapon is not null && MiniWeaponShopWindow.IsRedeemed(Weapon));
    }

    public void AnimateTransformation()
    {
        StopRoutine(_change);
        IsChanging = IsHidden = true;
        _change = StartRoutine(IEChange());
    }

    private IEnumerator<Wait> IEChange()
    {
        blockCG.BlocksTouches = true;
        Fade(0, 1, blockAlphaInTime);
        Tween.Value(cardItemRoot, 0, 1, cardScaleInTime, Shake);
        yield return Wait.RealSeconds(cardScaleInTime);
        Tween.CancelAll(cardItemRoot);
        Tween.Value(cardItemRoot, 1, 0, blockAlphaOutTime, Shake);
        ShowResult(Weapon!);
        UpdateView();
        Fade(1, 0, blockAlphaOutTime);
        yield return Wait.RealSeconds(blockAlphaOutTime);
        IsHidden = false;
        yield return Wait.RealSeconds(delayAfterItems - blockAlphaOutTime);
        details.Init(Weapon!, Weapon!.Skin); // in all its colours
        blockCG.BlocksTouches = false;
        IsChanging = false;
        onAnimationCompleted.Raise();
    }

    private void ShowResult(Weapon weapon)
    {
        var (power, level, effects) = (details.Power, levelProgress.levelFill.FillAmount, details.bonusTextPrefab.Select(static line => line.Content).ToArray());
        details.Init(weapon, weapon.Skin);
        var newLevel = levelProgress.levelFill.FillAmount;
        levelProgress.UpdateView(level, showAnimation: false);
        levelProgress.UpdateView(newLevel, showAnimation: true);
        if (details.Power > power)
            powerHighlight.Show();
        for (var i = 0; i < details.bonusTextPrefab.Count; i++)
        {
            var line = details.bonusTextPrefab[i];
            var effect = line.Content;
            line.Content = i < effects.Length ? WithoutColours(effects[i]) : "";
            line.GetComponent<AnimatedTextItemView>()!.UpdateView(WithoutColours(effect), showTransition: true);
        }
    }

    /// <summary>Takes out the marks for colours: while the letters change one by one, they would be seen as words.</summary>
    private static string WithoutColours(string text) => Regex.Replace(text, "<[^>]*>", "");

    private void Fade(float from, float to, float time) => Tween.Value(blockCG.GameObject, from, to, time, alpha => blockCG.Alpha = alpha);

    /// <summary>The more, the nearer the moment comes.</summary>
    private void Shake(float share)
    {
        cardItemRoot.Transform.LocalScale = new Vector3(float.Lerp(1, GrownScale, share));
        cardItemRoot.Transform.LocalAngles = new Vector3(0, 0, MathF.Sin(share * cardScaleInTime * ShakesPerSecond * MathF.Tau) * ShakeAngle * share);
    }
}
