namespace Korvath;

/// <summary>Puts stick and look pad on the halves of the screen that suit the player's hand.</summary>
public class TouchPadsSwitcher : Component
{
    public RectTransformItem joystickRect = new();
    public RectTransformItem lookpadRect = new();

    public void UpdateView()
    {
        var isLeftHanded = PlayerLocalDataController.Instance.OrNone()?.IsLeftHandControls.Value == true;
        joystickRect.Apply(isLeftHanded ? joystickRect.rightSide : joystickRect.leftSide);
        if (joystickRect.rectTransform.GetComponent<FP_Joystick>() is { } stick)
            stick.RestsRight = isLeftHanded;
        lookpadRect.Apply(isLeftHanded ? lookpadRect.leftSide : lookpadRect.rightSide);
    }

    protected override void OnEnabled()
    {
        UpdateView();
        CustomControlsWindow.onUpdateView.Add(UpdateView);
    }

    protected override void OnDisabled() => CustomControlsWindow.onUpdateView.Remove(UpdateView);

    public class RectTransformItem
    {
        public RectTransform rectTransform;
        public RectItem leftSide = new();
        public RectItem rightSide = new();

        public void Apply(RectItem margins)
        {
            rectTransform.LowerLeftOffset = new Vector2(margins.left, margins.bottom);
            rectTransform.UpperRightOffset = new Vector2(-margins.right, -margins.top);
        }
    }

    /// <summary>Margins to the edges of the screen.</summary>
    public class RectItem
    {
        public float left;
        public float right;
        public float top;
        public float bottom;
    }
}
