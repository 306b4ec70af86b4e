using Engine.Animation;
using Tavu.ExtensionMethods;

namespace Map.Presentation;

/// <summary>Lets a model shoot. The flight is only to be seen: the damage does not wait for it.</summary>
public sealed class HexAttackProjectileController : Component
{
    /// <summary>Projectiles hit the body, not the feet.</summary>
    private static readonly Vector3 Aim = new(0, 1.1f, 0);

    /// <summary>Switched off until it flies.</summary>
    [Authored] public SceneObject? Projectile;
    /// <summary>Where it leaves the model.</summary>
    [Authored] public SceneObject? ProjectileStart;
    /// <summary>Of the flight, in seconds.</summary>
    [Authored] public float ProjectileTime = 0.7f;
    /// <summary>Of the middle of its way.</summary>
    [Authored] public float ProjectileHeight = 4;
    /// <summary>How the model attacks: 1 draws a bow, 2 throws.</summary>
    [Authored] public int Shot = 1;

    private SceneObject? _target;

    public void SetupProjectile(SceneObject target)
    {
        _target = target;
        GetBelow<Animator>()?.SetInt("Shot", Shot);
    }

    /// <summary>Called by the clip of the attack.</summary>
    public void ShootProjectile()
    {
        if (_target.OrNull() is not { } target || Projectile == null || ProjectileStart == null)
        {
            Debug.LogWarning($"[{this}] Trying to shoot projectile at null target");
            return;
        }
        var start = ProjectileStart.Transform.Position;
        Projectile.Transform.Position = start;
        Projectile.SetActive(true);
        var side = Vector3.Cross(target.Transform.Position - start, Vector3.UnitY);
        Projectile.Transform.DOMoveParabola(target.Transform, Aim, side, -ProjectileHeight, ProjectileTime, rotate: true).OnComplete(() => Land(target)).OnKill(() =>
        {
            Projectile.SetActive(false);
            _target = null;
        });
    }

    /// <summary>Heavy ones are heard on the ground.</summary>
    private void Land(SceneObject target)
    {
        if (Projectile!.Get<Collider>() is { } projectile && target.Get<ABaseUnit>()?.ContainerLocation is ABaseCell cell && cell.Get<Collider>() is { } ground)
            Physics.ReportContact(projectile, ground);
    }
}
