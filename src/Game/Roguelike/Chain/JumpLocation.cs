namespace Korvath;

/// <summary>A stage from which a run may start, its price in tickets, and by how much it pays more.</summary>
public class JumpLocation
{
    public int locationNumber;
    public int price = 1;
    public int rewardMult = 1;
    public int moneyMult = 100;
    public int rcoinMult = 100;
    public int ratingMult = 100;
    public int weaponStarMult = 100;
    public int oneWeaponStarMult;
}
