using Engine.Rendering;

namespace Korvath;

/// <summary>A state of a machine that is heard as it begins, wherever the viewer is.</summary>
public class PlaySoundScript : StateBehaviour
{
    public SoundReference soundEvent;

    public override void OnEntered(Animator animator, AnimatorState state)
    {
        if (AppUtilities.IsSoundEventValid(soundEvent) && Camera.Main is { } eye)
            Sounds.Play(soundEvent, eye.GameObject);
    }
}
