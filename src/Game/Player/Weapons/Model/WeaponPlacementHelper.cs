namespace Korvath;

/// <summary>Says which part of a weapon's model hangs on which bone.</summary>
public class WeaponPlacementHelper : Component
{
    public List<PlacementItem> placements = [];

    /// <summary>How the model lies in a hand of a cutscene.</summary>
    public CutscenePlacementItem cutscenePlacement = new();

    public class PlacementItem
    {
        public string markerTag = "";
        public Transform transform;
        public Vector3 localPos;
        public Vector3 localEulerAngles;
        public Vector3 localScale = Vector3.One;
    }

    public class CutscenePlacementItem
    {
        public Vector3 localPos;
        public Vector3 localEulerAngles;
        public Vector3 localScale = Vector3.One;
    }
}
