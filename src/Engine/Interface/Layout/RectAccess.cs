using Engine.Scenes;

namespace Engine.Interface;

public static class RectAccess
{
    extension(GameObject item)
    {
        /// <summary>The object's rectangle; only elements of the interface have one.</summary>
        public RectTransform Rect => (RectTransform)item.Transform;
    }

    extension(Component component)
    {
        /// <summary>The rectangle of the component's object; only elements of the interface have one.</summary>
        public RectTransform Rect => (RectTransform)component.Transform;
    }
}
