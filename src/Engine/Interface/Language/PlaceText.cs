/*
 * Turns the attributes anchors and at into anchors, pivot, margins and position. Apply splits at
 * into a word and up to four numbers, and Place chooses among three forms: the whole parent, one
 * side of it, or a point. Without at, only the content of a scroll view is placed, by
 * FollowScroll. Shares run from 0 at the left and bottom to 1 at the right and top, so y points up
 * and a negative y hangs below the top.
 */
using Engine.Content;

namespace Engine.Interface;

/// <summary>Reads <c>at</c>: "top-left 20 -30" hangs an element at a point of its parent, "fill 60 130 60 40" stretches it with margins.</summary>
internal static class PlaceText
{
    /// <summary>
    /// The rectangle must already hang below its parent, because the checks for a group and a
    /// scroll view look there.
    /// </summary>
    public static void Apply(RectTransform rect, ContentNode node)
    {
        // Comes first, so an at that is written as well replaces these anchors.
        if (node.TryGet("anchors", out Vector4 anchors))
            (rect.LowerAnchor, rect.UpperAnchor) = (new Vector2(anchors.X, anchors.Y), new Vector2(anchors.Z, anchors.W));
        if (node.Text("at") is not { } text)
        {
            FollowScroll(rect);
            return;
        }
        if (rect.Parent?.GameObject.GetComponent<LayoutGroup>() is not null)
        {
            node.Report("at has no place in a row or column: it places its children itself");
            return;
        }

        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Span<float> numbers = stackalloc float[4];
        var count = words.Length - 1;
        // Blank text has no words and gives -1; it must be turned away before words[0] is read.
        if (count is < 0 or > 4)
        {
            node.Report($"at: '{text}' has too many parts");
            return;
        }
        for (var i = 0; i < count; i++)
            if (!WrittenNumber.TryRead(words[i + 1], out numbers[i]))
            {
                node.Report($"at: '{words[i + 1]}' is no number");
                return;
            }
        if (!Place(rect, words[0], numbers, count))
            node.Report($"at: '{text}' is no place");
    }

    /// <summary>The share of the parent's size that a word such as "bottom-right" stands for.</summary>
    public static bool TryReadPoint(string word, out Vector2 point)
    {
        // Starts in the middle, so a direction that isn't named stays there: "left" gives (0,
        // 0.5). The order of the parts doesn't matter.
        point = new Vector2(0.5f);
        foreach (var part in word.Split('-'))
            switch (part)
            {
                case "center": break;
                case "left": point.X = 0; break;
                case "right": point.X = 1; break;
                case "bottom": point.Y = 0; break;
                case "top": point.Y = 1; break;
                default: return false;
            }
        return true;
    }

    private static bool Place(RectTransform rect, string word, ReadOnlySpan<float> n, int count)
    {
        if (word == "fill")
        {
            // Written as left, top, right, bottom, but Stretch wants the lower left margins first:
            // "60 130 60 40" becomes (60, 40) and (60, 130). One number serves all sides.
            var (left, top, right, bottom) = count == 1 ? (n[0], n[0], n[0], n[0]) : (n[0], n[1], n[2], n[3]);
            rect.Stretch(Vector2.Zero, Vector2.One, new Vector2(left, bottom), new Vector2(right, top));
            return count is 0 or 1 or 4;
        }
        // With four numbers this is passed over, and the point below fails on the part "fill".
        if (word.StartsWith("fill-", StringComparison.Ordinal) && TryReadPoint(word[5..], out var side) && count <= 3)
            return PlaceAlong(rect, side, n);
        if (!TryReadPoint(word, out var point) || count > 2)
            return false;
        // The same point on parent and element: "top-left 20 -30" puts the upper left corner 20 to
        // the right of the parent's and 30 below it.
        rect.LowerAnchor = rect.UpperAnchor = rect.Pivot = point;
        rect.AnchoredPosition = new Vector2(n[0], n[1]);
        return true;
    }

    /// <summary>As wide or as high as the parent, at one of its sides.</summary>
    private static bool PlaceAlong(RectTransform rect, Vector2 side, ReadOnlySpan<float> n)
    {
        var isWide = side.X == 0.5f;
        // Just one direction may be in the middle. "top" is (0.5, 1) and passes; "top-left" and
        // "center" name no single side.
        if (isWide == (side.Y == 0.5f))
            return false;
        // Stretch writes both directions, so the size and fit across the side are kept here and
        // put back afterwards.
        var (size, fitsWidth, fitsHeight) = (rect.WrittenSize, rect.FitsWidth, rect.FitsHeight);
        rect.Pivot = side;
        if (isWide)
        {
            // "fill-top 10 20 -30" leaves 10 on the left and 20 on the right, and hangs 30 below
            // the top.
            rect.Stretch(new Vector2(0, side.Y), new Vector2(1, side.Y), new Vector2(n[0], 0), new Vector2(n[1], 0));
            rect.FitsHeight = fitsHeight;
            rect.WrittenSize = rect.WrittenSize with { Y = size.Y };
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = n[2] };
        }
        else
        {
            // Here the numbers are the top margin, the bottom margin and the shift in x.
            rect.Stretch(new Vector2(side.X, 0), new Vector2(side.X, 1), new Vector2(0, n[1]), new Vector2(0, n[0]));
            rect.FitsWidth = fitsWidth;
            rect.WrittenSize = rect.WrittenSize with { X = size.X };
            rect.AnchoredPosition = rect.AnchoredPosition with { X = n[2] };
        }
        return true;
    }

    /// <summary>The content of a scroll view is as broad as its frame and as long as it needs.</summary>
    private static void FollowScroll(RectTransform rect)
    {
        if (rect.Parent?.GameObject.GetComponent<Scroll>() is not { } scroll || rect.SiblingIndex != 0 || scroll is { Horizontal: true, Vertical: true })
            return;
        // Content that scrolls down hangs from the top and leaves twice the bar's width free on
        // the right: 16 for a bar of 8.
        if (scroll.Vertical)
            PlaceAlong(rect, new Vector2(0.5f, 1), [0, scroll.Bar is null ? 0 : 2 * scroll.Bar.Size.X, 0]);
        else
            PlaceAlong(rect, new Vector2(0, 0.5f), [0, 0, 0]);
    }
}
