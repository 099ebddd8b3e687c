namespace Ardo.Builder.World;

/// <summary>The outermost points of all weapons that a character can hold. They are used to keep weapons above the ground.</summary>
public sealed class HeldOutline
{
    /// <summary>Points closer to the grip than this are ignored, because turning the wrist can't raise them.</summary>
    const float Near = .3f;

    static readonly Vector3[] Directions =
    [
        .. from x in (int[])[-1, 0, 1] from y in (int[])[-1, 0, 1] from z in (int[])[-1, 0, 1] where (x, y, z) != (0, 0, 0) select Unit(new(x, y, z)),
    ];

    readonly Dictionary<int, Vector3[]> points;

    /// <param name="meshes">Weapons, or characters whose mesh includes a weapon.</param>
    public HeldOutline(params IEnumerable<MeshBuilder> meshes) =>
        points = meshes.SelectMany(mesh => mesh.Vertices).Where(v => v.Bind.First is Skeleton.RightWeapon or Skeleton.LeftWeapon)
            .GroupBy(v => v.Bind.First, v => v.Position - Skeleton.Rest(v.Bind.First))
            .ToDictionary(bone => bone.Key, bone => Outermost([.. bone]));

    static Vector3[] Outermost(Vector3[] all) =>
        [.. Directions.Select(way => all.MaxBy(point => Vector3.Dot(point, way))).Where(point => point.Length() > Near).Distinct()];

    /// <summary>Returns the lowest point of the weapons on a weapon bone with the given position and rotation; null if the bone never holds a weapon.</summary>
    public Vector3? Lowest(int bone, Vector3 place, Quaternion turn) =>
        points.TryGetValue(bone, out var own) && own.Length > 0 ? own.Select(point => place + Vector3.Transform(point, turn)).MinBy(point => point.Y) : null;
}
