/*
 * Turns the arguments into one of several runs: the list of options, a check of the content, a
 * description of it, or the game itself with a host and a main loop. The public Run reads the line
 * and turns any UsageException, also one from the steps below it, into code 2. The private Run
 * prepares script, content and replacements in that order before it chooses. HasPlayer and
 * IsOffscreen decide from the options whether a player's folder is used and whether a window
 * opens.
 */
using System.Text;
using Engine.Content;
using Engine.Input.Scripts;
using Engine.Storage;

namespace Engine.Platform.Launch;

/// <summary>Starts the program as its options say and gives its exit code: 0 well, 1 with errors, 2 not understood.</summary>
public static class Launcher
{
    private static IReadOnlyList<Option> AllOptions => [.. RunOptions.All, .. Exhibits.All.Select(exhibit => exhibit.Option)];

    public static int Run(string[] arguments, params IReadOnlyList<Option> gameOptions)
    {
        if (OperatingSystem.IsWindows())
            Console.OutputEncoding = Encoding.UTF8; // or its console shows question marks for letters of other languages
        try
        {
            // Options such as --model come both from RunOptions and from their exhibit, and
            // Distinct keeps one of them. The game's own stand last, and CommandLine takes the
            // first match, so they can't replace an engine option of the same name.
            IReadOnlyList<Option> known = [.. AllOptions.Distinct(), .. gameOptions];
            var line = new CommandLine(arguments, known);
            // The whole line has been read by now, so an unknown option gives code 2 even beside
            // --help.
            return line.Has(RunOptions.Help) ? List(known) : Run(line);
        }
        catch (UsageException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
    }

    private static int Run(CommandLine line)
    {
        var script = line.Has(RunOptions.Input) ? ReadScript(line.Get(RunOptions.Input, "")) : null;
        var content = new ContentStore([ContentFolder.Find(), .. line.All(RunOptions.Content)]);
        // Replacements come before the first asset is read, so that they also reach the game's own
        // data below.
        foreach (var replacement in line.All(RunOptions.Set))
            Replace(replacement, content);
        if (line.Has(RunOptions.Check))
            return Check(content);
        if (line.Has(RunOptions.Describe))
            return Describe(line.Get(RunOptions.Describe, ""), content);
        // Without that file the game runs with an empty title and start scene.
        var game = content.Asset<GameInfo>("game") ?? new GameInfo();
        try
        {
            using var host = new Host(OptionsOf(line, game), content);
            _ = new Run(host, line, game, script).Begin();
            new MainLoop(host).Run();
            // Failures of tasks that nobody awaited show only when these are collected.
            GC.Collect();
            // Such failures are raised from finalizers, so these must have run before the host is
            // disposed and the log is asked for errors.
            GC.WaitForPendingFinalizers();
        }
        catch (Exception error) when (error is DeviceMissingException or AlreadyRunningException)
        {
            Console.Error.WriteLine(error.Message);
            if (HasPlayer(line))
                Window.Tell(game.title, error.Message); // who starts the game with a click sees no console
            return 1;
        }
        // Errors that were logged without ending the run still count, so a script that calls the
        // program can tell.
        return Log.HasErrors ? 1 : 0;
    }

    private static InputScript ReadScript(string file)
    {
        // Standard input may still be growing, so it is followed as it comes, while a file is read
        // whole before anything starts.
        if (file == "-")
            return InputScript.Follow(Console.In);
        try
        {
            return InputScript.Parse(File.ReadAllText(file), file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // An unreadable file counts as a wrong option and so ends with code 2 instead of 1.
            throw new UsageException($"{RunOptions.Input.Name} {file}: {error.Message}");
        }
    }

    /// <summary>"WALKER.config.field=value": names of data files may hold dots, those of fields don't.</summary>
    private static void Replace(string replacement, ContentStore content)
    {
        var equals = replacement.IndexOf('=');
        // Searching backwards from the equals sign ignores dots in the value:
        // "WALKER.config.speed=1.5" splits into "WALKER.config", "speed" and "1.5". Further equals
        // signs belong to the value.
        var dot = equals < 0 ? -1 : replacement.LastIndexOf('.', equals);
        if (dot < 0)
            throw new UsageException($"{RunOptions.Set.Name} expects {RunOptions.Set.Placeholder}, not '{replacement}'.");
        if (!content.Replace(replacement[..dot], replacement[(dot + 1)..equals], replacement[(equals + 1)..]))
            throw new UsageException($"{RunOptions.Set.Name}: no data file has the field '{replacement[..equals]}'.");
    }

    private static int Check(ContentStore content)
    {
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true }, content);
        var faults = ContentCheck.Run(content.Roots);
        // Faults go to the error stream and the count to the normal output, so the two can be
        // separated.
        foreach (var fault in faults)
            Console.Error.WriteLine(fault);
        Console.WriteLine($"{content.Files.Count()} files, {faults.Count} faults");
        return faults.Count == 0 ? 0 : 1;
    }

