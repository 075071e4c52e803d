namespace Korvath;

/// <summary>What flies when something is hit; festive days change it.</summary>
public enum ParticleModeType
{
    Standard = 0,
    Confetti = 1,
    Bloody = 2,
    CriticalDamage = 3,
}
