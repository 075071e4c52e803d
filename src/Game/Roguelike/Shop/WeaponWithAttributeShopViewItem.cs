namespace Korvath;

/// <summary>A weapon of the run at the counter. What is done to it is a show: it grows, light hides it, and its effects come out one after another.</summary>
public class WeaponWithAttributeShopViewItem : AbstractShopViewItem
{
    private const float LineDelay = 0.3f;
    private const float LineTime = 0.25f;
    private const float GrownScale = 1.08f;
    private const float ShakeAngle = 1.6f;
    private const float ShakesPerSecond = 9;

    /// <summary>A change is over.</summary>
    public static readonly BindableEvent onAnimationCompleted = new();

    public SelectWeaponUI details;
    public GameObject border;

    /// <summary>Hides the weapon while it changes.</summary>
    public AlphaGroup blockCG;
    public GameObject cardItemRoot;
    public GameObject redeemCheckItem;
    public GameObject ownedMark;

    public float blockAlphaInTime = 0.5f;
    public float cardScaleInTime = 1.5f;
    public float delayAfterItems = 1;
    public float blockAlphaOutTime = 0.2f;

    private Routine? _change;

    /// <summary>None for a weapon that is only shown.</summary>
    public Weapon? Weapon { get; private set; }

    public bool IsChanging { get; private set; }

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
        redeemCheckItem.SetActive(Weapon is { Ability.Count: > 0 } && GameplayManager.Instance.OrNone()?.levelResultData.IsAbilityWeaponPurshased(Weapon) == true);
        ownedMark.SetActive(Weapon is null && RoguelikeManager.GetAvailableWeapons().Contains(currentItemData.itemID));
    }

    public void AnimateTransformation()
    {
        StopRoutine(_change);
        IsChanging = true;
        _change = StartRoutine(IEChange());
    }

    private IEnumerator<Wait> IEChange()
    {
        blockCG.BlocksTouches = true;
        Fade(0, 1, blockAlphaInTime);
        Tween.Value(cardItemRoot, 0, 1, cardScaleInTime, Shake);
        yield return Wait.RealSeconds(cardScaleInTime);
        Shake(0);
        details.Init(Weapon!, Weapon!.Skin);
        UpdateView();
        Fade(1, 0, blockAlphaOutTime);
        var lines = details.bonusTextPrefab;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i].Transform;
            line.LocalScale = Vector3.Zero;
            Tween.Value(lines[i].GameObject, 0, 1, LineTime, size => line.LocalScale = new Vector3(size)).Delay(LineDelay * (i + 1)).Ease(EasingType.easeOutBack);
        }
        yield return Wait.RealSeconds(delayAfterItems);
        blockCG.BlocksTouches = false;
        IsChanging = false;
        onAnimationCompleted.Raise();
    }

    private void Fade(float from, float to, float time) => Tween.Value(blockCG.GameObject, from, to, time, alpha => blockCG.Alpha = alpha);

    /// <summary>The more, the nearer the moment comes.</summary>
    private void Shake(float share)
    {
        cardItemRoot.Transform.LocalScale = new Vector3(float.Lerp(1, GrownScale, share));
        cardItemRoot.Transform.LocalAngles = new Vector3(0, 0, MathF.Sin(share * cardScaleInTime * ShakesPerSecond * MathF.Tau) * ShakeAngle * share);
    }
}
