using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests;

/// <summary>Fails a test after which an event that outlives the scenes still holds a component of theirs: it would go on calling what is gone.</summary>
internal static class ForgottenListeners
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly FieldInfo[] Events =
    [
        .. from type in typeof(GameplayManager).Assembly.GetTypes()
           where !type.ContainsGenericParameters && !type.Name.StartsWith('<')
           from field in type.GetFields(Own | BindingFlags.Static)
           where typeof(Delegate).IsAssignableFrom(field.FieldType) || IsBindable(field.FieldType)
           select field,
    ];

    [ModuleInitializer]
    internal static void Watch() => Host.Ended += static () => Assert.Equal("", string.Join('\n', Find()));

    private static IEnumerable<string> Find() =>
        from field in Events
        from listener in ListenersOf(field.GetValue(null))
        where listener.Target is Component component && !component.Exists()
        select $"{field.DeclaringType!.Name}.{field.Name} still calls {listener.Target!.GetType().Name}.{listener.Method.Name}";

    private static IEnumerable<Delegate> ListenersOf(object? source)
    {
        if (source is null or Delegate)
            return (source as Delegate)?.GetInvocationList() ?? [];
        var list = source.GetType().BaseType!;
        var count = (int)list.GetField("_count", Own | BindingFlags.Instance)!.GetValue(source)!;
        return ((Delegate[])list.GetField("_listeners", Own | BindingFlags.Instance)!.GetValue(source)!).Take(count);
    }

    private static bool IsBindable(Type type) => type.BaseType is { IsGenericType: true } above && above.GetGenericTypeDefinition() == typeof(BindableEventBase<>);
}
