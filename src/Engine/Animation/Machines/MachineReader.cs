using Engine.Content;

namespace Engine.Animation;

/// <summary>Reads a machine's file. Whatever names something unknown is reported and left out.</summary>
internal sealed class MachineReader(StateMachine machine, ContentNode node)
{
    private readonly List<Clip> _clips = [];

    public void Read()
    {
        machine.IsKept = node.Get("keep", false);
        node.ReportUnused();
        var children = node.Children.ToArray();
        machine.Parameters = children.Where(child => child.Name is "bool" or "int" or "float" or "trigger").Select(ReadParameter).ToArray();

        var layers = new List<MachineLayer> { ReadLayer("base", null, 1, children.Where(child => child.Name is "state" or "go")) };
        foreach (var child in children)
        {
            if (child.Name == "layer")
                layers.Add(ReadLayer(child));
            else if (child.Name is not ("bool" or "int" or "float" or "trigger" or "state" or "go"))
                child.Report($"a machine has no <{child.Name}>");
        }
        machine.Layers = layers.ToArray();
        machine.Clips = _clips.ToArray();
    }

    private static MachineParameter ReadParameter(ContentNode child)
    {
        var start = child.Name == "bool" ? child.Get("value", false) ? 1 : 0 : child.Get("value", 0f);
        var parameter = new MachineParameter(child.Text("name") ?? "", start, child.Name == "trigger");
        child.ReportUnused();
        return parameter;
    }

    private MachineLayer ReadLayer(ContentNode child)
    {
        var (name, below, weight) = (child.Text("name") ?? "", child.Text("below"), child.Get("weight", 1f));
        child.ReportUnused();
        return ReadLayer(name, below, weight, child.Children);
    }

    private MachineLayer ReadLayer(string name, string? below, float weight, IEnumerable<ContentNode> children)
    {
        var (states, ways) = (new List<MachineState>(), new List<MachineWay>());
        var parts = children.ToArray();
        foreach (var child in parts.Where(child => child.Name == "state"))
        {
            var state = ReadState(child);
            if (states.Exists(known => known.Name == state.Name))
                child.Report($"there are two states '{state.Name}'");
            else
                states.Add(state);
        }
        foreach (var child in parts.Where(child => child.Name == "go"))
            if (ReadWay(child, states) is { } way)
                ways.Add(way);
        return new MachineLayer { Name = name, Below = below, Weight = weight, States = states.ToArray(), Ways = ways.ToArray() };
    }

    private MachineState ReadState(ContentNode child)
    {
        var motions = new List<MachineMotion>();
        var behaviours = new List<StateBehaviour>();
        AddMotion(motions, child, child.Text("clip"));
        var mix = (child.Text("by") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var speed = child.Text("speed") ?? "1";
        var isNumber = WrittenNumber.TryRead(speed, out float pace);

        foreach (var part in child.Children)
        {
            if (part.Name == "clip")
                AddMotion(motions, part, part.Text("name"));
            else if (ReadBehaviour(part) is { } behaviour)
                behaviours.Add(behaviour);
        }
        var state = new MachineState
        {
            Name = child.Text("name") ?? "",
            Motions = motions.ToArray(),
            MixX = mix.Length > 0 ? FindParameter(child, mix[0]) : -1,
            MixY = mix.Length > 1 ? FindParameter(child, mix[1]) : -1,
            Speed = isNumber ? pace : 1,
            SpeedBy = isNumber ? -1 : FindParameter(child, speed),
            Behaviours = behaviours.ToArray(),
        };
        child.ReportUnused();
        return state;
    }

    private void AddMotion(List<MachineMotion> motions, ContentNode child, string? name)
    {
        if (name is null)
            return;
        if (FindClip(name) is not { } clip)
        {
            child.Report($"there is no clip '{name}'");
            return;
        }
        if (!_clips.Contains(clip))
            _clips.Add(clip);
        motions.Add(new MachineMotion(_clips.IndexOf(clip), child.Name == "clip" ? ReadMixPlace(child) : default));
    }

    /// <summary>One number, or two where two parameters mix.</summary>
    private static Vector2 ReadMixPlace(ContentNode child)
    {
        var at = (child.Text("at") ?? "").Contains(' ') ? child.Get("at", Vector2.Zero) : new Vector2(child.Get("at", 0f), 0);
        child.ReportUnused();
        return at;
    }

    /// <summary>A clip beside the machine's file wins over others of its name.</summary>
    private Clip? FindClip(string name)
    {
        var folder = ContentPath.Folder(ContentPath.InsideKind(node.File));
        return node.Content.Asset<Clip>($"{folder}/{name}") ?? node.Content.Asset<Clip>(name);
    }

    private static StateBehaviour? ReadBehaviour(ContentNode child)
    {
        if (ContentClasses.Find(child.Name) is not { } type || !type.IsAssignableTo(typeof(StateBehaviour)))
        {
            child.Report($"there is no state behaviour {child.Name}");
            return null;
        }
        var behaviour = (StateBehaviour)Activator.CreateInstance(type, nonPublic: true)!;
        Records.Fill(behaviour, child, static _ => null);
        return behaviour;
    }

    private MachineWay? ReadWay(ContentNode child, List<MachineState> states)
    {
        var (from, to) = (child.Text("from") ?? "", child.Text("to") ?? "");
        var after = child.Text("after") is null ? -1 : child.Get("after", 0f);
        var tests = ReadTests(child);
        var fade = child.Get("fade", 0f);
        child.ReportUnused();

        var (start, end) = (states.Find(state => state.Name == from), states.Find(state => state.Name == to));
        if (start is null && from != "any")
            child.Report($"there is no state '{from}'");
        else if (end is null)
            child.Report($"there is no state '{to}'");
        else if (tests is { Length: 0 } && after < 0)
            child.Report("<go> needs when or after");
        else if (tests is not null)
            return new MachineWay { From = start, To = end, Tests = tests, After = after, Fade = Math.Max(0, fade) };
        return null;
    }

    /// <summary>None if a test can't be read: a way that lacks one would be open too often.</summary>
    private MachineTest[]? ReadTests(ContentNode child)
    {
        if (child.Text("when") is not { } text)
            return [];
        var tests = new List<MachineTest>();
        foreach (var part in text.Split(" and ", StringSplitOptions.TrimEntries))
            if (ReadTest(child, part) is { } test)
                tests.Add(test);
            else
                return null;
        return tests.ToArray();
    }

    private MachineTest? ReadTest(ContentNode child, string text)
    {
        var (name, kind, value) = (text, TestKind.IsNot, 0f);
        if (text.StartsWith("not ", StringComparison.Ordinal))
            (name, kind) = (text[4..], TestKind.Is);
        foreach (var (word, compared) in (ReadOnlySpan<(string, TestKind)>)[(" is ", TestKind.Is), (" above ", TestKind.Above), (" below ", TestKind.Below)])
            if (text.LastIndexOf(word, StringComparison.Ordinal) is > 0 and var place
                && WrittenNumber.TryRead(text.AsSpan(place + word.Length), out value))
            {
                (name, kind) = (text[..place], compared);
                break;
            }
        var parameter = FindParameter(child, name);
        return parameter < 0 ? null : new MachineTest(parameter, kind, value);
    }

    private int FindParameter(ContentNode child, string name)
    {
        var place = machine.FindParameter(name);
        if (place < 0)
            child.Report($"there is no parameter '{name}'");
        return place;
    }
}
