namespace Piloting;

/// <summary>How well somebody plays.</summary>
/// <param name="Reaction">Seconds until he has understood what he sees.</param>
/// <param name="AimError">Degrees by which his hand strays.</param>
/// <param name="TurnSpeed">Degrees a second.</param>
/// <param name="Distance">Metres at which he lets an enemy come before he gives way.</param>
/// <param name="HealAt">Health at which he thinks of his medkit.</param>
public sealed record PilotSkill(float Reaction, float AimError, float TurnSpeed, float Distance, float HealAt)
{
    public static PilotSkill Weak { get; } = new(0.6f, 3.5f, 150, 3, 25);

    public static PilotSkill Fair { get; } = new(0.5f, 2.8f, 210, 4.2f, 40);

    public static PilotSkill Good { get; } = new(0.25f, 1, 400, 7, 50);

    public static PilotSkill Of(string name) => name switch { "weak" => Weak, "good" => Good, _ => Fair };
}
