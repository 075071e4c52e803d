namespace Korvath;

/// <summary>What heals and protects.</summary>
public class HPDataList : AbstractDataList;
