namespace Korvath;

/// <summary>The button for nails. Where the player would shut himself in with planks it pales and says why, or he would believe the game broken.</summary>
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
