using Engine.Input;

namespace Korvath;

/// <summary>What is large for a finger's sake: it stands back while other devices play, and comes forward when a cursor can press it.</summary>
public class TouchGraphic : Component
{
    private const float FadeTime = 0.2f;

    public float quietAlpha = 0.55f;
    public float quietScale = 0.62f;

    private AlphaGroup _group;
    private float _presence = 1;

    private static bool IsWanted => InputSystem.LastUsed == DeviceKind.Touch || CharacterKeys.AreHeard && !Mouse.IsCaptured;

    protected override void OnCreated() => _group = GetComponent<AlphaGroup>() ?? GameObject.AddComponent<AlphaGroup>();

    protected override void OnEnabled() => Show(IsWanted ? 1 : 0);

    protected override void OnUpdate()
    {
        var wanted = IsWanted ? 1 : 0;
        if (_presence != wanted)
            Show(Math.Clamp(_presence + (wanted * 2 - 1) * Time.RealDelta / FadeTime, 0, 1));
    }

    private void Show(float presence)
    {
        _presence = presence;
        _group.Alpha = float.Lerp(quietAlpha, 1, presence);
        Transform.LocalScale = new Vector3(float.Lerp(quietScale, 1, presence));
    }
}
