/*
 * Declares the engine's options as shared objects, each with its name, placeholder, description
 * and the reader for its value. CommandLine matches arguments against the names and keeps values
 * under these same objects, so other code asks for a value with the field itself. A placeholder
 * makes the next argument the value; switches have none. A number in brackets in a description
 * tells the default, which the asking code supplies, so both must be changed together.
 */
namespace Engine.Platform.Launch;

/// <summary>The options that the engine brings to every game.</summary>
public static class RunOptions
{
    /// <summary>
    /// The one exhibit that still counts as playing: Launcher keeps the player's folder and window
    /// size for it.
    /// </summary>
    public static readonly Option<string> Scene = new("--scene", "NAME", "opens this scene instead of the game's first one", OptionValue.Text);
    /// <summary>
    /// May be given several times, and each folder is added in that order. One that doesn't exist
    /// ends the program with code 2.
    /// </summary>
    public static readonly Option<string> Content = new("--content", "FOLDER", "further content, whose files win over the game's", OptionValue.Folder);
    public static readonly Option<string> Prefab = new("--prefab", "NAME", "shows a prefab on neutral ground beside a post of 1.8 m", OptionValue.Text);
    public static readonly Option<string> Model = new("--model", "NAME", "shows a model there; a picture has it from four sides", OptionValue.Text);
    public static readonly Option<string> Clip = new("--clip", "NAME", "plays a clip on the --model or --prefab named beside it; a picture has eight moments", OptionValue.Text);
    public static readonly Option<string> Effect = new("--effect", "NAME", "shows a prefab of particles; a picture has six moments of it", OptionValue.Text);
    /// <summary>
    /// Makes the run offscreen and therefore stepped, even without those options.
    /// </summary>
    public static readonly Option<string> Picture = new("--picture", "FILE.png", "saves a picture and ends; needs no screen", OptionValue.Text);
    /// <summary>
    /// Commas without blanks keep the list one argument; "0.5,2,6" is read as three numbers.
    /// </summary>
    public static readonly Option<float[]> At = new("--at", "0.5,2,6", "game times of the pictures in seconds (1)", OptionValue.Numbers);
    /// <summary>
    /// The quotation marks make the shell pass three numbers as one argument; fewer or more than
    /// three are refused. For --model it also replaces the sheet of four sides.
    /// </summary>
    public static readonly Option<Vector3> From = new("--from", "\"X Y Z\"", "the place of the eye", OptionValue.Place);
    public static readonly Option<Vector3> Towards = new("--towards", "\"X Y Z\"", "the place the eye looks at", OptionValue.Place);
    /// <summary>
    /// Each side must lie between 1 and 8192. Giving it also sets aside the window size that a
    /// player left.
    /// </summary>
    public static readonly Option<(int Width, int Height)> Size = new("--size", "1920x1080", "size of the picture or window (1280x720; who plays has the window as he left it)", OptionValue.Size);
    public static readonly Option<int> Quality = new("--quality", "0", "level of picture quality", OptionValue.Whole);
    public static readonly Option<string> Language = new("--language", "CODE", "the device's language in two letters, such as de or ko", OptionValue.Text);
    public static readonly Option<string> Show = new("--show", "colliders,volumes,mesh,paths", "draws what has no picture of its own over the world", OptionValue.Text);
    public static readonly Option<string> Fly = Switch("--fly", "a free camera: W A S D, mouse, wheel for the pace; F5 loads changed content, F6 saves a picture");
    public static readonly Option<string> Walk = Switch("--walk", "walk there on your feet: W A S D, mouse, Shift runs, Space jumps, C crouches");
    /// <summary>
    /// A run with a script has no player, so it doesn't touch his folder unless --data names it.
    /// </summary>
    public static readonly Option<string> Input = new("--input", "FILE", "plays a script of keys, mouse, fingers and gamepad; - follows one that is being written", OptionValue.Text);
    public static readonly Option<string> Pictures = new("--pictures", "FOLDER", "where the script's pictures go", OptionValue.Text);
    public static readonly Option<string> Headless = Switch("--headless", "neither picture nor sound, as fast as the machine can");
    public static readonly Option<string> Offscreen = Switch("--offscreen", "draws into memory instead of a window, as fast as the machine can");
    public static readonly Option<string> Stepped = Switch("--stepped", "every frame lasts the same game time however long it takes");
    /// <summary>
    /// Zero and negative rates are refused while the line is read, since a stepped frame lasts one
    /// part of a second divided by this.
    /// </summary>
    public static readonly Option<int> Rate = new("--rate", "30", "frames a second of the stepped clock (60)", OptionValue.Rate);
    public static readonly Option<string> Data = new("--data", "FOLDER", "preferences, log and caches here instead of the user's folder", OptionValue.Text);
    /// <summary>
    /// Left out, the host gets no seed at all, which differs from a seed of 0.
    /// </summary>
    public static readonly Option<int> Seed = new("--seed", "N", "fixed chance", OptionValue.Whole);
    /// <summary>
    /// May be repeated, and the replacements are made in the order given. The last dot before the
    /// equals sign separates file and field.
    /// </summary>
    public static readonly Option<string> Set = new("--set", "NAME.field=value", "one field of one data file for this run", OptionValue.Text);
    public static readonly Option<string> Check = Switch("--check", "checks all content files and ends");
    public static readonly Option<string> Describe = new("--describe", "NAME", "lists what an element or class of content files takes, such as text or SkillData", OptionValue.Text);
    /// <summary>
    /// Real seconds, not game time, and they begin after a warm-up. Implies an offscreen run.
    /// </summary>
    public static readonly Option<float> Measure = new("--measure", "SECONDS", "tells what the frames of this time cost and ends", OptionValue.Number);
    public static readonly Option<string> Help = Switch("--help", "lists all options");

    /// <summary>
    /// Has to stand below the options, because static fields are filled from top to bottom and it
    /// would otherwise hold nulls. A new option must be added here to be recognised, and its place
    /// here is its place in --help.
    /// </summary>
    public static readonly IReadOnlyList<Option> All =
    [
        Scene, Content, Prefab, Model, Clip, Effect, Picture, At, From, Towards, Size, Quality, Language, Show, Fly, Walk, Input, Pictures,
        Headless, Offscreen, Stepped, Rate, Data, Seed, Set, Check, Describe, Measure, Help,
    ];

    /// <summary>
    /// The empty placeholder tells CommandLine to take no argument after the name, so the stored
    /// value is an empty text and Has is the question to ask.
    /// </summary>
    private static Option<string> Switch(string name, string does) => new(name, "", does, OptionValue.Text);
}
