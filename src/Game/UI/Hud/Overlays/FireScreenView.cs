namespace Korvath;

/// <summary>Flames that grow while they fade.</summary>
public class FireScreenView : AbstractScreenView
{
    public float showScale = 1;
    public float hideScale = 2;

    public static FireScreenView? Instance => SceneInstance<FireScreenView>.Get();

    protected override void OnShow()
    {
        base.OnShow();
        Transform.LocalScale = new Vector3(showScale);
    }

    protected override void OnFixedUpdate()
    {
        base.OnFixedUpdate();
        if (_time < 0)
            Transform.LocalScale += (new Vector3(hideScale) - Transform.LocalScale) * Time.Share(fadeSpeed);
    }
}
