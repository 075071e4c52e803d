using Engine.Platform;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Steps all animators and clip players once a frame. The code hears of it when every figure stands in its new pose.</summary>
internal sealed class AnimationSystem : HostSystem
{
    private readonly List<Component> _animators = [];
    private readonly List<Component> _players = [];

    public override FrameWork Work => FrameWork.Poses;

    public override void Animate()
    {
        _animators.AddRange(GameObject.FindAll<Animator>());
        _players.AddRange(GameObject.FindAll<ClipPlayer>());
        foreach (var component in _animators)
            if (component.IsRunning)
                ((Animator)component).Animate();
        foreach (var component in _players)
            if (component.IsRunning)
                ((ClipPlayer)component).Animate();
        AnimateShown();
        var swaying = GameObject.FindAll<Sway>();
        for (var i = 0; i < swaying.Count; i++)
            if (swaying[i].IsRunning)
                ((Sway)swaying[i]).Animate();

        foreach (var component in _animators)
            ((Animator)component).TellEvents();
        foreach (var component in _players)
            ((ClipPlayer)component).TellCalls();
        _animators.Clear();
        _players.Clear();
    }

    /// <summary>Shows the first pose of a clip that has just begun, or the figure would stand there as it was built.</summary>
    private void AnimateShown()
    {
        var players = GameObject.FindAll<ClipPlayer>();
        for (var i = 0; i < players.Count; i++)
            if (players[i] is ClipPlayer { IsRunning: true, IsUnposed: true } shown)
            {
                shown.Animate();
                _players.Add(shown);
            }
    }
}
