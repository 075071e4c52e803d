namespace Engine.Platform.Launch;

/// <summary>The options that the program was started with.</summary>
public sealed class CommandLine
{
    private readonly Dictionary<Option, List<object>> _given = [];

    /// <summary>No options at all.</summary>
    public static CommandLine Empty { get; } = new([], []);

    /// <summary>Throws a <see cref="UsageException"/> that names the first thing that is wrong.</summary>
    public CommandLine(IReadOnlyList<string> arguments, IReadOnlyList<Option> known)
    {
        for (var i = 0; i < arguments.Count; i++)
        {
            var name = arguments[i];
            var option = known.FirstOrDefault(option => option.Name == name)
                ?? throw new UsageException($"Unknown option '{name}'. --help lists all.");
            var text = "";
            if (option.Placeholder != "" && ++i >= arguments.Count)
                throw new UsageException($"{name} needs {option.Placeholder} after it.");
            if (option.Placeholder != "")
                text = arguments[i];
            Add(option, text);
        }
    }

    public bool Has(Option option) => _given.ContainsKey(option);

    /// <summary>The option's value, the last one if it was given several times.</summary>
    public T Get<T>(Option<T> option, T otherwise) where T : notnull =>
        _given.TryGetValue(option, out var values) ? (T)values[^1] : otherwise;

    public IEnumerable<T> All<T>(Option<T> option) where T : notnull =>
        _given.TryGetValue(option, out var values) ? values.Cast<T>() : [];

    private void Add(Option option, string text)
    {
        try
        {
            var value = option.Read(text);
            if (!_given.TryGetValue(option, out var values))
                _given.Add(option, values = []);
            values.Add(value);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new UsageException($"{option.Name} expects {option.Placeholder}, not '{text}' ({option.Does}).");
        }
    }
}

/// <summary>The program was started with something it doesn't understand; it ends with code 2.</summary>
public sealed class UsageException(string message) : Exception(message);
