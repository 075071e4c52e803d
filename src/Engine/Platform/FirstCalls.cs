using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Platform;

/// <summary>.NET compiles a method when it is first called. An enemy's first blow calls some sixty new ones within one frame,
/// and the picture halts; so the game's code is compiled beforehand.</summary>
public static class FirstCalls
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static Task? _compiling;

    /// <summary>Takes half a second of another core, once. Where nothing is drawn, nobody would notice the difference.</summary>
    public static Task Prepare(Assembly game) =>
        Host.Current.IsHeadless ? Task.CompletedTask : _compiling ??= Task.Run(() => Compile(game));

    /// <summary>Methods with type parameters wait for their first call as before: only the caller knows for which types.</summary>
    private static void Compile(Assembly game)
    {
        foreach (var type in game.GetTypes())
            if (!type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)))
                foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
                    if (!method.IsAbstract && !method.ContainsGenericParameters)
                        RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
