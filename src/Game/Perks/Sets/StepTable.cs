namespace Korvath;

/// <summary>Tables whose rows count from a number on.</summary>
internal static class StepTable
{
    /// <summary>The last row that the number has reached, or else the first; none of an empty table.</summary>
    public static T? At<T>(this List<T> rows, int number, Func<T, int> start) where T : class =>
        rows.FindLast(row => start(row) <= number) ?? rows.FirstOrDefault();
}
