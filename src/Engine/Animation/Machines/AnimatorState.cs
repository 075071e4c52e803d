namespace Engine.Animation;

/// <summary>The state of one layer as code reads it.</summary>
/// <param name="NormalisedTime">Passes played, 1 for a whole one; grows beyond 1 in a loop and after the end.</param>
/// <param name="Length">Seconds of one pass at normal speed.</param>
public readonly record struct AnimatorState(string Name, float NormalisedTime, float Length, int Layer)
{
    public bool Is(string name) => Name == name;
}
