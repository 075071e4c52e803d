namespace Engine.Interface;

/// <summary>A window that can fill itself with goods, as <c>--window</c> and the test of its labels want to see it.</summary>
public interface ISampled
{
    /// <summary>Shows the most that may come: long names, large numbers, many rows. Called where the game would hand over its own goods, before the window starts.</summary>
    void ShowSample();

    /// <summary>Turns the sample, which is on the screen by now, into another state with texts of its own. False if there is none.</summary>
    bool ShowOtherSample();
}
