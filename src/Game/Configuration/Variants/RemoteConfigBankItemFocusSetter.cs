namespace Korvath;

/// <summary>Names the key that tells the bank which item to show first; the bank resolves it itself.</summary>
public class RemoteConfigBankItemFocusSetter : AbstractRemoteConfigComponent
{
    protected override void UpdateView() { }
}
