namespace Korvath;

/// <summary>The plain pooled object.</summary>
public class PoolGameObject : AbstractPoolObject;
