namespace Korvath;

/// <summary>How the view sways with the player's steps and dips when he lands.</summary>
public class HeadBob
{
    /// <summary>What bobs.</summary>
    public Transform MainCamera;
    public float BobFrequency = 1.5f;
    public float BobHeight = 0.3f;
    public float BobSwayAngle = 0.5f;
    public float BobSideMovement = 0.05f;
    public float heightSpeedMultiplier = 0.35f;
    public float strideSpeedLengthen = 0.35f;
    public float jumpLandMove = 1;
    public float jumpLandTilt = 10;
}
