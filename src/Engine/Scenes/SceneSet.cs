using Engine.Platform;

namespace Engine.Scenes;

/// <summary>All loaded scenes: loading, searching, keeping and destroying.</summary>
public sealed class SceneSet
{
    internal readonly ComponentIndex Index = new();
    internal readonly HookLists Hooks = new();
    internal readonly List<EngineObject> Doomed = [];

    private readonly List<Scene> _loaded = [];
    private readonly Queue<Request> _requests = new();
    private readonly List<(EngineObject Target, double Due)> _later = [];
    private readonly Scene _kept = new("kept") { IsLoaded = true };
    private Task<SceneContent?>? _reading;
    private (string Name, Task<SceneContent?> Reading)? _ahead;
    private int _serial;

    internal SceneSet()
    {
        Active = new Scene("") { IsLoaded = true };
        _loaded.Add(Active);
    }

    /// <summary>The last scene that was loaded alone; copies without a parent belong to it.</summary>
    public Scene Active { get; private set; }

    public IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>Raised for every finished load, before any OnStarted of the new scene.</summary>
    public event Action<Scene>? SceneLoaded;

    /// <summary>Replaces all scenes; kept objects stay.</summary>
    public SceneLoad Load(string name) => Ask(new Request(new SceneLoad(name), IsAdditive: false, null));

    public SceneLoad LoadAdditive(string name) => Ask(new Request(new SceneLoad(name), IsAdditive: true, null));

    /// <summary>Begins to read the scene that will be loaded next, while the player still sees the one before.</summary>
    public void ReadAhead(string name)
    {
        DropAhead();
        _ahead = (name, Read(name));
    }

    public SceneLoad Unload(Scene scene) => Ask(new Request(new SceneLoad(scene.Name), IsAdditive: true, scene));

    /// <summary>The object survives single loads, with all below it.</summary>
    public void Keep(GameObject item)
    {
        if (item.Transform.Parent is not null)
            item.Transform.SetParent(null);
        item.Scene?.RootList.Remove(item.Transform);
        Lifecycle.SetScene(item, _kept);
        _kept.RootList.Add(item.Transform);
    }

    public GameObject? FindObject(string name) => Search(item => item.Name == name);

    public GameObject? FindTagged(string tag) => Search(item => item.Tag == tag);

    public List<T> FindAllWithHidden<T>() where T : class
    {
        var found = new List<T>();
        foreach (var scene in AllScenes())
            foreach (var root in scene.RootList)
                root.GameObject.GetComponentsBelow(found, withHidden: true);
        return found;
    }

    internal int NextSerial() => ++_serial;

    internal void DestroyLater(EngineObject target, float after) => _later.Add((target, Time.Now + after));

    /// <summary>Puts trees that were just built into a scene and brings them to life.</summary>
    internal void Enter(List<GameObject> roots, Scene scene)
    {
        foreach (var root in roots)
        {
            Lifecycle.SetScene(root, scene);
            scene.RootList.Add(root.Transform);
        }
        Lifecycle.Awaken(roots);
    }

    /// <summary>Finishes the oldest request that is ready; later ones wait for it.</summary>
    internal void FinishLoads()
    {
        while (_requests.TryPeek(out var request))
        {
            if (request.Unloads is null && !IsRead(request))
                return;
            _requests.Dequeue();
            Carry(request);
        }
    }

    /// <summary>The end of the frame: what was marked for destruction goes.</summary>
    internal void BuryDoomed()
    {
        for (var i = _later.Count - 1; i >= 0; i--)
        {
            if (_later[i].Due > Time.Now)
                continue;
            var target = _later[i].Target;
            _later.RemoveAt(i);
            Lifecycle.Destroy(target, 0);
        }

        for (var i = 0; i < Doomed.Count; i++)
            Lifecycle.Bury(Doomed[i]);
        Doomed.Clear();
    }

    internal void ForAll(Action<Component> act)
    {
        foreach (var component in FindAllWithHidden<Component>())
            if (component.IsCreated)
            {
                try
                {
                    act(component);
                }
                catch (Exception error)
                {
                    Log.Exception(error, component);
                }
            }
    }

