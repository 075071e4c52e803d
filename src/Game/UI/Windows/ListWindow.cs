namespace Korvath;

/// <summary>Spare: what was gained or lost shows a window of its own, such as <see cref="ResultWindow"/>. A list of pictures with texts.</summary>
public class ListWindow : AbstractDialog
{
    public LocalizationText header;
    public LocalizationText discription;
    public Button closeButton;
    public Rows<ContentItem> rows;

    /// <summary>Stands in place of the rows when there are none.</summary>
    public GameObject emptyList;

    public void Init(string keyHeader, string keyDiscription, List<ItemFromList> values)
    {
        header.ShowKey(keyHeader);
        discription.GameObject.SetActive(keyDiscription.Length > 0);
        if (keyDiscription.Length > 0)
            discription.ShowKey(keyDiscription);
        rows.Show(values.Count, (row, i) => row.Init(i, values[i]));
        emptyList.SetActive(values.Count == 0);
    }

    public override void ShowSample() => Init("YOUR_REWARDS", "COLLECTED_ITEMS_WILL_BE_LOST",
        [.. Enumerable.Repeat(new ItemFromList { spriteName = "icon_gift", text = MultiLanguages.INTERNET_MESSAGE }, 9)]);
}
