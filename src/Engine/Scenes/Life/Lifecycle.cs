/*
 * Moves objects and components through their states and calls the matching hooks, keeping the
 * search index and the hook lists in step. Coming to life takes separate passes over the tree:
 * Number, Show, Create, Enable; hiding takes Vanish, then DisableTree. Destroy marks the target
 * and queues it, and Bury later tears it down. Hooks may call back into this class at any point,
 * so the flags IsActive, IsWaking, IsCreated and IsRunning are set before a hook runs, and each
 * step checks them again.
 */
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>When the hooks of an object's life run: coming to life, switching, hiding, destruction.</summary>
internal static class Lifecycle
{
    private static SceneSet Scenes => Host.Current.Scenes;

    /// <summary>All OnCreated from the top down, then all OnEnabled, for trees that have just entered a scene.</summary>
    public static void Awaken(List<GameObject> roots)
    {
        // Each pass covers all roots before the next begins, so an OnCreated in the first tree can
        // already find objects of the last. For a root that isn't shown, Create and Enable run no
        // hooks.
        foreach (var root in roots)
            Number(root);
        foreach (var root in roots)
            if (root.ActiveSelf && (root.Transform.Parent is null || root.Transform.Parent.GameObject.IsActive))
                Show(root);
        foreach (var root in roots)
            Create(root);
        foreach (var root in roots)
            Enable(root);
    }

    public static void Awaken(GameObject root)
    {
        Number(root);
        Refresh(root);
    }

    /// <summary>Brings an object in line with its own flag and its parents.</summary>
    public static void Refresh(GameObject item)
    {
        // Prefabs have no scene and stay inactive whatever their flag says.
        if (item.Scene is null)
            return;
        var parent = item.Transform.Parent;
        var isActive = item.ActiveSelf && !item.IsGone && (parent is null || parent.GameObject.IsActive);
        // Setting the flag of a child below a hidden parent ends here: it stays inactive until
        // Show reaches it from the parent.
        if (isActive == item.IsActive)
            return;

        if (!isActive)
        {
            Hide(item);
            return;
        }
        Show(item);
        Create(item);
        Enable(item);
    }

    public static void OnAdded(Component component)
    {
        var item = component.GameObject;
        // Outside a scene the component gets its serial later, from Number.
        if (item.Scene is null)
            return;
        component.Serial = Scenes.NextSerial();
        if (!item.IsActive)
            return;
        Scenes.Index.Add(component);
        CreateOne(component);
        // While the object is waking, the Enable pass still to come reaches the new component, so
        // OnEnabled isn't run ahead of the others.
        if (!item.IsWaking)
            EnableOne(component);
    }

    public static void OnSwitched(Component component)
    {
        var item = component.GameObject;
        // There is no object yet if Enabled is set before the component is added, as Copier does.
        // In the other cases Enable or EnableOne reads the flag when the time comes.
        if (item is null || !item.IsActive || item.IsWaking || !component.IsCreated)
            return;
        if (component.Enabled)
            EnableOne(component);
        else
            DisableOne(component);
    }

    /// <summary>A new parent may show or hide the tree, or bring it into another scene.</summary>
    public static void OnMovedInTree(Transform transform)
    {
        var item = transform.GameObject;
        // A tree that loses its parent stays in its scene. The scene is set before Refresh, which
        // does nothing without one.
        var scene = transform.Parent?.GameObject.Scene ?? item.Scene;
        if (!ReferenceEquals(scene, item.Scene))
            SetScene(item, scene);
        Refresh(item);
    }

    public static void SetScene(GameObject item, Scene? scene)
    {
        item.Scene = scene;
        foreach (var child in item.Transform.ChildList)
            SetScene(child.GameObject, scene);
    }

    public static void Destroy(EngineObject? target, float after)
    {
        if (!target.Exists())
            return;
        if (after > 0)
        {
            // The target isn't marked as doomed by this call, so it goes on as before until the
            // time is up.
            Scenes.DestroyLater(target, after);
            return;
        }
        if (target.IsDoomed)
            return;
        // An object can't be without its transform, so destroying the transform destroys the whole
        // object.
        if (target is Transform transform)
            target = transform.GameObject;

        // Must come before Doom and Bury: it clears IsCreated and IsRunning, which is what later
        // keeps Remove from calling OnDisabled and OnDestroyed.
        if (target is GameObject { IsWaking: true } unborn)
            Silence(unborn);
        Doom(target);
        Scenes.Doomed.Add(target);
    }

    /// <summary>Carries a destruction out: OnDisabled, then OnDestroyed, then nothing finds it any more.</summary>
    public static void Bury(EngineObject target)
    {
        if (target.IsGone)
            return;
        if (target is Component component)
        {
            Remove(component);
            component.GameObject.ComponentList.Remove(component);
            return;
        }

        var item = (GameObject)target;
        // Hiding first gives the whole tree its OnDisabled before the first OnDestroyed runs.
        if (item.IsActive)
            Hide(item);
        BuryTree(item);
        item.Transform.Parent?.ChildList.Remove(item.Transform);
        if (item.Transform.Parent is null)
            item.Scene?.RootList.Remove(item.Transform);
        else
            item.Transform.Parent.MarkTreeChanged();
    }

    private static void BuryTree(GameObject item)
    {
        // The arrays are copies because an OnDestroyed may change the lists.
        foreach (var component in item.ComponentList.ToArray())
            Remove(component);
        foreach (var child in item.Transform.ChildList.ToArray())
            BuryTree(child.GameObject);
        item.Transform.ChildList.Clear(); // whoever still remembers one thing of a place would keep all of it
        // Set last, so the object still exists while the OnDestroyed of its components and of
        // those below it run.
        item.IsGone = true;
    }