    internal void DestroyAll()
    {
        if (_ahead is { } ahead && Host.Current.IsStepped)
            Task.WaitAny(ahead.Reading); // where another host follows, it would go on with the content of that one
        foreach (var scene in AllScenes().ToArray())
            Empty(scene);
    }

    private SceneLoad Ask(Request request)
    {
        _requests.Enqueue(request);
        return request.Load;
    }

    private bool IsRead(Request request)
    {
        _reading ??= TakeAhead(request.Load.Name) ?? Read(request.Load.Name);
        if (Host.Current.IsStepped)
            _reading.Wait(); // tests and scripts see a load take the same number of frames each time
        return _reading.IsCompleted;
    }

    private static Task<SceneContent?> Read(string name)
    {
        var (content, isDrawn) = (Host.Current.Content, !Host.Current.IsHeadless);
        return Task.Run(() =>
        {
            var scene = content.ReadScene(name);
            if (isDrawn && scene is not null)
                scene.Seams = Rendering.SceneSeams.Of(scene);
            return scene;
        });
    }

    private Task<SceneContent?>? TakeAhead(string name)
    {
        if (_ahead is not { } ahead || ahead.Name != name)
            return null;
        _ahead = null;
        return ahead.Reading;
    }

    /// <summary>Drops what was read ahead and never loaded.</summary>
    private void DropAhead()
    {
        var models = Host.Current.Content.Models;
        _ahead?.Reading.ContinueWith(reading => models.Leave(reading.Result?.OwnModels ?? []), TaskContinuationOptions.OnlyOnRanToCompletion);
        _ahead = null;
    }

    private void Carry(Request request)
    {
        if (request.Unloads is { } old)
        {
            Empty(old);
            _loaded.Remove(old);
            Host.Current.Content.Models.Leave(old.OwnModels);
            request.Load.IsDone = true;
            return;
        }

        var content = _reading!.IsCompletedSuccessfully ? _reading.Result : null;
        if (_reading.Exception is { } error)
            Log.Exception(error.InnerException ?? error, null);
        _reading = null;
        if (content is null)
        {
            Log.Error($"Scene '{request.Load.Name}' can't be loaded.");
            request.Load.IsDone = true;
            return;
        }

        var scene = new Scene(request.Load.Name) { Look = content.Look, OwnModels = content.OwnModels, Seams = content.Seams, IsLoaded = true };
        if (!request.IsAdditive)
        {
            foreach (var present in _loaded.ToArray())
                Empty(present);
            _loaded.Clear();
            Active = scene;
        }
        _loaded.Add(scene);
        if (!request.IsAdditive)
            Rendering.Look.Apply(content.Look ?? new Rendering.Look());
        Enter(content.Roots, scene);
        request.Load.Scene = scene;
        request.Load.IsDone = true;
        Announce(scene);
    }

    private void Announce(Scene scene)
    {
        foreach (var listener in SceneLoaded?.GetInvocationList() ?? [])
        {
            try
            {
                ((Action<Scene>)listener)(scene);
            }
            catch (Exception error)
            {
                Log.Exception(error, listener.Target as EngineObject);
            }
        }
    }

    private static void Empty(Scene scene)
    {
        scene.IsLoaded = false;
        foreach (var root in scene.RootList.ToArray())
            Lifecycle.Bury(root.GameObject);
        scene.RootList.Clear();
    }

    private IEnumerable<Scene> AllScenes() => _loaded.Prepend(_kept);

    private GameObject? Search(Func<GameObject, bool> test)
    {
        foreach (var scene in AllScenes())
            foreach (var root in scene.RootList)
                if (Search(root, test) is { } found)
                    return found;
        return null;
    }

    private static GameObject? Search(Transform at, Func<GameObject, bool> test)
    {
        if (!at.GameObject.IsActive)
            return null;
        if (test(at.GameObject))
            return at.GameObject;
        foreach (var child in at.ChildList)
            if (Search(child, test) is { } found)
                return found;
        return null;
    }

    private sealed record Request(SceneLoad Load, bool IsAdditive, Scene? Unloads);
}
