namespace Engine.Interface;

/// <summary>Tells how much room an element needs that has no size of its own.</summary>
internal interface ISizedContent
{
    float NaturalWidth { get; }

    float NaturalHeight(float width);
}
