namespace Korvath;

/// <summary>A unit's eyes together. One without eyes sees everything.</summary>
public class UnitVision : Component
{
    public bool debug;

    private readonly List<UnitEye> _eyesList = [];

    public void Init(float viewDistance, float viewAngle)
    {
        GameObject.GetComponentsBelow(_eyesList);
        foreach (var eye in _eyesList)
            eye.Init(viewDistance, viewAngle);
        if (debug)
            Log.Info($"Vision initialized. Eyes count = {_eyesList.Count}", this);
    }

    public bool IsSeeEnemy(GameObject? target)
    {
        if (_eyesList.Count == 0)
            return true;
        var sees = false;
        foreach (var eye in _eyesList)
            sees |= eye.IsSeeEnemy(target);
        return sees;
    }
}
