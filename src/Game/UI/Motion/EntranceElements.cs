namespace Korvath;

/// <summary>The entrance of the element around it, which plays whenever that is shown:
/// <c>&lt;enter&gt;&lt;UIAnimationScale on="main" from="0.9" to="1" animationTime="0.2" forceStartValue="true"/&gt;&lt;/enter&gt;</c>.</summary>
[Element("enter")]
internal sealed class EnterElement : SequenceElement
{
    protected override void Read(ContentNode node, GameObject? parent)
    {
        if (parent is null)
        {
            node.Report("<enter> needs an element around it");
            return;
        }
        var container = parent.AddComponent<UIAnimationContainer>();
        ReadAnimations(node, parent, container);
        parent.AddComponent<WindowAnimationController>().animationContainers.Add(new AnimationContainerElement { item = container });
    }
}

/// <summary>Animations that code starts together, under the name of its field.</summary>
[Element("sequence")]
internal class SequenceElement : ContentElement
{
    protected override void Read(ContentNode node, GameObject? parent)
    {
        if (parent is null)
        {
            node.Report("<sequence> needs an element around it");
            return;
        }
        var item = node.AddObject(parent);
        ReadAnimations(node, item, item.AddComponent<UIAnimationContainer>());
    }

    /// <summary>Each animation stands on the element that it moves, since a reset stops all movement of its own element.</summary>
    protected static void ReadAnimations(ContentNode node, GameObject item, UIAnimationContainer container)
    {
        foreach (var child in node.Children)
        {
            var entry = new UIAnimationContainer.UIAnimationItem { startTime = child.Get("start", 0f) };
            container.animationList.Add(entry);
            if (child.Name == "call")
                entry.item = ReadCall(child, item);
            else
                child.AddComponentOn("on", item, component => TakeAnimation(component, entry, child));
        }
        node.ReportUnused();
    }

    private static void TakeAnimation(Component component, UIAnimationContainer.UIAnimationItem entry, ContentNode node)
    {
        if (component is UIAnimation animation)
            entry.item = animation;
        else
            node.Report($"{node.Name} is no animation");
    }

    private static AnimationCall ReadCall(ContentNode node, GameObject item)
    {
        var holder = node.AddObject(item);
        var call = holder.AddComponent<AnimationCall>();
        node.BindTo(call.onAnimationStarted, holder);
        return call;
    }
}
