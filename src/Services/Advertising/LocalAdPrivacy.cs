namespace Services.Advertising;

/// <summary>Keeps the choices for whoever shows advertisements.</summary>
public sealed class LocalAdPrivacy : IAdPrivacy
{
    public bool HasConsent { get; set; }

    public bool IsSaleAllowed { get; set; }
}
