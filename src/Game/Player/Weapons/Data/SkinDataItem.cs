using Engine.Rendering;

namespace Korvath;

/// <summary>One skin of a weapon: how it looks, how it is held, and what that changes.</summary>
public class SkinDataItem
{
    public string name = "";

    /// <summary>Within its weapon; that of the first skin is 0.</summary>
    public int ID;
    public bool hideAim;
    public bool hideAimCenterDot;

    /// <summary>How the hands move with it.</summary>
    [Optional] public StateMachine? handsAnimatorController;

    /// <summary>The weapon's own moving bones. Without a machine they play that of the hands.</summary>
    public GameObject frame;
    public PrefabReference model;
    [Optional] public Material? material;
    [SpriteKey] public string imageSpriteName = "";
    public int totalPiecesCount;

    /// <summary>At 0, as in a new record, the weapon does no harm.</summary>
    public float damageMultiplicator;
    public Vector3 handsDefaultPosition;

    /// <summary>Brings the sights onto the middle of the picture. Only the distance counts for a model that shows where its sights are.</summary>
    public Vector3 handsZoomPosition;
    public int grade;
    public int price;
    public bool exclusive;
    public bool hidden;
}
