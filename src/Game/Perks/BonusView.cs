namespace Korvath;

/// <summary>A perk with what it does.</summary>
public class BonusView : Component
{
    public Text nameBonus;
    public Text descriptionBonus;

    public void Init(AbstractBonus bonus)
    {
        nameBonus.Content = bonus.GetText();
        descriptionBonus.Content = bonus.GetDescription();
    }
}
