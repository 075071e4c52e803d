using System.Reflection;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>What a bound event does: <c>&lt;on event="click" do="ShopWindow.Buy(3)"/&gt;</c>.
/// Its target is looked for when the event comes.</summary>
internal sealed class EventBinding
{
    private const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<(Type, string), (MethodInvoker Call, Type[] Wanted)[]> Operations = [];

    private readonly ContentNode _node;
    private readonly GameObject _item;
    private readonly object _target; // an element, a data asset, or the class of a component to find
    private readonly string _operation;
    private readonly string? _argument;

    private EventBinding(ContentNode node, GameObject item, object target, string operation, string? argument)
    {
        _node = node;
        _item = item;
        _target = target;
        _operation = operation;
        _argument = argument;
    }

    /// <summary>Ties an <c>on</c> element to the event of the element around it.</summary>
    public static void Bind(ContentNode node, GameObject item)
    {
        var name = node.Text("event") ?? "";
        if (FindEvent(item, name) is not { } happening)
        {
            node.Report($"the element has no event '{name}'");
            return;
        }
        Bind(happening, node, item);
        node.ReportUnused();
    }

    /// <summary>Has an event run what the element's attribute <c>do</c> says.</summary>
    public static void Bind(IBindings happening, ContentNode node, GameObject item)
    {
        if (Parse(node.Text("do") ?? "", node, item) is { } binding)
            happening.Bind(binding);
    }

    /// <summary>The same binding for a copy of the tree that it belongs to.</summary>
    public EventBinding For(Dictionary<object, object> twins) => new(_node,
        (GameObject)twins.GetValueOrDefault(_item, _item), twins.GetValueOrDefault(_target, _target), _operation, _argument);

    public void Raise() => Call([]);

    public void Raise<T>(T value) => Call([value]);

    public void Raise<T1, T2>(T1 first, T2 second) => Call([first, second]);

    /// <summary>"click" is an event called click, Click, OnClick or Clicked of any component on the element.</summary>
    private static IBindings? FindEvent(GameObject item, string name)
    {
        if (name.Length == 0)
            return null;
        var upper = char.ToUpperInvariant(name[0]) + name[1..];
        foreach (var component in item.ComponentList)
            foreach (var wanted in (ReadOnlySpan<string>)[name, upper, "On" + upper, upper.TrimEnd('e') + "ed"])
            {
                var type = component.GetType();
                if ((type.GetField(wanted, Anywhere)?.GetValue(component) ?? type.GetProperty(wanted, Anywhere)?.GetValue(component)) is IBindings found)
                    return found;
            }
        return null;
    }

    private static EventBinding? Parse(string text, ContentNode node, GameObject item)
    {
        var bracket = text.IndexOf('(');
        var path = bracket < 0 ? text : text[..bracket];
        var argument = bracket < 0 ? null : text[(bracket + 1)..].TrimEnd(')');
        var dot = path.LastIndexOf('.');
        if (dot <= 0)
        {
            node.Report($"do: '{text}' is not of the form Class.Operation");
            return null;
        }

        var owner = path[..dot];
        var operation = path[(dot + 1)..];
        object? target = owner[0] == '#' ? ElementSearch.ByReference(owner[1..], item, node.Reading.Roots)
            : owner.StartsWith("data:", StringComparison.Ordinal) ? node.Content.Asset(typeof(DataAsset), owner[5..])
            : ContentClasses.Find(owner);
        if (target is null)
            node.Report($"do: there is no '{owner}'");
        else if (!Receivers(target).Any(type => type.GetMethods().Any(method => method.Name == operation)))
            node.Report($"do: '{owner}' has no operation '{operation}'");
        else
            return new EventBinding(node, item, target, operation, argument);
        return null;
    }

    private static IEnumerable<Type> Receivers(object target) => target switch
    {
        Type type => [type],
        GameObject element => element.ComponentList.Select(component => component.GetType()).Append(typeof(GameObject)),
        _ => [target.GetType()],
    };

    private void Call(Span<object?> raised)
    {
        try
        {
            if (!Reach(raised))
                Log.Warning($"{_node.Place}: nothing here can do '{_operation}'.", _item);
        }
        catch (Exception error)
        {
            Log.Error($"{_node.Place}: {error}", _item);
        }
    }

    private bool Reach(Span<object?> raised)
    {
        if (_target is not GameObject element)
            return Receiver() is { } receiver && IsDone(receiver, raised);
        foreach (var component in element.ComponentList)
            if (IsDone(component, raised))
                return true;
        return IsDone(element, raised);
    }

    private object? Receiver()
    {
        if (_target is not Type type)
            return _target;
        for (var above = _item.Transform; above is not null; above = above.Parent)
            if (above.GameObject.GetComponent(type) is { } near)
                return near;
        return Host.Current.Scenes.Index.All(type) is [var active, ..] ? active : GameObject.FindAllWithHidden<Component>().Find(type.IsInstanceOfType);
    }

    /// <summary>Calls the receiver's first operation of this name that takes the written argument, else those of the event, else none.</summary>
    private bool IsDone(object receiver, Span<object?> raised)
    {
        foreach (var (call, wanted) in OperationsOf(receiver.GetType(), _operation))
        {
            if (_argument is { Length: > 0 })
            {
                if (wanted.Length != 1 || !ContentValue.TryRead(_argument, wanted[0], _node, out var written, out _))
                    continue;
                call.Invoke(receiver, written);
            }
            else if (wanted.Length == 0)
            {
                call.Invoke(receiver);
            }
            else if (_argument is null && Fits(wanted, raised))
            {
                call.Invoke(receiver, raised);
            }
            else
            {
                continue;
            }
            return true;
        }
        return false;
    }

    private static bool Fits(Type[] wanted, Span<object?> raised)
    {
        if (wanted.Length != raised.Length)
            return false;
        for (var i = 0; i < wanted.Length; i++)
            if (raised[i] is null ? wanted[i].IsValueType : !wanted[i].IsInstanceOfType(raised[i]))
                return false;
        return true;
    }

    /// <summary>Looked up once for each class: steps and sounds come many times a second.</summary>
    private static (MethodInvoker Call, Type[] Wanted)[] OperationsOf(Type type, string name) =>
        Operations.TryGetValue((type, name), out var known) ? known : Operations[(type, name)] = FindOperations(type, name);

    private static (MethodInvoker Call, Type[] Wanted)[] FindOperations(Type type, string name) =>
        [.. type.GetMethods().Where(method => method.Name == name).Select(static method =>
            (MethodInvoker.Create(method), Array.ConvertAll(method.GetParameters(), static parameter => parameter.ParameterType)))];
}
