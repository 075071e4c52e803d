/*
 * Takes in components as they are enabled and calls their per-frame hooks in order of Serial. A
 * component not yet started waits in _waiting; each phase first empties that list through
 * StartWaiting, which runs OnStarted and enters the component into the lists of the hooks it
 * overrides. One that was started before goes straight back into those lists when it is enabled
 * again. Changes that hooks make to a list while it runs are kept aside and applied at its end.
 */
using System.Reflection;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Who hears the hooks of each frame. Components that don't override a hook are never walked.</summary>
internal sealed class HookLists
{
    private static readonly Dictionary<Type, (bool Fixed, bool Update, bool Late)> Overrides = [];

    private readonly HookList _fixed = new(static c => c.OnFixedUpdate());
    private readonly HookList _update = new(static c => c.OnUpdate());
    private readonly HookList _late = new(static c => c.OnLateUpdate());
    private readonly List<Component> _waiting = [];
    private readonly List<Component> _starting = [];

    public void OnEnabled(Component component)
    {
        if (component.IsStarted)
            Enlist(component);
        else
            _waiting.Add(component);
    }

    public void OnDisabled(Component component)
    {
        if (!component.IsStarted)
        {
            // During StartWaiting the component may already have moved to _starting; then nothing
            // is found here, and StartOne passes it over because it no longer runs.
            _waiting.Remove(component);
            return;
        }
        var hooks = HooksOf(component.GetType());
        if (hooks.Fixed)
            _fixed.Remove(component);
        if (hooks.Update)
            _update.Remove(component);
        if (hooks.Late)
            _late.Remove(component);
    }

    public void RunFixed() => Run(_fixed);

    public void RunUpdate() => Run(_update);

    public void RunLate() => Run(_late);

    private void Run(HookList list)
    {
        StartWaiting();
        list.Run();
    }

    /// <summary>Runs OnStarted of all that came to life since the last phase.</summary>
    public void StartWaiting()
    {
        // What an OnStarted creates is started here as well: nothing is drawn before its start.
        while (_waiting.Count > 0)
        {
            // The batch is moved out first because an OnStarted may enable others, which adds to
            // _waiting during the walk. The loop ends once a whole batch has enabled nothing new.
            _starting.AddRange(_waiting);
            _waiting.Clear();
            _starting.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
            foreach (var component in _starting)
                StartOne(component);
            _starting.Clear();
        }
    }

    private void StartOne(Component component)
    {
        // An earlier OnStarted in the batch may have disabled this one. If it was also enabled
        // again, it stands in both lists, and IsStarted keeps the second visit from starting it
        // twice.
        if (!component.IsRunning || component.IsStarted)
            return;
        // Flag and lists are set before the hook, so a component that disables itself in OnStarted
        // is taken out of the lists again by OnDisabled. If the hook throws, it still counts as
        // started.
        component.IsStarted = true;
        Enlist(component);
        try
        {
            component.OnStarted();
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }

    private void Enlist(Component component)
    {
        var hooks = HooksOf(component.GetType());
        if (hooks.Fixed)
            _fixed.Add(component);
        if (hooks.Update)
            _update.Add(component);
        if (hooks.Late)
            _late.Add(component);
    }

    private static (bool Fixed, bool Update, bool Late) HooksOf(Type type)
    {
        if (Overrides.TryGetValue(type, out var known))
            return known;
        return Overrides[type] = (IsOverridden(type, nameof(Component.OnFixedUpdate)),
            IsOverridden(type, nameof(Component.OnUpdate)), IsOverridden(type, nameof(Component.OnLateUpdate)));
    }

    /// <summary>
    /// Reflection gives the most derived version of the method, so an override in any class between
    /// Component and this type counts.
    /// </summary>
    private static bool IsOverridden(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);

    /// <summary>Components in the order of their coming into being; it may change while it runs.</summary>
    private sealed class HookList(Action<Component> hook)
    {
        private readonly List<Component> _items = [];
        private readonly List<Component> _added = [];
        private readonly List<Component> _removed = [];
        private bool _isRunning;

        public void Add(Component component)
        {
            if (_isRunning)
            {
                // Changing _items now would break the walk in Run. Adding cancels a waiting
                // removal: a component disabled and enabled again within one run keeps its place
                // and leaves both side lists as they were.
                if (!_removed.Remove(component))
                    _added.Add(component);
                return;
            }
            var place = ComponentIndex.Place(_items, component.Serial);
            if (place < 0)
                _items.Insert(~place, component);
        }

        public void Remove(Component component)
        {
            if (_isRunning)
            {
                if (!_added.Remove(component))
                    _removed.Add(component);
                return;
            }
            var place = ComponentIndex.Place(_items, component.Serial);
            if (place >= 0)
                _items.RemoveAt(place);
        }

        public void Run()
        {
            _isRunning = true;
            foreach (var component in _items)
            {
                // Components disabled during this run are still in _items and are passed over
                // here.
                if (!component.IsRunning)
                    continue;
                try
                {
                    hook(component);
                }
                catch (Exception error)
                {
                    Log.Exception(error, component);
                }
            }
            // Cleared before the side lists are applied; otherwise Remove and Add would only queue
            // again and change the lists being walked.
            _isRunning = false;

            foreach (var component in _removed)
                Remove(component);
            foreach (var component in _added)
                Add(component);
            _removed.Clear();
            _added.Clear();
        }
    }
}
