using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Platform;

/// <summary>.NET compiles a method when it is first called. An enemy's first blow calls some sixty new ones within one frame, his fall three hundred,
/// and the picture halts; so the code of the game, of the engine and of its physics is compiled beforehand.</summary>
public static class FirstCalls
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static Task? _compiling;

    /// <summary>Takes two seconds of another core, once. Where nothing is drawn, nobody would notice the difference.</summary>
    public static Task Prepare(Assembly game) => Host.Current.IsHeadless ? Task.CompletedTask
        : _compiling ??= Task.Run(() => Compile([game, typeof(FirstCalls).Assembly, typeof(Jitter2.World).Assembly]));

    /// <summary>Methods with type parameters follow those that call them, for only there one sees for which types.</summary>
    private static void Compile(Assembly[] parts)
    {
        var calls = new MethodCalls();
        var found = new HashSet<MethodBase>();
        var waiting = new Stack<MethodBase>();
        foreach (var part in parts)
            foreach (var type in part.GetTypes())
                if (!type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)))
                    AddAll(type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)));
        while (waiting.TryPop(out var method))
            try
            {
                method.MethodHandle.GetFunctionPointer(); // without an address .NET passes over virtual methods that replace no other, and so over each step of a routine
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
                foreach (var called in calls.GenericOf(method))
                    if (parts.Contains(called.Module.Assembly))
                        AddWithType(called);
                    else if (HasValues(called)) // .NET has compiled those for classes
                        Add(called);
            }
            catch (PlatformNotSupportedException)
            {
                // it doesn't exist on this system
            }

        void AddWithType(MethodBase called)
        {
            Add(called);
            if (called is ConstructorInfo)
                AddAll(called.DeclaringType!.GetMethods(Own).Where(static method => method.IsVirtual)); // a virtual call doesn't name them
        }

        void AddAll(IEnumerable<MethodBase> methods)
        {
            foreach (var method in methods)
                Add(method);
        }

        void Add(MethodBase method)
        {
            if (!method.IsAbstract && !method.ContainsGenericParameters && found.Add(method))
                waiting.Push(method);
        }
    }

    private static bool HasValues(MethodBase method) =>
        method.IsGenericMethod && method.GetGenericArguments().Any(static type => type.IsValueType) || method.DeclaringType!.GetGenericArguments().Any(static type => type.IsValueType);
}
