using Engine.Platform;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>What the components are told after a fixed step: first what has ended, then what has begun or goes on, then contacts.</summary>
internal sealed class CallList
{
    private readonly List<Call> _left = [];
    private readonly List<Call> _inside = [];
    private readonly List<Call> _contacts = [];

    private enum Kind
    {
        Entered,
        Inside,
        Left,
        Contact,
    }

    public void AddEntered(Pair pair) => Add(_inside, Kind.Entered, pair);

    public void AddInside(Pair pair) => Add(_inside, Kind.Inside, pair);

    public void AddLeft(Pair pair) => Add(_left, Kind.Left, pair);

    /// <summary>The normal leads from the second collider to the first.</summary>
    public void AddContact(Collider first, Collider second, Vector3 point, Vector3 normal)
    {
        _contacts.Add(new Call(Kind.Contact, first, second, null, new Contact(first, second, point, normal)));
        _contacts.Add(new Call(Kind.Contact, second, first, null, new Contact(second, first, point, -normal)));
    }

    /// <summary>Makes all calls. What an earlier one has hidden or destroyed is neither told nor talked about.</summary>
    public void Make()
    {
        Make(_left);
        Make(_inside);
        _contacts.Sort(static (a, b) => a.Order.CompareTo(b.Order)); // the solver finds them in another order in each process
        Make(_contacts);
    }

    private static void Add(List<Call> calls, Kind kind, Pair pair)
    {
        calls.Add(new Call(kind, pair.First, pair.Second, pair, default));
        calls.Add(new Call(kind, pair.Second, pair.First, pair, default));
    }

    private static void Make(List<Call> calls)
    {
        for (var i = 0; i < calls.Count; i++)
            if (IsDue(calls[i]))
                Tell(calls[i]);
        calls.Clear();
    }

    private static bool IsDue(in Call call)
    {
        var isFirst = ReferenceEquals(call.Pair?.First, call.Own);
        switch (call.Kind)
        {
            case Kind.Contact:
                return call.Own.IsPresent && call.Other.IsPresent;
            case Kind.Entered:
                var isWelcome = call.Own.IsPresent && call.Other.IsPresent;
                if (isFirst)
                    call.Pair!.FirstKnows = isWelcome;
                else
                    call.Pair!.SecondKnows = isWelcome;
                return isWelcome;
            case Kind.Inside:
                return call.Own.IsPresent && call.Other.IsPresent && (isFirst ? call.Pair!.FirstKnows : call.Pair!.SecondKnows);
            default:
                return isFirst ? call.Pair!.FirstKnows : call.Pair!.SecondKnows;
        }
    }

    /// <summary>Tells the collider's own object, then that of its rigid body.</summary>
    private static void Tell(in Call call)
    {
        Tell(call.Own.GameObject, call);
        if (call.Own.Body is { } body && !ReferenceEquals(body.GameObject, call.Own.GameObject))
            Tell(body.GameObject, call);
    }

    private static void Tell(GameObject item, in Call call)
    {
        for (var i = 0; i < item.ComponentList.Count; i++)
        {
            var component = item.ComponentList[i];
            if (!component.IsRunning || component.IsDoomed)
                continue;
            try
            {
                Tell(component, call);
            }
            catch (Exception error)
            {
                Log.Exception(error, component);
            }
        }
    }

    private static void Tell(Component component, in Call call)
    {
        switch (call.Kind)
        {
            case Kind.Entered:
                component.OnEntered(call.Other);
                break;
            case Kind.Inside:
                component.OnInside(call.Other);
                break;
            case Kind.Left:
                component.OnLeft(call.Other);
                break;
            default:
                component.OnContact(call.Contact);
                break;
        }
    }

    private readonly record struct Call(Kind Kind, Collider Own, Collider Other, Pair? Pair, Contact Contact)
    {
        /// <summary>By the older of the two, then by the younger; the older one hears of it first.</summary>
        public (int, int, int) Order => (Math.Min(Own.Serial, Other.Serial), Math.Max(Own.Serial, Other.Serial), Own.Serial);
    }
}
