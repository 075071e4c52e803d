namespace Korvath;

/// <summary>A number that rises from a quick slot and fades.</summary>
public class CountAddText : Component
{
    private const float Speed = 50;

    public void Init(string text)
    {
        GetComponent<Text>()!.Content = text;
        GameObject.SetActive(true);
        StartRoutine(Rise(GetComponent<AlphaGroup>()));
    }

    private IEnumerator<Wait> Rise(AlphaGroup? canvas)
    {
        for (var time = 0f; time <= 2; time += Time.Delta)
        {
            Move();
            yield return Wait.Frame;
        }
        for (var time = 0f; time <= 1; time += Time.Delta)
        {
            Move();
            if (canvas.Exists())
                canvas.Alpha -= 5 * Time.Delta;
            yield return Wait.Frame;
        }
        Destroy(GameObject);
    }

    private void Move() => Transform.LocalPosition += new Vector3(0, Speed * Time.Delta, 0);
}
