using Korvath;

namespace UniUnit;

/// <summary>The looks of a thrown thing, one of which each copy has.</summary>
public class BulletMeshes : Component
{
    public List<GameObject> meshes = [];

    protected override void OnStarted()
    {
        if (meshes.Count > 0)
            meshes[Chance.Range(0, meshes.Count)].SetActive(true);
    }
}
