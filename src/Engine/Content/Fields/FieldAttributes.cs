namespace Engine.Content;

/// <summary>A private field that content files may fill and copies of an object take over.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>A public field that only code writes: no content, no copy, no JSON.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RunTimeAttribute : Attribute;

/// <summary>A plain class that is stored whole: all its fields count, private ones too.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;

/// <summary>A field that may stay empty without a report of the content check.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OptionalAttribute : Attribute;

/// <summary>A field that is filled from the component's own object when nothing below it has the field's name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OnSameElementAttribute : Attribute;

/// <summary>Says for which kinds a field of shared data is. Kinds derived from these read it too; without the mark all do.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadByAttribute(params Type[] kinds) : Attribute
{
    public override string ToString() => string.Join(", ", kinds.Select(static kind => kind.Name));

    public bool Includes(Type kind) => Array.Exists(kinds, known => known.IsAssignableFrom(kind));
}

/// <summary>The least and greatest value of a field; the content check reports others.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RangeAttribute(float least, float most) : Attribute
{
    public bool Includes(float value) => value >= least && value <= most;

    public override string ToString() => FormattableString.Invariant($"{least} to {most}");
}

/// <summary>A text field that names something by a key; the content check asks whether there is such a key.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class KeyAttribute : Attribute
{
    /// <summary>What reports call the missing thing: "text key".</summary>
    public abstract string Kind { get; }

    public abstract bool IsKnown(string key, ContentStore content);
}
