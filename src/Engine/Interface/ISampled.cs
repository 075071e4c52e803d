namespace Engine.Interface;

/// <summary>A window that can fill itself with goods, as <c>--window</c> and the test of its labels want to see it.</summary>
public interface ISampled
{
    /// <summary>Shows the most that may come: long names, large numbers, many rows. Called where the game would hand over its own goods, before the window starts.</summary>
    void ShowSample();
}
