namespace Korvath;

/// <summary>A league in the strip: its emblem, or a lock as long as the player has never reached it.</summary>
public class LeagueView : Component
{
    public Image leagueImage;
    public GameObject lockImage;
    [OnSameElement] public AlphaGroup group;

    /// <summary>Gives way to the banner: 0 is the emblem alone, 1 the banner alone.</summary>
    public void MakeRoom(float share, float width)
    {
        this.Rect.Width = float.Lerp(this.Rect.Height, width, share);
        group.Alpha = 1 - share;
    }

    public void SetLocked(bool isLocked)
    {
        lockImage.SetActive(isLocked);
        leagueImage.GameObject.SetActive(!isLocked);
    }
}
