namespace Services.Events;

/// <summary>Tells the social network that the game is used.</summary>
public interface ISocialKit
{
    bool IsInitialized { get; }

    /// <summary>Answers in a later frame, whether it could be started or not.</summary>
    Task Initialize();

    void ReportActivation();
}
