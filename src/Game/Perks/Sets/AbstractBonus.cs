using System.Globalization;

namespace Korvath;

/// <summary>One perk. All sets that hold it share it, so it remembers nothing about its owner.</summary>
public abstract class AbstractBonus : DataAsset
{
    /// <summary>Stands in players' saves: never changed, never given to another perk.</summary>
    public int id;
    public int idItem;
    [SpriteKey] public string spriteName = "";
    /// <summary>A small second icon on the cards of offers.</summary>
    [SpriteKey] public string miniSpriteName = "";
    /// <summary>The weight in draws.</summary>
    public float chance;
    /// <summary>Not offered while it is held; picked anew when a run is resumed.</summary>
    public bool once;
    /// <summary>A supply: each offer holds exactly one.</summary>
    public bool regularity;
    /// <summary>Percent, points, seconds or a count, as the kind says.</summary>
    public int value = 1;
    /// <summary>If there are any, no other weapon gets this perk.</summary>
    public List<WeaponItemData> whiteList = [];
    /// <summary>Weapons that never get this perk.</summary>
    public List<WeaponItemData> blackList = [];

    /// <summary>Whether the lists let a weapon have it.</summary>
    public bool IsFor(WeaponItemData weapon) => (whiteList.Count == 0 || whiteList.Contains(weapon)) && !blackList.Contains(weapon);

    /// <summary>Whether such a weapon gains anything by it; the content check refuses lists that offer it to others.</summary>
    public virtual bool IsOfUseTo(WeaponItemData weapon) => true;

    /// <summary>The text key of the name; with "_DESC" behind it, that of the description.</summary>
    public virtual string NameKey => "";

    /// <summary>Whether it may be offered now. Some kinds draw here what they will give: ask once for each draw.</summary>
    public virtual bool Init() => !once || !GameplayManager.Abilities.Contains(this);

    public virtual string GetSpriteName() => spriteName;

    // Which fields a file of this kind may set. The content check refuses the others.
    public virtual bool HasID => true;
    public virtual bool HasIDItem => true;
    public virtual bool HasChance => true;
    public virtual bool HasOnce => true;
    /// <summary>The cards of offers have a button for the description.</summary>
    public virtual bool ShowDescription => true;
    public virtual bool HasCount => true;
    public virtual bool HasRegularity => false;
    public virtual bool HasList => false;
    public virtual bool HasSprite => true;

    /// <summary>For kinds that leave their files no choice about <see cref="once"/>. Yes, if only one counts or a resumed run needs again
    /// what the pick has started; no, if each resumed run would pay, refill or take health again.</summary>
    public virtual bool? IsHeldOnce => null;

    /// <summary>Only goods that are used up can be regular.</summary>
    public virtual bool IsSupply => false;

    /// <summary>What else would leave a file of this kind without effect; the content check tells it.</summary>
    public virtual string? FindFault() => null;

    /// <summary>Picks it: the perk joins the active set, and what it starts begins.</summary>
    public virtual void AddBonus() => GameplayManager.Abilities.Add(this);

    /// <summary>Ends what the pick has started, if anything.</summary>
    public virtual void DisableBonus() { }

    public virtual string GetText() => NameKey.Length > 0 ? TextOf(NameKey) : value.ToString(CultureInfo.InvariantCulture);

    /// <summary>A {0} in the text is the value.</summary>
    public virtual string GetDescription() => NameKey.Length > 0 ? Localization.Fill(TextOf(NameKey + "_DESC"), value) : "";

    /// <summary>Whether a perk with a state is in effect at this moment; perks of chance roll at each question.</summary>
    public virtual bool IsActive() => false;

    public virtual int GetValue() => value;

    /// <summary>The value for a parameter that only some kinds know.</summary>
    public virtual int GetValue(int parameter) => value;

    protected static string TextOf(string key) => Localization.Instance.GetTextByKey(key) ?? "";

    /// <summary>The fault of a circle without a radius.</summary>
    protected static string? FaultOfReach(string field, float metres) => metres > 0 ? null : $"{field}: it reaches nobody";

    /// <summary>Rolls a chance in percent; one of 0 succeeds when the roll is exactly 0.</summary>
    protected static bool Roll(int percent) => Chance.Range(0f, 100f) <= percent;

    /// <summary>Whether all perks of a kind together stay within a limit if this one joins them.</summary>
    protected bool FitsInto<T>(int limit) where T : AbstractBonus => GameplayManager.Abilities.GetParameter<T>() + value <= limit;
}
