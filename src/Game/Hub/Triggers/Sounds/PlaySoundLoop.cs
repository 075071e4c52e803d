using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: places and films are heard by a <see cref="Engine.Audio.SoundEmitter"/>. Plays a sound where the viewer stands, whenever it is called.</summary>
public class PlaySoundLoop : Component
{
    public SoundReference soundClip;

    public void PlayLoopSound()
    {
        if (AppUtilities.IsSoundEventValid(soundClip) && Camera.Main is { } eye)
            Sounds.Play(soundClip, eye.Transform.Position);
    }
}
