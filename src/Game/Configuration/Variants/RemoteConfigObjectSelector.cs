namespace Korvath;

/// <summary>Spare: no variant chooses among objects. Shows the one of several objects whose style the variant names. A single one is always shown.</summary>
public class RemoteConfigObjectSelector : AbstractRemoteConfigComponent
{
    public List<ObjectItem> objectItems = [];

    protected override void UpdateView()
    {
        if (objectItems is [var single])
            single.Object.OrNone()?.SetActive(true);
        else if (Subject is not { Length: > 0 } styleName)
            Tell("styleName is null or empty");
        else
            foreach (var item in objectItems)
                item.Object.OrNone()?.SetActive(item.styleName == styleName);
    }

    public class ObjectItem
    {
        public string styleName = "";
        [Optional] public GameObject? Object;
    }
}
