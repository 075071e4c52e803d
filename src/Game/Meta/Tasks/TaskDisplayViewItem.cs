namespace Korvath;

/// <summary>A task in the list, with its mark once it is done.</summary>
public class TaskDisplayViewItem : Component
{
    public GameObject checkboxMarker;
    public Text taskText;

    public TaskDisplayManager.TaskItem? currentItem { get; private set; }

    public void UpdateView(TaskDisplayManager.TaskItem item)
    {
        currentItem = item;
        checkboxMarker.SetActive(item.completed);
        var text = Localization.Instance.GetTextByKey(item.data.localizationKey) ?? "";
        taskText.Content = item.data.IsLevelTask ? $"{text} {item.data.levelSerialNumber}" : text;
    }
}
