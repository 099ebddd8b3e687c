namespace Ardo.Builder.World;

/// <summary>The outermost points of everything that somebody's hands can hold.</summary>
public sealed class HeldOutline
{
    /// <summary>Points nearer to the grip than this can't be raised by the wrist.</summary>
    const float Near = .3f;

    static readonly Vector3[] Directions =
    [
        .. from x in (int[])[-1, 0, 1] from y in (int[])[-1, 0, 1] from z in (int[])[-1, 0, 1] where (x, y, z) != (0, 0, 0) select Unit(new(x, y, z)),
    ];

    readonly Dictionary<int, Vector3[]> points;

    /// <param name="meshes">Weapons, or people whose mesh has theirs.</param>
    public HeldOutline(params IEnumerable<MeshBuilder> meshes) =>
        points = meshes.SelectMany(mesh => mesh.Vertices).Where(v => v.Bind.First is Skeleton.RightWeapon or Skeleton.LeftWeapon)
            .GroupBy(v => v.Bind.First, v => v.Position - Skeleton.Rest(v.Bind.First))
            .ToDictionary(bone => bone.Key, bone => Outermost([.. bone]));

    static Vector3[] Outermost(Vector3[] all) =>
        [.. Directions.Select(way => all.MaxBy(point => Vector3.Dot(point, way))).Where(point => point.Length() > Near).Distinct()];

    /// <summary>The lowest point of what a weapon bone holds when it stands there; null if it never holds anything.</summary>
    public Vector3? Lowest(int bone, Vector3 place, Quaternion turn) =>
        points.TryGetValue(bone, out var own) && own.Length > 0 ? own.Select(point => place + Vector3.Transform(point, turn)).MinBy(point => point.Y) : null;
}
