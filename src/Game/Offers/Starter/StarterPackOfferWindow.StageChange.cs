namespace Korvath;

// The old price and the old gift shake, burst, and come back better. Whoever closes the window meanwhile sees it again.
public partial class StarterPackOfferWindow
{
    private const int Shakes = 20;
    private const float ShakeTime = 0.05f;

    public SoundReference phase2_MoneyBonus_SoundEvent;
    public SoundReference phase2_DiscountButton_SoundEvent;
    public SoundReference phase3_MoneyBonus_SoundEvent;
    public SoundReference phase3_DiscountButton_SoundEvent;

    /// <summary>What shakes.</summary>
    public GameObject windowRoot;

    /// <summary>Catches what is pressed meanwhile.</summary>
    public GameObject windowBlocker;
    public AlphaGroup tintCG;

    /// <summary>Where gift and price come from.</summary>
    public GameObject bonusParticleObject;
    public GameObject buttonParticleObject;

    public float scaleMin = 0.8f;
    public float scaleMax = 1;

    /// <summary>Degrees.</summary>
    public float angleMin = 0.5f;
    public float angleMax = 1;

    public float scaleDecreaseTime = 1;
    public float scaleIncreaseTime = 0.1f;
    public float tintAlphaMax = 0.5f;

    private bool _isOfferAnimationPlaying;

    private static bool NeedPlayAnimation(int stage) => stage > 1 && !Store.IsStarterPackOfferStageChangeAnimationPlayed(stage);

    private IEnumerator<Wait> ChangeStage()
    {
        var next = _currentOfferData!;
        if (StarterPackOffer.Instance.OrNone()?.GetOfferData(_offerStage - 1) is not { } former)
            yield break;
        var (bonusSound, priceSound) = _offerStage == 2
            ? (phase2_MoneyBonus_SoundEvent, phase2_DiscountButton_SoundEvent)
            : (phase3_MoneyBonus_SoundEvent, phase3_DiscountButton_SoundEvent);
        _isOfferAnimationPlaying = true;
        windowBlocker.SetActive(true);
        Show(former);
        yield return Wait.Seconds(1);

        MainSoundManager.Instance.OrNone()?.PlayOneShotUI(bonusSound);
        Tween.Scale(windowRoot, scaleMin, scaleDecreaseTime).Ease(EasingType.easeInSine);
        Tween.Scale(windowRoot, scaleMax, scaleIncreaseTime).Delay(scaleDecreaseTime);
        Tween.Value(tintCG.GameObject, 0, tintAlphaMax, scaleDecreaseTime, alpha => tintCG.Alpha = alpha);
        Tween.Value(tintCG.GameObject, tintAlphaMax, 0, scaleIncreaseTime, alpha => tintCG.Alpha = alpha).Delay(scaleDecreaseTime);
        for (var i = 0; i < Shakes; i++)
        {
            var angle = Chance.Range(angleMin, angleMax) * i / Shakes;
            windowRoot.Transform.LocalAngles = new Vector3(0, 0, i % 2 == 0 ? -angle : angle);
            yield return Wait.Seconds(ShakeTime);
        }
        windowRoot.Transform.LocalAngles = Vector3.Zero;
        bonusParticleObject.SetActive(true);
        bonusText.Content = $"+ {AppUtilities.FormatMoneyToString(next.BonusMoney)}";
        yield return Wait.Seconds(0.8f);

        MainSoundManager.Instance.OrNone()?.PlayOneShotUI(priceSound);
        yield return Wait.Seconds(0.2f);
        buttonParticleObject.SetActive(true);
        Show(next);
        Store.SetStarterPackOfferStageChangeAnimationPlayed(_offerStage, true);
        windowBlocker.SetActive(false);
        _isOfferAnimationPlaying = false;
    }
}
