using System.Reflection;
using Engine.Animation;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>The classes that content files may name: components, data assets and behaviours of states, and the engine's lower-case elements.</summary>
public static class ContentClasses
{
    private static readonly Lock Gate = new();
    private static volatile Catalogue? _catalogue;

    static ContentClasses() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => _catalogue = null;

    /// <summary>A component or data asset by its name, or by its end with the namespace where two share a name.</summary>
    public static Type? Find(string name) => Present.Classes.GetValueOrDefault(name)?[0];

    /// <summary>More than one class has this name and none is nearer to it than the others.</summary>
    public static bool IsAmbiguous(string name) =>
        Present.Classes.GetValueOrDefault(name) is [var first, var second, ..] && Distance(first, name) == Distance(second, name);

    internal static ContentElement? FindElement(string name) => Present.Elements.GetValueOrDefault(name);

    internal static ReuseSource? FindSource(string attribute) => Present.Sources.GetValueOrDefault(attribute);

    internal static IReadOnlyList<IContentCheck> Checks => Present.Checks;

    internal static IEnumerable<string> Names => Present.Classes.Keys;

    internal static IEnumerable<string> ElementNames => Present.Elements.Keys;

    internal static IEnumerable<string> SourceNames => Present.Sources.Keys;

    private static Catalogue Present
    {
        get
        {
            if (_catalogue is { } known)
                return known;
            lock (Gate)
                return _catalogue ??= new Catalogue();
        }
    }

    private static string DottedName(Type type) => type.FullName!.Replace('+', '.');

    /// <summary>A class of exactly this name comes before those of a namespace, and these before classes inside others.</summary>
    private static int Distance(Type type, string name) => DottedName(type) == name ? 0 : 1 + type.FullName!.Count(letter => letter == '+');

    private sealed class Catalogue
    {
        public readonly Dictionary<string, List<Type>> Classes = [];
        public readonly Dictionary<string, ContentElement> Elements = [];
        public readonly Dictionary<string, ReuseSource> Sources = [];
        public readonly List<IContentCheck> Checks = [];

        public Catalogue()
        {
            var engine = typeof(ContentClasses).Assembly;
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                if (assembly == engine || !assembly.IsDynamic && assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name))
                    foreach (var type in assembly.GetTypes())
                        if (type is { IsAbstract: false, IsGenericTypeDefinition: false })
                            Add(type);
        }

        private void Add(Type type)
        {
            if (type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(DataAsset)) || type.IsAssignableTo(typeof(StateBehaviour)))
                AddNames(type);
            else if (type.IsAssignableTo(typeof(ContentElement)))
                foreach (var element in type.GetCustomAttributes<ElementAttribute>(inherit: false))
                    Elements.Add(element.Name, (ContentElement)Activator.CreateInstance(type, true)!);
            else if (type.IsAssignableTo(typeof(ReuseSource)))
                foreach (var element in type.GetCustomAttributes<ElementAttribute>(inherit: false))
                    Sources.Add(element.Name, (ReuseSource)Activator.CreateInstance(type, true)!);
            if (type.IsAssignableTo(typeof(IContentCheck)))
                Checks.Add((IContentCheck)Activator.CreateInstance(type, true)!);
        }

        /// <summary>"Space.Outer.Inner" answers to its whole name, "Outer.Inner" and "Inner".</summary>
        private void AddNames(Type type)
        {
            // Assets of the engine's own forms have a lower-case root, which no class is called.
            foreach (var element in type.GetCustomAttributes<ElementAttribute>(inherit: false))
                Classes.Add(element.Name, [type]);

            var whole = DottedName(type);
            for (var start = 0; ; )
            {
                var name = whole[start..];
                if (!Classes.TryGetValue(name, out var sharing))
                    Classes[name] = sharing = [];
                var place = sharing.FindIndex(other => Distance(other, name) > Distance(type, name));
                sharing.Insert(place < 0 ? sharing.Count : place, type);
                var dot = whole.IndexOf('.', start);
                if (dot < 0)
                    return;
                start = dot + 1;
            }
        }
    }
}
