using Engine.Platform;
using Engine.Scenes;

namespace Services.Reviews;

/// <summary>Notes each prompt in a file instead of showing one.</summary>
public sealed class LocalReviews(string? folder) : IReviews
{
    public async Task<ReviewInfo> Request()
    {
        await Wait.Frame;
        return new ReviewInfo($"{Device.UtcNow:yyyy-MM-dd HH:mm:ss}");
    }

    public async Task Launch(ReviewInfo review)
    {
        await Wait.Frame;
        if (folder is not null)
            File.AppendAllText(Path.Combine(folder, "reviews.log"), $"{review.Id} asked for a review\n");
    }
}
