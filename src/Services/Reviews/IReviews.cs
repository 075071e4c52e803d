namespace Services.Reviews;

/// <summary>The store's own prompt for a review. What the player does with it, nobody learns.</summary>
public interface IReviews
{
    /// <summary>Answers in a later frame with what <see cref="Launch"/> needs; throws if the store shows none.</summary>
    Task<ReviewInfo> Request();

    Task Launch(ReviewInfo review);
}

/// <summary>A prompt that the store has prepared.</summary>
public sealed record ReviewInfo(string Id);
