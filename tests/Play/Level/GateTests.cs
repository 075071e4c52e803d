using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Level;

public sealed class GateTests : IDisposable
{
    private readonly Host _host = TestHost.Start();
    private readonly BaseDoorItem _gate;
    private readonly Quaternion _closed = Turn.FromAngles(new Vector3(0, 30, 0));

    public GateTests()
    {
        var gate = new GameObject("gate");
        _gate = gate.AddComponent<BaseDoorItem>();
        _gate.door = new GameObject("leaf").Transform;
        _gate.door.SetParent(gate.Transform);
        _gate.door.LocalRotation = _closed;
        _gate.block = new GameObject("block");
        _gate.block.Transform.SetParent(gate.Transform);
        _gate = gate.Copy().GetComponent<BaseDoorItem>()!;
    }

    public void Dispose() => _host.Dispose();

    /// <summary>Each letter opens or closes; in between the leaf has 0.7 s of the 2 that it needs.</summary>
    [Theory]
    [InlineData("o", true)]
    [InlineData("oc", false)]
    [InlineData("oco", true)]
    [InlineData("ococ", false)]
    public void It_ends_as_it_was_told_last(string orders, bool isOpen)
    {
        foreach (var order in orders)
        {
            if (order == 'o')
                _gate.OpenDoor();
            else
                _gate.CloseDoor();
            _host.Run(0.7f);
        }
        _host.Run(2);
        var turned = 2 * MathF.Acos(Math.Min(1, Math.Abs(Quaternion.Dot(_closed, _gate.door.LocalRotation)))) * 180 / MathF.PI;
        Assert.Equal((!isOpen, isOpen ? 70 : 0), (_gate.block.IsActive, (int)MathF.Round(turned)));
    }
}
