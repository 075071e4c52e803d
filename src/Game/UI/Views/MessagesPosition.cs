namespace Korvath;

/// <summary>Where the column of messages stands, the uppermost place first.</summary>
public enum MessagesPosition
{
    Top = 0,
    UnderTimer = 1,
    UnderOfferButtons = 2,
}
