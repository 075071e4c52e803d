using System.Globalization;

namespace Korvath;

/// <summary>A number of gears.</summary>
public abstract class AbstractDetailsCountView : AbstractCountView
{
    public Text detailsCountText;

    public virtual void SetCountText(int count) => detailsCountText.Content = count.ToString(CultureInfo.InvariantCulture);
}
