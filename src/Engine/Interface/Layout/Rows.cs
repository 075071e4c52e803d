using System.Collections;
using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>What all kinds of <see cref="Rows{T}"/> share for content files: the field takes the hidden pattern of its name.</summary>
public abstract class Rows
{
    /// <summary>Says what is wrong with the pattern, if anything is.</summary>
    internal abstract string? Take(GameObject element);
}

/// <summary>Rows, cards or tabs of one kind, made from a hidden pattern: <c>&lt;box name="cards" template="true"&gt;</c>
/// fills the field <c>Rows&lt;Card&gt; cards</c>. They stand in the pattern's parent, in the order of their making.</summary>
public sealed class Rows<T> : Rows, IReadOnlyList<T> where T : Component
{
    [Authored] private T pattern = null!; // content gives it

    private readonly List<T> _shown = [];

    public int Count => _shown.Count;

    public T this[int place] => _shown[place];

    /// <summary>Shows so many rows and fills each by its number. Those that are there already are filled again,
    /// so what <paramref name="fill"/> binds to a row it unbinds first.</summary>
    public void Show(int count, Action<T, int>? fill = null)
    {
        while (_shown.Count > count)
            Remove(_shown[^1]);
        for (var i = 0; i < count; i++)
        {
            var row = i < _shown.Count ? _shown[i] : Add();
            fill?.Invoke(row, i);
        }
    }

    /// <summary>One more row behind the others, made from another pattern if there is one.</summary>
    public T Add(T? other = null)
    {
        var row = Component.Copy(other ?? pattern, pattern.Transform.Parent);
        row.GameObject.SetActive(true);
        _shown.Add(row);
        return row;
    }

    public void Remove(T row)
    {
        _shown.Remove(row);
        if (row.Exists())
            Component.Destroy(row.GameObject);
    }

    public void Clear()
    {
        while (_shown.Count > 0)
            Remove(_shown[^1]);
    }

    internal override string? Take(GameObject element)
    {
        pattern = element.GetComponent<T>()!;
        return pattern is null ? $"the pattern of rows has no {typeof(T).Name}"
            : element is not { IsClosed: true, ActiveSelf: false } ? "the pattern of rows needs template=\"true\""
            : null;
    }

    public List<T>.Enumerator GetEnumerator() => _shown.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => _shown.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _shown.GetEnumerator();
}
