namespace Korvath;

/// <summary>Leads a gamepad's cursor by its cross: from one control to the next in that direction, through long lists, and along a slider.</summary>
internal static class CursorSteps
{
    /// <summary>Presses from one end of a slider to the other.</summary>
    private const int SliderSteps = 20;

    /// <summary>What lies straight ahead is meant before what is nearer but aside.</summary>
    private const float WeightAside = 3;

    /// <summary>The answer that one came for may stand further aside.</summary>
    private const float WeightOfAnswer = 0.5f;

    /// <summary>So much of a control may reach into the row or column before it.</summary>
    private const float Overlap = 0.1f;

    /// <summary>Turns of the wheel that bring the next entry of a list into view.</summary>
    private const int MostTurns = 6;

    /// <summary>The control that is nearest to a point of the screen; none while nothing can be pressed.</summary>
    public static Control? Nearest(Vector2 to, Control? besides = null)
    {
        var start = new Area(to, to);
        return Best((control, area) => control == besides ? null : Vector2.Distance(Vector2.Clamp(to, area.Low, area.High), to) + Distance(start, area));
    }

    /// <summary>The cursor's next place, from where it stands now. The way is one up, down, left or right.
    /// Who holds the cross to silence the music doesn't want to go on from there.</summary>
    public static Vector2 Next(Vector2 from, Vector2 way, bool isHeld)
    {
        var current = Best((_, area) => area.Contains(from) ? area.Size.Length() : null);
        if (current is Slider slider && way.X != 0 && (Push(slider, way.X) || isHeld))
            return PlaceOn(slider);
        var start = current is null ? new Area(from, from) : AreaOf(current.Rect);
        var list = way.Y != 0 && current?.GetComponentAbove<Scroll>() is { Enabled: true } around ? around : null;
        var next = Beside(start, from, way);
        for (var i = 0; i < MostTurns && list.Exists() && !IsIn(list, next); i++)
        {
            var before = list.Place;
            ((IWheelReceiver)list).OnWheel(way.Y);
            if (list.Place == before)
                break;
            start = AreaOf(current!.Rect);
            next = Beside(start, from, way);
        }
        return next is null ? from : PlaceOn(next);
    }

    private static bool IsIn(Scroll list, Control? control) => control?.GetComponentAbove<Scroll>() == list;

    /// <summary>False at its end: there the way leads on to its neighbour.</summary>
    private static bool Push(Slider slider, float way)
    {
        var before = slider.Value;
        slider.Value += way * (slider.To - slider.From) / SliderSteps;
        return slider.Value != before;
    }

    private static Control? Beside(Area start, Vector2 from, Vector2 way) => Best((control, area) =>
    {
        var isUpOrRight = way.X + way.Y > 0;
        if (Vector2.Dot(way, area.At(new Vector2(isUpOrRight ? Overlap : 1 - Overlap))) < Vector2.Dot(way, isUpOrRight ? start.High : start.Low))
            return null;
        var gap = Vector2.Max(Vector2.Max(area.Low - start.High, start.Low - area.High), Vector2.Zero);
        var (ahead, aside) = way.X != 0 ? (gap.X, gap.Y) : (gap.Y, gap.X);
        return ahead + (control == WindowKeys.Listening?.ConfirmInView ? WeightOfAnswer : WeightAside) * aside + Distance(new Area(from, from), area) / 100; // of two that are as near, the one towards which the cursor stands
    });

    private static float Distance(Area one, Area other) => Vector2.Distance(one.At(new Vector2(0.5f)), other.At(new Vector2(0.5f)));

    /// <summary>The control with the smallest number among those that a press would reach.</summary>
    private static Control? Best(Func<Control, Area, float?> rate)
    {
        var (best, least) = ((Control?)null, float.PositiveInfinity);
        foreach (var component in GameObject.FindAll<Control>())
            if (component is Control { IsUsable: true } control && rate(control, AreaOf(control.Rect)) is { } rating && rating < least && Pointer.Reaches(control.Rect))
                (best, least) = (control, rating);
        return best;
    }

    private static Area AreaOf(RectTransform rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        return Area.Around(corners);
    }

    /// <summary>Below the middle, so that it covers no words; on a slider where it changes nothing.</summary>
    public static Vector2 PlaceOn(Control control) => PlaceOn(control is Slider { Knob: { } knob } ? knob : control.Rect);

    public static Vector2 PlaceOn(RectTransform rect) => AreaOf(rect).At(new Vector2(0.5f, 0.35f));
}
