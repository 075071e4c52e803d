using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: what comes and goes is pooled. Clears itself away when the player is far off and nobody looks.</summary>
public class DestroyObjects : Component
{
    private const float Far = 30;

    private GameObject? _player;
    private Renderer? _render;

    protected override void OnStarted()
    {
        _player = GameObject.FindWithTag(GameTags.Player);
        _render = GetComponentBelow<Renderer>();
    }

    protected override void OnUpdate()
    {
        if (_player.Exists() && _render is { IsVisible: false } && Vector3.Distance(Transform.Position, _player.Transform.Position) > Far)
            Destroy(GameObject);
    }
}
