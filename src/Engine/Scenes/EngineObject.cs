using System.Diagnostics.CodeAnalysis;

namespace Engine.Scenes;

/// <summary>Anything that scenes own and can destroy. Test kept references with <c>Exists()</c>.</summary>
public abstract class EngineObject
{
    /// <summary>True once destruction has taken effect.</summary>
    internal bool IsGone;

    /// <summary>True from the request on; the object is then neither drawn nor touched, but still works.</summary>
    public bool IsDoomed { get; internal set; }

    public abstract string Name { get; set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(a, b);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !ReferenceEquals(a, b);

    // These two make "x == null" ambiguous, so that the compiler's error names the cure.
    public static bool operator ==(EngineObject? a, UseExists? b) => throw new NotSupportedException();

    public static bool operator !=(EngineObject? a, UseExists? b) => throw new NotSupportedException();

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();

    public override string ToString() => Name;
}

/// <summary>Never made. A compiler error that names it asks for <c>x.Exists()</c> in place of <c>x == null</c>.</summary>
public sealed class UseExists
{
    private UseExists() { }
}

public static class Existence
{
    /// <summary>False for none and for what has been destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? item) => item is not null && !item.IsGone;

    /// <summary>The object itself while it exists, otherwise none; for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNone<T>(this T? item) where T : EngineObject => item.Exists() ? item : null;
}
