namespace Korvath;

/// <summary>Shows and hides by the opacity and the touches of a group.</summary>
public class CanvasGroupView : AbstractView
{
    [Optional, OnSameElement] public AlphaGroup cg;
    public CGParams showParams = new() { alpha = 1, blockRaycasts = true, interactable = true };
    public CGParams hideParams = new();

    protected override void OnShow() => showParams?.Apply(cg);

    protected override void OnHide() => hideParams?.Apply(cg);

    public class CGParams
    {
        public float alpha;
        public bool blockRaycasts;
        public bool interactable;

        /// <summary>Switches the group's object off: only for a group below the view.</summary>
        public bool disable;

        public void Apply(AlphaGroup? cg)
        {
            if (!cg.Exists())
                return;
            cg.Alpha = alpha;
            cg.BlocksTouches = blockRaycasts;
            cg.Interactable = interactable;
            cg.GameObject.SetActive(!disable);
        }
    }
}