    private static void Remove(Component component)
    {
        if (component.IsGone)
            return;
        DisableOne(component);
        component.GameObject.EndRoutinesOf(component);
        // This applies when a single component is taken from an active object; for a whole tree
        // Vanish has already cleared the index.
        if (component.GameObject.IsActive)
            Scenes.Index.Remove(component);
        // Set before the hook, so a nested call returns at once and Exists() is already false for
        // the component in its own OnDestroyed.
        component.IsGone = true;
        if (component.IsCreated)
            Guard(component, static c => c.OnDestroyed());
    }

    private static void Doom(EngineObject target)
    {
        target.IsDoomed = true;
        if (target is not GameObject item)
            return;
        foreach (var component in item.ComponentList)
            component.IsDoomed = true;
        foreach (var child in item.Transform.ChildList)
            Doom(child.GameObject);
    }

    /// <summary>Destroyed before it was enabled: no component hears another hook, and no search finds it.</summary>
    private static void Silence(GameObject item)
    {
        if (item.IsActive)
            Vanish(item);
        Forget(item);
    }

    private static void Forget(GameObject item)
    {
        foreach (var component in item.ComponentList)
            component.IsCreated = component.IsRunning = false;
        item.EndRoutinesOf(null);
        foreach (var child in item.Transform.ChildList)
            Forget(child.GameObject);
    }

    private static void Number(GameObject item)
    {
        // A parent's components are numbered before those of its children, which gives the order
        // in which hooks are later called.
        foreach (var component in item.ComponentList)
            component.Serial = Scenes.NextSerial();
        foreach (var child in item.Transform.ChildList)
            Number(child.GameObject);
    }

    /// <summary>From here on searches find the tree.</summary>
    private static void Show(GameObject item)
    {
        item.IsActive = true;
        item.IsWaking = true;
        foreach (var component in item.ComponentList)
            Scenes.Index.Add(component);
        foreach (var child in item.Transform.ChildList)
            if (child.GameObject.ActiveSelf)
                Show(child.GameObject);
    }

    private static void Create(GameObject item)
    {
        // Counts by index because OnCreated may add components, which foreach wouldn't allow. If
        // the second of three components hides the object, the loop stops; at the next Show the
        // first two are skipped as created and the third gets its OnCreated.
        for (var i = 0; i < item.ComponentList.Count && item.IsActive; i++)
            CreateOne(item.ComponentList[i]);
        for (var i = 0; i < item.Transform.ChildList.Count && item.IsActive; i++)
            if (item.Transform.ChildList[i].GameObject is { IsActive: true } child)
                Create(child);
    }

    private static void Enable(GameObject item)
    {
        // Cleared first, so that a component added by an OnEnabled below is enabled at once in
        // OnAdded; the loop then passes it over as running.
        item.IsWaking = false;
        for (var i = 0; i < item.ComponentList.Count && item.IsActive; i++)
            if (item.ComponentList[i].Enabled)
                EnableOne(item.ComponentList[i]);
        for (var i = 0; i < item.Transform.ChildList.Count && item.IsActive; i++)
            if (item.Transform.ChildList[i].GameObject is { IsActive: true } child)
                Enable(child);
    }

    private static void CreateOne(Component component)
    {
        if (component.IsCreated || component.IsDoomed)
            return;
        component.IsCreated = true;
        Guard(component, static c => c.OnCreated());
    }

    private static void EnableOne(Component component)
    {
        if (component.IsRunning || !component.IsCreated || !component.Enabled || component.IsDoomed)
            return;
        component.IsRunning = true;
        Guard(component, static c => c.OnEnabled());
        // OnEnabled may have switched the component off again; then it must not enter the hook
        // lists.
        if (component.IsRunning)
            Scenes.Hooks.OnEnabled(component);
    }

    private static void DisableOne(Component component)
    {
        if (!component.IsRunning)
            return;
        // Cleared before the hook, so that switching off again inside OnDisabled does nothing.
        component.IsRunning = false;
        Scenes.Hooks.OnDisabled(component);
        Guard(component, static c => c.OnDisabled());
    }

    private static void Hide(GameObject item)
    {
        Vanish(item);
        DisableTree(item);
    }

    private static void Vanish(GameObject item)
    {
        // The whole tree is marked and out of the index before the first OnDisabled runs, so no
        // hook finds a half-hidden tree.
        item.IsActive = false;
        item.IsWaking = false;
        foreach (var component in item.ComponentList)
            Scenes.Index.Remove(component);
        foreach (var child in item.Transform.ChildList)
            if (child.GameObject.IsActive)
                Vanish(child.GameObject);
    }

    private static void DisableTree(GameObject item)
    {
        for (var i = 0; i < item.ComponentList.Count; i++)
        {
            DisableOne(item.ComponentList[i]);
            // Called on components that weren't running as well, unlike OnDisabled.
            item.ComponentList[i].OnHidden();
        }
        item.EndRoutinesOf(null);
        // A hook may have shown the object again in the meantime; children that are active by then
        // are left alone.
        for (var i = 0; i < item.Transform.ChildList.Count; i++)
            if (!item.Transform.ChildList[i].GameObject.IsActive)
                DisableTree(item.Transform.ChildList[i].GameObject);
    }

    private static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception error)
        {
            // Logging instead of passing the error on lets the walk continue with the next
            // component. The state set before the call stays, so a failed hook isn't repeated.
            Log.Exception(error, component);
        }
    }
}
