namespace Korvath;

/// <summary>The kinds of planks.</summary>
public class PlanksDataList : AbstractDataList;
