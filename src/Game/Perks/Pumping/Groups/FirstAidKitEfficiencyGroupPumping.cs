namespace Korvath;

/// <summary>Medkits heal more, in percent.</summary>
public class FirstAidKitEfficiencyGroupPumping : AbstractGroupPumping;
