namespace Korvath;

/// <summary>The player's steps, jumps and landings are heard.</summary>
public class FP_FootSteps : Component
{
    public SoundReference jumpSoundEvent;
    public SoundReference landSoundEvent;
    public List<Footsteps> footsteps = [];

    private FP_Controller _controller;

    public void PlayFootstepSounds()
    {
        foreach (var step in footsteps)
            if (step.SurfaceTag == _controller.SurfaceTag)
                Sounds.Play(step.soundEvent, GameObject);
    }

    public void PlayJumpSound() => Sounds.Play(jumpSoundEvent, GameObject);

    public void PlayLandSound() => Sounds.Play(landSoundEvent, GameObject);

    protected override void OnStarted() => _controller = GetComponent<FP_Controller>()!;
}
