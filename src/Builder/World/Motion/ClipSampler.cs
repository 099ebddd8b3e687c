namespace Ardo.Builder.World;

/// <summary>Moments of clips: how they move what hangs on a skeleton's bones.</summary>
public static class ClipSampler
{
    /// <summary>One of each of a model's clips.</summary>
    public static IEnumerable<Matrix4x4[]> Of(Model model) => model.Clips.Select(clip => At(model.Nodes, clip, clip.Samples / 3));

    /// <summary>For each bone what takes a corner from its resting place to where it is then.</summary>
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

    /// <summary>A corner's place then; two bones may carry it.</summary>
    public static Vector3 Moved(Vertex v, Matrix4x4[] places) =>
        Vector3.Lerp(Vector3.Transform(v.Position, places[v.Bind.Second]), Vector3.Transform(v.Position, places[v.Bind.First]), v.Bind.Weight);
}
