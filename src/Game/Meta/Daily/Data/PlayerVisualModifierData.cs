namespace Korvath;

/// <summary>What a level of the day does to the player's senses. Each value belongs to the kinds named above it.</summary>
public class PlayerVisualModifierData : DataAsset
{
    public PlayerVisualModifierType type;

    // PermanentDebuff: a blow every so many seconds.
    public DamageType damageType = DamageType.Fire;
    public float culldown = 1;
    public float damage = 1;

    // IceRink: less than a sixtieth of it is left of his grip.
    public float frictionQ = 0.5f;

    // Drunk: how far and how fast steps and view sway.
    public bool hasDrunkControls;
    public float drunkMoveRange = 1;
    public float drunkMoveSpeed = 1;
    public float drunkLookRange = 1;
    public float drunkLookSpeed = 2;

    // InvertedControls
    public bool hasInvertedLook;

    // ShakyHands: by the distance of the nearest enemy, in thousandths of a metre.
    public float actDistanceMin = 5;
    public float actDistanceMax = 25;
    public float minShakePower = 1;
    public float maxShakePower = 10;

    // ChangeHP
    public float playerHealth = 10;
    public float playerArmor = 10;

    // Darkness, Drunk, Hell, VHS, Noire and FishEye: the picture before his eyes.
    public bool BloomEnabled;
    public float LensDirtIntensity;
    public bool ChromaticAberration;
    public float ChromaticAberrationOffset;
    public bool LensCurvatureEnabled;
    public float LensCurvaturePower = 1.1f;
    public bool LensCurvaturePrecise;
    public float FilmGrainIntensity;
    public float FilmGrainTiling = 1;
    public float VignettingIntensity = 0.5f;
    public bool DOFEnabled;
    public float DOFFocalLengthMultiplier = 0.5f;
    public float DOFDepthCompression = 5;
    public float DOFBlurSize = 1;
    public bool ColorEffectsEnabled = true;
    public Vector4 CloseTint = new(1, 0.5f, 0, 1);
    public Vector4 FarTint = new(0, 0, 1, 1);
    public float CloseTintStrength = 0.5f;
    public float FarTintStrength = 0.5f;
    public float DesaturateDarksStrength = 0.5f;
    public float DesaturateFarObjsStrength = 0.5f;
    public Vector4 FogTint = Vector4.One;
    public float FogStrength = 0.5f;
    public float SCurveIntensity = 0.5f;

    public bool IsCameraFilter => type is PlayerVisualModifierType.Darkness or PlayerVisualModifierType.Drunk or PlayerVisualModifierType.Hell
        or PlayerVisualModifierType.VHS or PlayerVisualModifierType.Noire or PlayerVisualModifierType.FishEye;
}

public enum PlayerVisualModifierType
{
    None = 0,
    Darkness = 1,
    ShakyHands = 2,
    Drunk = 3,
    IceRink = 4,
    Hell = 5,
    VHS = 6,
    Noire = 7,
    BlinkingEyes = 8,
    FishEye = 9,
    ChangeHP = 10,
    PermanentDebuff = 11,
    InvertedControls = 12,
}
