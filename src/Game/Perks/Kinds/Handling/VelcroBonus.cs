namespace Korvath;

/// <summary>Projectiles stick to what they touch and explode after so many seconds.</summary>
public class VelcroBonus : WeaponPerk
{
    public override string NameKey => "VELCRO";
}
