namespace Korvath;

/// <summary>Holds the frame rate at 60, whoever changes it.</summary>
public class FxTest : Component
{
    private const int Frames = 60;

    protected override void OnUpdate()
    {
        if (Screen.FrameCap != Frames)
            Screen.FrameCap = Frames;
    }
}
