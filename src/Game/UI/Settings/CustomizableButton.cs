namespace Korvath;

/// <summary>A control button whose place, size and opacity the player can change.</summary>
public partial class CustomizableButton : Component
{
    public int id;
    public ButtonParams defaultParamsRight = new();
    public ButtonParams defaultParamsLeft = new();

    public class ButtonParams
    {
        /// <summary>Canvas units from the bottom centre.</summary>
        public Vector2 anchoredPosition;

        /// <summary>Width and height of the square button in canvas units.</summary>
        public float size;

        public float opacity;
    }
}
