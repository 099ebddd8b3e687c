namespace Ardo.Builder.World;

/// <summary>Calculates how clips deform the meshes on a skeleton.</summary>
public static class ClipSampler
{
    /// <summary>For each of the model's clips, returns the bone matrices after a third of the clip's length.</summary>
    public static IEnumerable<Matrix4x4[]> Of(Model model) => model.Clips.Select(clip => At(model.Nodes, clip, clip.Samples / 3));

    /// <summary>Returns for each bone the matrix that moves a vertex from the rest pose to the pose of the sample.</summary>
    public static Matrix4x4[] At(IReadOnlyList<Bone> bones, BakedClip clip, int sample)
    {
        var places = new Matrix4x4[bones.Count];
        var tracks = clip.Tracks.ToLookup(track => track.Node);
        for (int i = 0; i < places.Length; i++)
        {
            var parent = bones[i].Parent < 0 ? Vector3.Zero : bones[bones[i].Parent].Position;
            var (size, turn, place) = (Vector3.One, Quaternion.Identity, bones[i].Position - parent);
            foreach (var track in tracks[i])
            {
                size = Value(track.Scales, size);
                turn = Value(track.Rotations, turn);
                place = Value(track.Positions, place);
            }
            places[i] = Matrix4x4.CreateTranslation(-bones[i].Position) * Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(turn)
                * Matrix4x4.CreateTranslation(place + parent);
            if (bones[i].Parent >= 0)
                places[i] *= places[bones[i].Parent];
        }
        return places;

        T Value<T>(T[]? values, T otherwise) => values == null ? otherwise : values[Math.Min(sample, values.Length - 1)];
    }

    /// <summary>Returns the position of a vertex in a pose. Up to two bones influence it.</summary>
    public static Vector3 Moved(Vertex v, Matrix4x4[] places) =>
        Vector3.Lerp(Vector3.Transform(v.Position, places[v.Bind.Second]), Vector3.Transform(v.Position, places[v.Bind.First]), v.Bind.Weight);
}
