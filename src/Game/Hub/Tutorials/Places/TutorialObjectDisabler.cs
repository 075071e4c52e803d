using Engine.Physics;

namespace Korvath;

public enum DisableObjectType
{
    Gameobject = 0,
    CanvasGroup = 1,
    BoxCollider = 2,
    SphereCollider = 3,
}

/// <summary>Takes something away while tutorials stand at certain stages. It must not sit on the object that it hides.</summary>
public class TutorialObjectDisabler : Component
{
    /// <summary>The enabled ones.</summary>
    public static readonly List<TutorialObjectDisabler> all = [];

    private static readonly Vector3 FarAway = new(-9999);

    public List<TutorialCheckItem> tutorialCheckList = [];

    /// <summary>It is there only while one of these stages runs.</summary>
    public bool invertState;

    public DisableObjectType disableObjectType;
    [Optional] public GameObject obj;
    [Optional] public AlphaGroup cg;
    [Optional] public BoxCollider boxcol;
    [Optional] public SphereCollider spherecol;

    [Authored] private float _maxTime = 0.5f;

    private Pace _checks;
    private Vector3 _defaultPosition;
    private Vector3 _boxSize;
    private float _sphereSize;

    /// <summary>None before the first look.</summary>
    public bool? currentState { get; set; }

    public static void ForceUpdateAll()
    {
        for (var i = 0; i < all.Count; i++)
            all[i].ForceUpdateState();
    }

    public void ForceUpdateState()
    {
        var isThere = IsStageNow() == invertState;
        switch (disableObjectType)
        {
            case DisableObjectType.Gameobject when obj.Exists():
                obj.SetActive(isThere);
                break;
            case DisableObjectType.CanvasGroup when cg.Exists():
                cg.Alpha = isThere ? 1 : 0;
                cg.Interactable = cg.BlocksTouches = isThere;
                break;
            case DisableObjectType.BoxCollider when boxcol.Exists():
                boxcol.Size = isThere ? _boxSize : Vector3.Zero;
                boxcol.Transform.Position = isThere ? _defaultPosition : FarAway;
                break;
            case DisableObjectType.SphereCollider when spherecol.Exists():
                spherecol.Radius = isThere ? _sphereSize : 0;
                spherecol.Transform.Position = isThere ? _defaultPosition : FarAway;
                break;
        }
        currentState = isThere;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnStarted()
    {
        (_boxSize, _sphereSize) = (boxcol.OrNone()?.Size ?? Vector3.Zero, spherecol.OrNone()?.Radius ?? 0);
        _defaultPosition = (disableObjectType == DisableObjectType.BoxCollider ? boxcol.OrNone()?.Transform : spherecol.OrNone()?.Transform)?.Position ?? Vector3.Zero;
    }

    protected override void OnUpdate()
    {
        if (_checks.IsDue(_maxTime))
            ForceUpdateState();
    }

    protected override void OnDisabled() => all.Remove(this);

    private bool IsStageNow()
    {
        foreach (var item in tutorialCheckList)
            if (item.CheckState())
                return true;
        return false;
    }
}
