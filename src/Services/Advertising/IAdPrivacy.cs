namespace Services.Advertising;

/// <summary>What the player allows the advertisers to do with his data.</summary>
public interface IAdPrivacy
{
    bool HasConsent { get; set; }

    bool IsSaleAllowed { get; set; }
}
