using System.Reflection;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Finds the operations that clips call by name on the components of one object.</summary>
internal sealed class CallReceivers(GameObject item)
{
    private static readonly Dictionary<(Type, string), MethodInfo?> Known = [];

    private readonly Dictionary<string, Action?> _actions = [];
    private int _componentCount;

    /// <summary>Calls every public operation of this name that takes no arguments, but none of the clip's own player, which "Play" would start anew.</summary>
    public void Call(string name)
    {
        if (_componentCount != item.ComponentList.Count)
        {
            _componentCount = item.ComponentList.Count;
            _actions.Clear();
        }
        if (!_actions.TryGetValue(name, out var action))
            _actions[name] = action = Find(name);
        action?.Invoke();
    }

    private Action? Find(string name)
    {
        Action? action = null;
        foreach (var component in item.ComponentList)
            if (component is not (ClipPlayer or Animator) && MethodOf(component.GetType(), name) is { } method)
                action += method.CreateDelegate<Action>(component);
        if (action is null)
            Log.Once(LogLevel.Info, $"A clip calls '{name}', which no component of '{item.Name}' receives.", item);
        return action;
    }

    /// <summary>What the engine's own component class offers is not for clips.</summary>
    private static MethodInfo? MethodOf(Type type, string name)
    {
        if (Known.TryGetValue((type, name), out var known))
            return known;
        var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public, []);
        if (method is not null && (method.ReturnType != typeof(void) || method.DeclaringType!.IsAssignableFrom(typeof(Component))))
            method = null;
        return Known[(type, name)] = method;
    }
}
