namespace Korvath;

/// <summary>Asks the player for his opinion, once he has won enough.</summary>
public partial class RateUsWindow : AbstractDialog
{
    /// <summary>Since the question was asked last.</summary>
    public static int passedWavesCount;
}
