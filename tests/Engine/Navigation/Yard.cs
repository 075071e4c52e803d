/*
 * Builds a small navigation world for tests in two stages. Boxes, walls and links are first
 * gathered under the _level template, then Begin copies that template into the running host and
 * lets a frame pass. Agents and obstacles are objects of their own that are copied into the world
 * at once, outside the level. After that Run and RunUntil advance time, and Dispose ends the host.
 */
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.Navigation;

/// <summary>A flat yard of 20 × 20 m around the origin, into which a test puts boxes and agents.</summary>
public sealed class Yard : IDisposable
{
    private readonly GameObject _level = new("level");

    /// <summary>
    /// The floor is centred at y = -0.5 and 1 m thick, so its top lies at y = 0.
    /// </summary>
    public Yard()
    {
        _level.AddComponent<NavigationMesh>();
        AddBox(new Vector3(0, -0.5f, 0), new Vector3(20, 1, 20));
    }

    public Host Host { get; } = TestHost.Start(GameContent.Folder, GameContent.TestFolder);

    public GameObject Level { get; private set; } = null!;

    public void Dispose() => Host.Dispose();

    public GameObject AddBox(Vector3 middle, Vector3 size, Vector3 angles = default)
    {
        var box = Add("box", middle);
        box.AddComponent<BoxCollider>().Size = size;
        box.Transform.Angles = angles;
        return box;
    }

    /// <summary>A wall along x at z = 0, 3 m high, with a door in the middle.</summary>
    public void AddWall(float door, float thickness = 0.2f)
    {
        // Each half reaches from the yard's edge to the door: with door = 2 the length is 9, and
        // the halves cover x from -10 to -1 and from 1 to 10.
        var length = 10 - door / 2;
        AddBox(new Vector3(-10 + length / 2, 1.5f, 0), new Vector3(length, 3, thickness));
        AddBox(new Vector3(10 - length / 2, 1.5f, 0), new Vector3(length, 3, thickness));
    }

    public JumpLink AddLink(Vector3 from, Vector3 to, bool back = true)
    {
        var link = Add("link", from).AddComponent<JumpLink>();
        // The far end is an object under _level too, so one Copy in Begin takes both ends along.
        link.To = Add("end", to).Transform;
        link.Back = back;
        return link;
    }

    /// <summary>Everything added until now comes to life, and the mesh is built.</summary>
    public void Begin()
    {
        Level = _level.Copy();
        Host.Frame();
    }

    public NavigationAgent AddAgent(Vector3 position, float speed = 3)
    {
        var item = new GameObject("agent");
        // Speed is set before Copy, so the agent is given it before it enters the world.
        item.AddComponent<NavigationAgent>().Speed = speed;
        return item.Copy(position, Quaternion.Identity).GetComponent<NavigationAgent>()!;
    }

    public NavigationObstacle AddObstacle(Vector3 middle, Vector3 size)
    {
        var item = new GameObject("obstacle");
        item.AddComponent<NavigationObstacle>().Size = size;
        return item.Copy(middle, Quaternion.Identity).GetComponent<NavigationObstacle>()!;
    }

    public void Run(float seconds, int frameRate = 60) => Host.Run(seconds, frameRate);

    public float RunUntil(Func<bool> test, float atMost, int frameRate = 60) => Host.RunUntil(test, atMost, frameRate);

    private GameObject Add(string name, Vector3 position)
    {
        var item = new GameObject(name);
        item.Transform.SetParent(_level.Transform, keepWorld: false);
        item.Transform.LocalPosition = position;
        return item;
    }
}
