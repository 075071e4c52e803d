using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Platform;
using Korvath;

namespace Benchmarks.Memory;

/// <summary>All objects of the program, by the fields that lead to them from a static one on the shortest way. So one reads who holds what should be gone.</summary>
internal sealed class Holdings
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Assembly[] Ours = [typeof(Host).Assembly, typeof(Services.Cloud.LocalCloudDatabase).Assembly, typeof(GameplayManager).Assembly];

    private readonly string _field;
    private readonly Holdings? _holder;
    private readonly Dictionary<string, Holdings> _parts = [];

    private Size _now;
    private Size _before;
    private Size _growth;

    public Holdings() : this("", null) { }

    private Holdings(string field, Holdings? holder) => (_field, _holder) = (field, holder);

    /// <summary>Each time in the same tree: many of them would be what grows.</summary>
    public void Read()
    {
        var isFirst = _now.Bytes == 0;
        Forget();
        var known = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var next = new Queue<(object Item, Holdings Place)>();
        foreach (var type in Ours.SelectMany(static assembly => assembly.GetTypes()).SelectMany(WithBases).Distinct())
            foreach (var field in type.GetFields(Own | BindingFlags.Static))
                if (!field.IsLiteral && !field.FieldType.IsPointer)
                    Add(field.GetValue(null), Part(field));
        while (next.TryDequeue(out var found))
            Open(found.Item, found.Place);
        AddUp(isFirst);

        void Add(object? item, Holdings place)
        {
            if (item is null or Pointer or MemberInfo or Assembly or Module || !known.Add(item))
                return;
            place._now += new Size(Layout.SizeOf(item), 1);
            next.Enqueue((item, place));
        }

        void Open(object? item, Holdings place)
        {
            if (item is null) // a number that may be missing
                return;
            if (item is object?[] many)
                foreach (var one in many)
                    Add(one, place);
            else if (item is Array { Rank: 1 } values && Layout.Of(values.GetType().GetElementType()!).Links.Length > 0)
                foreach (var value in values)
                    Open(value, place);
            else if (item is not Array)
                foreach (var link in Layout.Of(item.GetType()).Links)
                {
                    var held = link.GetValue(item);
                    var there = Ours.Contains(link.DeclaringType!.Assembly) ? place.Part(link) : place; // a list is what it lies in
                    if (link.FieldType.IsValueType)
                        Open(held, there);
                    else
                        Add(held, there);
                }
        }
    }

    /// <summary>In which fields more and more has come to lie from each reading to the next, with all that hangs on it.</summary>
    /// <param name="least">In bytes.</param>
    public IEnumerable<(string Way, Size More)> FindGrowth(long least)
    {
        var isGrown = _growth.Bytes >= least;
        var parts = isGrown && _growth.Count > 0 ? [] : _parts.Values.SelectMany(part => part.FindGrowth(least)).ToList(); // also where others shrink beside it
        return !isGrown || parts.Sum(static part => part.More.Bytes) > _growth.Bytes / 2 ? parts : [(Way, _growth)];
    }

    private string Way => _holder is { _holder: not null } ? $"{_field} in {_holder.Way}" : _field;

    /// <summary>Trees and rings of objects come to the same field again: that is the same place.</summary>
    private Holdings Part(FieldInfo field)
    {
        var type = field.DeclaringType!;
        var name = $"{type.Name}.{field.Name.TrimStart('<').Split('>')[0]}";
        for (var above = this; above is not null; above = above._holder)
            if (above._field == name)
                return above;
        return _parts.TryGetValue(name, out var part) ? part : _parts[name] = new Holdings(name, this);
    }

    private void Forget()
    {
        (_before, _now) = (_now, default);
        foreach (var part in _parts.Values)
            part.Forget();
    }

    private void AddUp(bool isFirst)
    {
        foreach (var part in _parts.Values)
        {
            part.AddUp(isFirst);
            _now += new Size(part._now.Bytes, 0);
        }
        _growth = isFirst ? new Size(long.MaxValue, int.MaxValue)
            : new Size(Math.Min(_growth.Bytes, _now.Bytes - _before.Bytes), Math.Min(_growth.Count, _now.Count - _before.Count)); // nothing for what came later: it hasn't grown each time
    }

    /// <summary>Each manager has a Singleton of its own.</summary>
    private static IEnumerable<Type> WithBases(Type type)
    {
        for (var level = type; level is not null && Ours.Contains(level.Assembly); level = level.BaseType)
            if (!level.ContainsGenericParameters)
                yield return level;
    }

    /// <param name="Bytes">With all that hangs on it.</param>
    /// <param name="Count">Objects that lie in the field itself or in its list.</param>
    internal readonly record struct Size(long Bytes, int Count)
    {
        public static Size operator +(Size one, Size other) => new(one.Bytes + other.Bytes, one.Count + other.Count);
    }

    /// <summary>How large the objects of a class are, and which of their fields lead on.</summary>
    private sealed record Layout(int Size, FieldInfo[] Links)
    {
        private const int Header = 16;

        private static readonly Dictionary<Type, Layout> Known = [];
        private static readonly Dictionary<Type, int> Sizes = [];

        public static Layout Of(Type type) => Known.TryGetValue(type, out var found) ? found : Known[type] = Make(type);

        public static long SizeOf(object item) => item switch
        {
            string text => Header + 6 + text.Length * 2L,
            Array array => Header + 8 + array.LongLength * SizeOf(array.GetType().GetElementType()!),
            _ => Header + Of(item.GetType()).Size,
        };

        private static Layout Make(Type type)
        {
            var fields = new List<FieldInfo>();
            for (var level = type; level is not null; level = level.BaseType)
                fields.AddRange(level.GetFields(Own | BindingFlags.Instance));
            return new Layout(fields.Sum(static field => SizeOf(field.FieldType)), type.IsPrimitive ? [] : [.. fields.Where(static field => LeadsOn(field.FieldType))]);
        }

        private static bool LeadsOn(Type type) =>
            !type.IsPointer && !type.IsFunctionPointer && !type.IsByRefLike && !type.IsPrimitive && (!type.IsValueType || Of(type).Links.Length > 0);

        /// <summary>Where it lies in another object.</summary>
        private static int SizeOf(Type type)
        {
            if (!type.IsValueType || type.IsPointer || type.IsFunctionPointer || type.IsByRefLike)
                return IntPtr.Size;
            if (!Sizes.TryGetValue(type, out var size))
                Sizes[type] = size = (int)typeof(Unsafe).GetMethod(nameof(Unsafe.SizeOf))!.MakeGenericMethod(type).Invoke(null, null)!;
            return size;
        }
    }
}
