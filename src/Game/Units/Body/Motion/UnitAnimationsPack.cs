namespace Korvath;

/// <summary>The clips of one kind of motion. The place of a clip in the list, from 1, is the variant that the machine plays.</summary>
public class UnitAnimationsPack : DataAsset
{
    public AnimPackType type;

    /// <summary>Of moves: 10 ÷ the speed in m/s at which the feet of its clips stand still on the ground.</summary>
    public float speedMultiplier = 1;

    public List<AnimationItem> animations = [];

    private List<double>? probabilities;

    public List<double> GetProbabilitiesList() => probabilities ??= animations.ConvertAll(static item => (double)item.chancePercent);

    /// <summary>A number from 1 on.</summary>
    public int DrawVariant() =>
        animations.Count <= 1 ? 1 : Math.Clamp(AppUtilities.GetRandomIndex(Chance.Source, GetProbabilitiesList()) + 1, 1, animations.Count);

    public class AnimationItem
    {
        /// <summary>The clip of the common machine in whose place this one plays.</summary>
        public string name = "";

        public int chancePercent = 1;
        public Clip clip;
    }
}
