namespace Korvath;

/// <summary>Spare: scenes hold what they show. Places something in a level, in some modes alone. So one scene serves them all.</summary>
public class PrefabLoader : Component
{
    public string prefabName = "";
    public Vector3 localPosition;
    public Vector3 localEulerAngles;
    public Vector3 localScale = Vector3.One;
    public List<GameModeType> gameModeTypeList = [];

    [RunTime] public GameObject? spawnedObject;

    protected override void OnStarted()
    {
        if (!gameModeTypeList.Contains(GameplayManager.Instance.OrNone()?.gameModeType ?? GameModeType.StoryMode))
            return;
        if (PrefabsManager.Instance.OrNone()?.GetPrefabByName(prefabName) is not { } prefab)
        {
            Log.Error("Parefab loader: NO prefab with name " + prefabName, this);
            return;
        }
        spawnedObject = prefab.Copy(Transform);
        spawnedObject.Transform.LocalPosition = localPosition;
        spawnedObject.Transform.LocalAngles = localEulerAngles;
        spawnedObject.Transform.LocalScale = localScale;
    }
}
