namespace Korvath;

/// <summary>One day of the table: behind the player, today or still to come.</summary>
public class DailyItemDay : Component
{
    /// <summary>Around the present day.</summary>
    public GameObject selected;
    public Text dayText;
    public Image sub;
    public Image sprite;

    /// <summary>Marks a day that was claimed.</summary>
    public GameObject completedGO;

    /// <summary>The grade of a skin.</summary>
    public GameObject starGO;
    public List<GameObject> stars = [];

    /// <summary>Of a claimed day's name.</summary>
    public Vector4 selectedColor = Vector4.One;

    /// <summary>Stands beside the number of a skin's pieces.</summary>
    public GameObject countSymbolGO;
    public Text countText;

    /// <summary>Takes the cell back behind the present day's.</summary>
    public UIAnimation animation;

    /// <summary>What the day gives on top.</summary>
    public Rows<DailyRewardItem> extraItems;

    public void Init(int day, int currentDay, bool isClaimed, DailyEnterRewardData.DayReward dayReward, InAppMoneyData moneyData)
    {
        var isToday = day == currentDay;
        dayText.Content = Localization.Fill(MultiLanguages.DAY_NUMBER, day + 1);
        if (isClaimed)
            dayText.Colour = selectedColor;
        completedGO.SetActive(isClaimed);
        starGO.SetActive(false);
        selected.SetActive(isToday);
        if (isToday)
            Destroy(animation);
        else
            animation.Animate(this);
        if (dayReward.GetMain() is { } main)
            Show(main, isToday, isClaimed, moneyData);
        var extra = dayReward.extraRewards.FindAll(static reward => !reward.IsEmpty && RewardWindow.CanTakeReward(reward));
        extraItems.Show(extra.Count, (cell, place) => cell.Init(extra[place], moneyData, isToday));
    }

    private void Show(RewardItemAsset reward, bool isToday, bool isClaimed, InAppMoneyData moneyData)
    {
        if (reward.sprite is not null)
            sprite.Sprite = reward.sprite;
        countSymbolGO.SetActive(reward.IsWeaponSkin() && !isClaimed);
        countText.GameObject.SetActive(!reward.IsConsumableSet() && !isClaimed);
        countText.Content = reward.IsCurrency()
            ? "+ " + AppUtilities.FormatMoneyToString(reward.GetMoneyCount(moneyData.GetMoneyCountForTitle()))
            : $"+ {reward.count}";
        if (reward.IsWeaponSkin())
            ShowSkin(reward, isToday);
    }

    /// <summary>Which one it is shows only on its day: it is drawn anew each time.</summary>
    private void ShowSkin(RewardItemAsset reward, bool isToday)
    {
        countText.Content = $"{reward.count}";
        if (!isToday || SkinManager.Instance.OrNone()?.GetSkinByWeaponType(reward.weaponType, reward.skinId) is not { } skin)
            return;
        sprite.SpriteName = skin.spriteName;
        starGO.SetActive(true);
        for (var i = 0; i < stars.Count; i++)
            stars[i].SetActive(i < skin.grade);
    }
}
