using Services.Store;

namespace Korvath;

/// <summary>Stands beside a price and says that it isn't asked in real money. Where a real store sells, it goes.</summary>
public class PracticeNote : Component
{
    protected override void OnEnabled()
    {
        if (OutsideServices.Store is not PracticeStore)
            GameObject.SetActive(false);
    }
}
