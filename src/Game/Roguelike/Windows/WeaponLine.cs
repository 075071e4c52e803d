namespace Korvath;

/// <summary>Some small cards of weapons beside each other.</summary>
public class WeaponLine : Component
{
    public const int Length = 5;

    public Rows<WeaponItemUI> cards;

    public void Init(IReadOnlyList<WeaponItemData> weapons) => cards.Show(weapons.Count, (card, i) => card.Init(weapons[i]));
}
