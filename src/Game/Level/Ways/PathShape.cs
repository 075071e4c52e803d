namespace Korvath;

/// <summary>Takes out of a way what nobody needs to be told.</summary>
public static class PathShape
{
    /// <summary>Corners so near to each other are one.</summary>
    public const float Close = 1.5f;

    private const float Straight = 20;

    public static void Simplify(List<Vector3> corners)
    {
        for (var i = corners.Count - 1; i > 0; i--)
            if (Vector3.Distance(corners[i], corners[i - 1]) <= Close)
            {
                corners[i - 1] = (corners[i] + corners[i - 1]) / 2;
                corners.RemoveAt(i);
            }
        for (var i = corners.Count - 2; i > 0; i--)
            if (Turn.Between(corners[i - 1] - corners[i], corners[i] - corners[i + 1]) < Straight)
                corners.RemoveAt(i);
    }
}
