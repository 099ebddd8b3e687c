namespace Ardo.Builder.Portraits;

/// <summary>
/// Arranges a weapon for its icon: diagonally, with its flat side to the camera. A second weapon crosses the first one; a shield is behind it.
/// </summary>
public static class WeaponLayout
{
    /// <summary>Weapons longer than Slender times their width are drawn shorter and thicker, since they would be a mere line in a slot.</summary>
    const float Slender = 2.1f, Shorter = .62f, Thicker = 1.3f, ShortShaft = .36f;

    const string Right = "r_weapon", Left = "l_weapon";

    static readonly Vector3 s_up = Vector3.Normalize(new Vector3(1, 1, 0)), s_down = Vector3.Normalize(new Vector3(1, -1, 0));

    /// <param name="flat">The axis of the hand along which the camera looks: x, y or z; "s" for a staff, whose shaft is shortened.</param>
    public static ModelGeometry Arrange(ModelGeometry weapon, char flat)
    {
        int[] bones = [.. weapon.Joints.Select((joints, i) => (int)joints[weapon.Weights[i].X >= weapon.Weights[i].Y ? 0 : 1])];
        var places = new Vector3[weapon.Positions.Length];
        var normals = new Vector3[places.Length];
        string main = bones.Any(bone => weapon.Bones[bone].Name == Right) ? Right : Left;
        foreach (int bone in bones.Distinct())
        {
            int[] own = [.. Enumerable.Range(0, places.Length).Where(i => bones[i] == bone)];
            Vector3[] held = [.. own.Select(i => Vector3.Transform(weapon.Positions[i], weapon.Bones[bone].Bind))];
            var (least, most) = (held.Aggregate(Vector3.Min), held.Aggregate(Vector3.Max));
            Matrix4x4 turn = weapon.Bones[bone].Name switch
            {
                var name when name == main => Aslant(flat, most - least, s_up, Vector3.Zero),
                Left => Aslant(flat, most - least, new Vector3(-s_up.X, s_up.Y, 0), new Vector3(0, 0, -.3f)),
                _ => Shield,
            };
            if (flat == 's') (held, least, most) = WithShortShaft(held, least, most);
            for (int k = 0; k < own.Length; k++)
            {
                places[own[k]] = Vector3.Transform(held[k] - (least + most) / 2, turn);
                normals[own[k]] = Vector3.Normalize(Vector3.TransformNormal(weapon.Normals[own[k]], turn));
            }
        }
        return weapon with { Positions = places, Normals = normals };
    }

    /// <summary>Shortens the shaft and keeps the shape of the staff's head.</summary>
    static (Vector3[] Held, Vector3 Least, Vector3 Most) WithShortShaft(Vector3[] held, Vector3 least, Vector3 most)
    {
        float head = most.Z - Math.Max(most.Y - least.Y, most.X - least.X) * 1.3f;
        Vector3[] shorter = [.. held.Select(p => p.Z > head ? p : p with { Z = head + (p.Z - head) * ShortShaft })];
        return (shorter, shorter.Aggregate(Vector3.Min), most);
    }

    /// <summary>The transformation of a shield, whose front faces away from the arm.</summary>
    static Matrix4x4 Shield => Basis(Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitX) * Matrix4x4.CreateScale(.82f) * Matrix4x4.CreateRotationZ(.12f)
        * Matrix4x4.CreateTranslation(-.08f, -.05f, -.6f);

    static Matrix4x4 Aslant(char flat, Vector3 size, Vector3 along, Vector3 place)
    {
        var across = Vector3.Cross(along, Vector3.UnitZ);
        // Only books have "z": they lie open, facing the camera.
        if (flat == 'z') return Basis(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ) * Matrix4x4.CreateRotationX(.5f) * Matrix4x4.CreateRotationZ(-.15f);
        bool upright = flat == 'x' && size.Y > size.Z;
        float length = upright ? size.Y : size.Z, width = flat == 'y' ? size.X : upright ? size.Z : size.Y;
        bool slender = flat != 's' && length > width * Slender;
        var (far, wide) = slender ? (along * Shorter, across * Thicker) : (along, across);
        return (flat == 'y' ? Basis(-wide, Vector3.UnitZ, far) : upright ? Basis(Vector3.UnitZ, far, -wide) : Basis(Vector3.UnitZ, wide, far))
            * Matrix4x4.CreateTranslation(place);
    }

    static Matrix4x4 Basis(Vector3 x, Vector3 y, Vector3 z) => new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
}
