namespace Korvath;

/// <summary>Spare: who needs the network asks <see cref="InternetChecker"/>. Shows something only while the game is offline, or only while it is online.</summary>
public class NoInternetView : Component
{
    [Optional] public GameObject obj;
    public bool showIfNoInternet = true;

    protected override void OnUpdate()
    {
        if (obj.Exists())
            obj.SetActive(showIfNoInternet != InternetChecker.internetOn);
    }
}
