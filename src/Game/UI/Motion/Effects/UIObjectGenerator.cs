/*
 * Generate copies line donors under the root, then fills each line with copies of the word donors,
 * taking both kinds in rotation. Lines that carry a UIAnimation get random ends and duration and
 * join the container's list; nothing is played here.
 */
namespace Korvath;

/// <summary>Fills a background with lines of words of different sizes that slide past each other.</summary>
public class UIObjectGenerator : Component
{
    public List<RectTransform> targetDonors = [];
    public List<RectTransform> lineDonors = [];
    public RectTransform root;
    public int lineCount = 10;
    public float verticalSpacing = 100;
    public int targetsInLineCount = 10;
    public float moveFrom = -400;
    public float moveTo = 400;
    public float timeFrom = 5;
    public float timeTo = 10;
    public int fontSizeFrom = 100;
    public int fontSizeTo = 180;

    /// <summary>Gets the lines' movement; its owner starts it.</summary>
    public UIAnimationContainer animationContainer;

    private readonly List<RectTransform> _lines = [];

    public void Generate()
    {
        if (lineDonors.Count == 0 || targetDonors.Count == 0)
            return;
        var half = lineCount / 2;
        // Levels lie around zero: a lineCount of 10 gives -5 to 4, and so does 11, since half is
        // rounded down. Adding half keeps the donor index from going negative.
        for (var i = -half; i < half; i++)
            _lines.Add(MakeLine(lineDonors[(i + half) % lineDonors.Count], i));
        // Counts on across lines: with 3 donors and 10 words a line, the second line begins with
        // donor 1.
        var target = 0;
        foreach (var line in _lines)
            for (var i = 0; i < targetsInLineCount; i++)
                MakeTarget(targetDonors[target++ % targetDonors.Count], line);
        // Comes after the copying, because MakeLine, unlike MakeTarget, does not activate its
        // copy.
        foreach (var donor in lineDonors.Concat(targetDonors))
            donor.GameObject.SetActive(false);
    }

    private RectTransform MakeLine(RectTransform donor, int level)
    {
        var line = Copy(donor, root);
        if (line.GetComponent<UIAnimation>() is { } animation)
        {
            animation.from = Chance.Range(moveFrom, moveTo);
            animation.to = Chance.Range(moveFrom, moveTo);
            animation.animationTime = Chance.Range(timeFrom, timeTo);
            animationContainer.animationList.Add(new UIAnimationContainer.UIAnimationItem { item = animation });
        }
        line.AnchoredPosition = new Vector2(0, verticalSpacing * level);
        return line;
    }

    private void MakeTarget(RectTransform donor, RectTransform line)
    {
        var target = Copy(donor, line);
        target.LocalScale = Vector3.One;
        if (target.GetComponent<Text>() is { } text)
            text.FontSize = Chance.Range(fontSizeFrom, fontSizeTo);
        target.GameObject.SetActive(true);
    }
}
