namespace Korvath;

/// <summary>Shows the player's tasks on the HUD.</summary>
public partial class TaskDisplayManager : Component
{
    public static TaskDisplayManager? Instance => SceneInstance<TaskDisplayManager>.Get();

    public void UpdateViewFull() { }

    /// <summary>The player has done the first task of this kind.</summary>
    public void SetTaskCompleted(TaskDisplayItemType type) { }
}
