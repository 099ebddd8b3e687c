namespace Ardo.World;

/// <summary>The projectiles that have an id on the server.</summary>
public sealed class AIProjectileManager : Singleton<AIProjectileManager>
{
    readonly Dictionary<long, Projectile> m_dicProjectile = [];

    public static void Add(Projectile projectile) => Instance.m_dicProjectile[projectile.p_ProjectileId] = projectile;

    public static Projectile? find(long id) => Instance.m_dicProjectile.GetValueOrDefault(id).Live();

    internal static void Remove(long id) => Instance.m_dicProjectile.Remove(id);

    /// <summary>Ends a projectile that has hit a unit.</summary>
    public static void remove(Projectile? projectile) => projectile?.Finish();
}
