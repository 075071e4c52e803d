namespace Korvath;

/// <summary>A perk that the player fires himself once it has charged. He holds one at most.</summary>
public abstract class AbstractUltimateBonus : AbstractBonus
{
    /// <summary>The tint of its button.</summary>
    public Vector4 colorShadow = Vector4.One;
    /// <summary>What it is fired with, for kinds that need something in hand.</summary>
    [Optional] public GameObject? weapon;
    /// <summary>Seconds to charge.</summary>
    public int timeToActive = 30;
    public Vector4 weaponColor = Vector4.One;

    public override bool HasIDItem => false;
    public override bool HasCount => false;

    public override bool Init() => base.Init() && TutorialManager.isRoguelikePerksTutorialCompleted;
}