    private static int Describe(string name, ContentStore content)
    {
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true }, content);
        foreach (var row in ContentManual.Describe(name, content.Roots))
            Console.WriteLine(row);
        return 0;
    }

    private static HostOptions OptionsOf(CommandLine line, GameInfo game)
    {
        var (width, height) = line.Get(RunOptions.Size, (1280, 720));
        var isHeadless = line.Has(RunOptions.Headless);
        var isOffscreen = IsOffscreen(line);
        // The data folder is the one from --data, else the player's own, else none, so that runs
        // with a script or a model leave his progress alone. Runs without a window are stepped
        // even without --stepped.
        return new HostOptions
        {
            CommandLine = line,
            DataFolder = line.Has(RunOptions.Data) ? line.Get(RunOptions.Data, "") : HasPlayer(line) ? PlayerFolder(game) : null,
            IsHeadless = isHeadless,
            IsOffscreen = isOffscreen,
            IsStepped = isHeadless || isOffscreen || line.Has(RunOptions.Stepped),
            FrameRate = line.Get(RunOptions.Rate, 60),
            Seed = line.Has(RunOptions.Seed) ? line.Get(RunOptions.Seed, 0) : null,
            Title = game.title,
            Width = width,
            Height = height,
            HasPlayersSize = HasPlayer(line) && !line.Has(RunOptions.Size),
        };
    }

    /// <summary>Whoever looks at a window or a model isn't playing either: its samples are none of his progress.</summary>
    private static bool HasPlayer(CommandLine line) => !line.Has(RunOptions.Headless) && !IsOffscreen(line) && !line.Has(RunOptions.Input)
        && Exhibits.All.All(exhibit => exhibit.Option == RunOptions.Scene || !line.Has(exhibit.Option));

    /// <summary>
    /// Pictures and measurements need no window. A script opens one where there is a display, and
    /// falls back to memory where there is none.
    /// </summary>
    private static bool IsOffscreen(CommandLine line) =>
        line.Has(RunOptions.Offscreen) || line.Has(RunOptions.Picture) || line.Has(RunOptions.Measure) || (line.Has(RunOptions.Input) && !HasDisplay);

    /// <summary>Only Linux runs programs without any display.</summary>
    private static bool HasDisplay =>
        !OperatingSystem.IsLinux()
        || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
        || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

    /// <summary>
    /// DoNotVerify returns the path even if the folder doesn't exist yet; the default would give an
    /// empty text and so a relative path.
    /// </summary>
    private static string PlayerFolder(GameInfo game) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game.folder);

    private static int List(IReadOnlyList<Option> known)
    {
        // One of the three is the blank between name and placeholder; the other two keep the
        // longest entry apart from its description.
        var width = known.Max(option => option.Name.Length + option.Placeholder.Length) + 3;
        foreach (var option in known)
            Console.WriteLine($"{(option.Name + " " + option.Placeholder).PadRight(width)}{option.Does}");
        return 0;
    }
}
