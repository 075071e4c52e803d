using Engine.Content;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>The game's own letters for bold texts, cut with straight edges like everything in its world: <c>data/letters.xml</c>.
/// A small letter without a shape of its own looks like the large one.</summary>
internal sealed class CutLetters : FontFace
{
    private const string Source = "data/letters.xml";
    private const string Digits = "0123456789";

    private readonly List<LetterShape> _shapes = [];
    private readonly Dictionary<char, ushort> _places = [];

    private CutLetters(ContentStore content) : base(SKTypeface.Default)
    {
        foreach (var node in content.Open(Source)?.Children ?? [])
        {
            if (node.Name == "accent")
                AddAccented(node);
            else
                Add(node.Text("signs") ?? "", LetterShape.Read(node), node);
            node.ReportUnused();
        }
        SetDigitsApart();
    }

    public static CutLetters Of(ContentStore content) => content.Library(static content => new CutLetters(content));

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
        var accent = LetterShape.Read(node);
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

    /// <summary>A translator may bring a letter that nobody has cut yet.</summary>
    private sealed class Check : IContentCheck
    {
        private const char LastOfEurope = '\u052F';

        void IContentCheck.Check(ContentStore content)
        {
            var letters = Of(content);
            foreach (var file in letters._shapes.Count > 0 ? content.FilesIn("texts") : [])
                foreach (var letter in File.ReadAllText(content.Find(file)!).Distinct().Where(letter => letter <= LastOfEurope && char.IsLetter(letter) && letters.FindGlyph(letter) == 0))
                    content.Report(new ContentFault(file, 0, $"{Source} has no letter '{letter}', so bold texts would mix two fonts"));
        }
    }
}
