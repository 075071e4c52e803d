using Engine.Content;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>The game's own letters, cut with straight edges like everything in its world: those of <c>data/letters.xml</c>, and for sentences the
/// small ones of <c>data/small_letters.xml</c>. A small letter without a shape of its own looks like the large one, as all do in bold texts.</summary>
internal sealed class CutLetters : FontFace
{
    private const string Large = "data/letters.xml";
    private const string Small = "data/small_letters.xml";
    private const string Digits = "0123456789";

    private readonly List<LetterShape> _shapes = [];
    private readonly Dictionary<char, ushort> _places = [];
    private readonly bool _bold;

    private CutLetters(ContentStore content, string source, bool bold) : base(SKTypeface.Default)
    {
        _bold = bold;
        foreach (var node in content.Open(source)?.Children ?? [])
        {
            if (node.Name == "accent")
                AddAccented(node);
            else
                Add(node.Text("signs") ?? "", LetterShape.Read(node, bold), node);
            node.ReportUnused();
        }
        SetDigitsApart();
    }

    public static CutLetters Bold(ContentStore content) => content.Library(static content => new CutLetters(content, Large, bold: true));

    /// <summary>For sentences: small letters, and large ones for what those lack.</summary>
    public static CutLetters[] Plain(ContentStore content) =>
        content.Library(static content => new CutLetters[] { new(content, Small, bold: false), new(content, Large, bold: false) });

    public override ushort FindGlyph(int code) => code > char.MaxValue ? (ushort)0
        : _places.TryGetValue((char)code, out var place) ? place : _places.GetValueOrDefault(char.ToUpperInvariant((char)code));

    public override float Advance(ushort glyph) => _shapes[glyph - 1].Advance;

    public override SKPath GetPath(ushort glyph, float size) => _shapes[glyph - 1].Draw(size);

    /// <summary>One accent over several letters: of "AE" it makes "ÁÉ".</summary>
    private void AddAccented(ContentNode node)
    {
        var (letters, accented) = (node.Text("of") ?? "", node.Text("makes") ?? "");
        if (letters.Length != accented.Length)
            node.Report($"makes: of {letters.Length} letters it makes {accented.Length}");
        var accent = LetterShape.Read(node, _bold);
        foreach (var (letter, made) in letters.Zip(accented))
            if (_places.TryGetValue(letter, out var place))
                Add(made.ToString(), _shapes[place - 1].With(accent), node);
            else
                node.Report($"of: there is no letter '{letter}' above");
    }

    private void Add(string signs, LetterShape shape, ContentNode node)
    {
        _shapes.Add(shape);
        foreach (var sign in signs)
            if (!_places.TryAdd(sign, (ushort)_shapes.Count))
                node.Report($"the letter '{sign}' is there twice");
    }

    /// <summary>All digits take the same room, or a counter would tremble.</summary>
    private void SetDigitsApart()
    {
        var digits = Digits.Where(_places.ContainsKey).Select(digit => _shapes[_places[digit] - 1]).ToArray();
        foreach (var digit in digits)
            digit.Widen(digits.Max(static other => other.Advance));
    }

    /// <summary>Reports letters of translations that nobody has cut yet.</summary>
    private sealed class Check : IContentCheck
    {
        private const char LastOfEurope = '\u052F';

        void IContentCheck.Check(ContentStore content)
        {
            Report(content, Large, Bold(content), char.IsLetter, "bold texts would mix two fonts");
            Report(content, Small, Plain(content)[0], char.IsLower, "sentences would have a large one there");
        }

        private static void Report(ContentStore content, string source, CutLetters letters, Func<char, bool> isNeeded, string result)
        {
            foreach (var file in letters._shapes.Count > 0 ? content.FilesIn("texts") : [])
                foreach (var letter in File.ReadAllText(content.Find(file)!).Distinct().Where(letter => letter <= LastOfEurope && isNeeded(letter) && letters.FindGlyph(letter) == 0))
                    content.Report(new ContentFault(file, 0, $"{source} has no letter '{letter}', so {result}"));
        }
    }
}
