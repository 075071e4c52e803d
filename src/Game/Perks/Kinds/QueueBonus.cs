namespace Korvath;

/// <summary>A burst hits harder the longer it lasts: so many percent more at each step.</summary>
public partial class QueueBonus : AbstractBonus
{
    /// <summary>Seconds from one step to the next.</summary>
    public float timeAdd = 1;
}
