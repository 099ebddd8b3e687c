namespace Ardo.World;

/// <summary>The flying projectiles that the server knows by a number.</summary>
public sealed class AIProjectileManager : Singleton<AIProjectileManager>
{
    readonly Dictionary<long, Projectile> m_dicProjectile = [];

    public static void Add(Projectile projectile) => Instance.m_dicProjectile[projectile.p_ProjectileId] = projectile;

    public static Projectile? find(long id) => Instance.m_dicProjectile.GetValueOrDefault(id).Live();

    internal static void Remove(long id) => Instance.m_dicProjectile.Remove(id);

    /// <summary>Ends one that has met somebody.</summary>
    public static void remove(Projectile? projectile) => projectile?.Finish();
}
