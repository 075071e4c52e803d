namespace Korvath;

/// <summary>The button for nails. It pales and tells why where he would shut himself in: without it, who fled into a room believed the game broken.</summary>
public class NailButtonView : CanvasGroupView
{
    public AlphaGroup sign;
    public GameObject key;

    /// <summary>Stands in the place of the key.</summary>
    public GameObject refusal;

    public void SetUsable(bool isUsable)
    {
        cg.OrNone()?.Interactable = isUsable && isShowingNow;
        sign.Alpha = isUsable ? 1 : ButtonItemCG.PaleAlpha;
        key.SetActive(isUsable);
        refusal.SetActive(!isUsable);
    }
}
