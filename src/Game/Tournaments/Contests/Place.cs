namespace Korvath;

/// <summary>What the player's band of places means; the numbers are stored.</summary>
public enum PlaceType
{
    None = -1,
    Win = 0,
    Lose = 1,
}

/// <summary>The places between which the player is meant to end, the first being 0.</summary>
[Record]
public class Place
{
    public int min;
    public int max;

    public Place() { }

    public Place(int min, int max) => (this.min, this.max) = (min, max);

    public int GetDirection(int place) => place.CompareTo(min);

    public bool IsInRange(float place) => min <= place && place <= max;

    public override string ToString() => $"{min} - {max}";
}
