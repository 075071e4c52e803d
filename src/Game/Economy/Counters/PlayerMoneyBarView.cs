using System.Globalization;

namespace Korvath;

/// <summary>Whether the player is at home or fights.</summary>
public enum GameState
{
    Base = 0,
    Battle = 1,
}

/// <summary>Spare: money is shown by a <see cref="BaseMoneyCountView"/>. A sum of money in the colour of the place.</summary>
public class PlayerMoneyBarView : Component
{
    /// <summary>A letter that serves as the money's sign.</summary>
    public Text moneyIcon;

    public Text moneyText;
    public Vector4 defaultColor = Vector4.One;
    public Vector4 battleColor = Vector4.One;

    private int _prevCount = -1;
    private GameState _prevState;

    public void UpdateView(GameState gameState, int count)
    {
        if (count == _prevCount && gameState == _prevState)
            return;
        moneyIcon.Colour = moneyText.Colour = gameState == GameState.Base ? defaultColor : battleColor;
        moneyText.Content = count.ToString(CultureInfo.InvariantCulture);
        (_prevCount, _prevState) = (count, gameState);
    }
}
