namespace Korvath;

/// <summary>How steps sound on one surface.</summary>
public class Footsteps
{
    public string SurfaceTag = "";
    public SoundReference soundEvent;
}
