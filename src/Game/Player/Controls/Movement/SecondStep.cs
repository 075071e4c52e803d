namespace Korvath;

/// <summary>A way has asked the player something, and he has closed that and stands in it still. One more step ahead asks him again;
/// else he would have to walk out first.</summary>
public sealed class SecondStep
{
    private const float Slow = 0.5f;

    /// <summary>He may still lean on the stick with which he came.</summary>
    private const float Rest = 0.25f;

    private float _stood;

    /// <summary>To be asked in each frame. One comes along the way's +z.</summary>
    public bool IsTaken(Transform way, bool isInside)
    {
        if (!isInside || !CharacterKeys.AreHeard || FP_Controller.Instance.OrNone() is not { } player)
            _stood = 0;
        else if ((player.WantedVelocity with { Y = 0 }).Length() < Slow)
            _stood += Time.Delta;
        else if (_stood < Rest)
            _stood = 0;
        else if (player.IsHeading(way.Forward))
        {
            _stood = 0;
            return true;
        }
        return false;
    }
}
