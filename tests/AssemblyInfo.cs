global using System.Numerics;
// There is one host at a time, and the game keeps state in statics.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
