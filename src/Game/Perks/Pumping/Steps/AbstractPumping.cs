using System.Globalization;

namespace Korvath;

/// <summary>One upgrade that is bought level by level.</summary>
public class AbstractPumping : DataAsset
{
    /// <summary>Stands in players' saves with the bought level: never changed.</summary>
    public int id;
    [SpriteKey] public string spriteName = "";
    [TextKey] public string descriptionKey = "";
    /// <summary>What each level adds.</summary>
    public int value = 1;
    public bool hasPercent;
    /// <summary>What each level adds for those who ask for percents.</summary>
    public int valuePercent = 1;
    /// <summary>The price of each level.</summary>
    public int price = 1;
    public int countMaxLevelPumping = 5;

    public int CurrentLevelPumping => Math.Clamp(PlayerDataManager.Data.RoguelikeData.Pumping.GetLevel(id), 0, Math.Max(0, countMaxLevelPumping));

    public bool IsMaxUpgrade => CurrentLevelPumping >= countMaxLevelPumping;

    public virtual string GetText() => value.ToString(CultureInfo.InvariantCulture);

    public virtual bool HasDescription => true;

    public virtual bool HasPercent => hasPercent;

    public virtual string GetDescription() => Localization.Fill(PlainDescription, value);

    public virtual int GetValue() => value * CurrentLevelPumping;

    public virtual int GetValuePercent() => valuePercent * CurrentLevelPumping;

    public int GetValuePreview() => value * CurrentLevelPumping;

    protected string PlainDescription => Localization.Instance.GetTextByKey(descriptionKey) ?? "";
}
