namespace Korvath;

/// <summary>Spare: the frame rate is set by <see cref="CustomQualityManager"/>. Limits the frames from the moment it exists.</summary>
public class SetTargetByClick : Component
{
    public bool setTargetFrameRate;
    public int frameRate = 60;

    protected override void OnCreated()
    {
        if (setTargetFrameRate)
            Screen.FrameCap = frameRate;
    }
}
