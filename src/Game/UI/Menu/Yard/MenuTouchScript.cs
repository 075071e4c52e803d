using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Hits what the player taps in the yard behind the main menu.</summary>
public class MenuTouchScript : Component, IClickReceiver
{
    private const int Damage = 100;
    private const float Push = 2500;

    public int minMoneyForKill = 1;
    public int maxMoneyForKill = 5;
    public string enemyImpactName = "EnemyImpact";

    /// <summary>The last zombie that was hit.</summary>
    [RunTime] public MenuDamageManager? damageManager;

    void IClickReceiver.OnPointerClick(PointerEvent pointer) => CheckTouch(pointer.Position);

    public void CheckTouch(Vector2 screenPosition)
    {
        if (Camera.Main is not { } eye)
            return;
        var ray = eye.ScreenPointToRay(screenPosition);
        if (!Physics.Ray(ray.Origin, ray.Direction, out var hit) || ExplosiveProp.TrySetOff(hit.GameObject) || hit.GameObject.Tag != "Enemy")
            return;
        PoolManager.Spawn(enemyImpactName, hit.Point, Turn.Towards(hit.Normal));
        damageManager = hit.GameObject.GetComponentAbove<MenuDamageManager>();
        if (!damageManager.Exists())
            return;
        var push = ray.Direction * Push;
        if (damageManager.isDead)
            damageManager.ragdollZombie.OrNone()?.RagdollForce(push);
        else
            Hurt(damageManager, push);
    }

    /// <summary>Pays for every hit, not only the killing one. Until the player's record is there, nothing is paid.</summary>
    private void Hurt(MenuDamageManager zombie, Vector3 push)
    {
        zombie.ApplyDamage(Damage);
        zombie.damageForce = push;
        if (!PlayerDataManager.IsInitialize)
            return;
        var pay = Chance.Range(minMoneyForKill, maxMoneyForKill);
        PlayerDataManager.Data.Money += pay;
        if (AuthorizationManager.IsCompared)
            PlayerDataManager.Save();
        else
            PlayerDataManager.SaveOnDevice(); // some coins are no reason to take this copy for later than the cloud's
    }
}
