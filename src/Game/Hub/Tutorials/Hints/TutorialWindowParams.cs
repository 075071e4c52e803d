namespace Korvath;

/// <summary>Who explains; the numbers are those of his portrait.</summary>
public enum TutorialAssistantType
{
    None = -1,
    Gunsmith = 1,
    Mechanic = 2,
    Banker = 3,
}

/// <summary>Which touches reach the game while something is explained.</summary>
public enum ScreenTouchArea
{
    None = 0,
    TargetObject = 1,
    All = 2,
}

public partial class TutorialWindow
{
    /// <summary>What the window shows.</summary>
    public class TutorialWindowParams
    {
        public TutorialAssistantType assistantType;

        /// <summary>A finished text.</summary>
        public string? message;

        /// <summary>The text in any language, for who chooses another one in a pause.</summary>
        public Func<string>? words;

        /// <summary>The element to point at.</summary>
        public RectTransform? targetElement;

        /// <summary>What a small bubble leaves free beside it, since its words are about that.</summary>
        public RectTransform? reading;

        /// <summary>The shape of the opening over it.</summary>
        public UIMaskSystem.MaskType maskType;

        public ScreenTouchArea screenTouchArea;

        /// <summary>Darkens the screen around the opening.</summary>
        public bool shade;

        public int shadeLevel;

        /// <summary>The large bubble with the assistant's portrait.</summary>
        public bool useBubbleWindow;

        public bool useArrow;

        /// <summary>Text key of a task for the HUD.</summary>
        public string? task;

        public string? soundKey;

        /// <summary>The small bubble beside the element instead of the large one.</summary>
        public bool useSmallBubbleWindow;

        public bool needDisableControl = true;

        public bool pause = true;

        /// <summary>What OK does; without it, it closes the window.</summary>
        public Action? onOk;
    }
}
