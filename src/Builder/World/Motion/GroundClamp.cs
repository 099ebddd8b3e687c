namespace Ardo.Builder.World;

/// <summary>Raises creatures in those samples of a clip in which a part of them would sink into the ground.</summary>
public static class GroundClamp
{
    public static BakedClip Lift(BakedClip clip, CreatureRig creature, MeshBuilder mesh)
    {
        var bones = creature.Bones;
        int[] roots = [.. bones.Select((_, i) => RootOf(i))];
        var lift = new float[bones.Count, clip.Samples];
        Parallel.For(0, clip.Samples, sample =>
        {
            var places = ClipSampler.At(bones, clip, sample);
            foreach (var v in mesh.Vertices)
            {
                if (places[v.Bind.First].GetDeterminant() < 1e-4f)
                    continue; // scaled to zero, so the part is hidden
                ref float most = ref lift[roots[v.Bind.First], sample];
                most = MathF.Max(most, -Vector3.Transform(v.Position, places[v.Bind.First]).Y);
            }
        });
        return clip with
        {
            Tracks =
                [
                    .. clip.Tracks
                        .Select(t => roots[t.Node] == t.Node
                            ? t with { Positions = [.. t.Positions!.Select((p, i) => p + new Vector3(0, lift[t.Node, i], 0))] } : t)],
        };

        int RootOf(int bone) => bones[bone].Parent < 0 ? bone : RootOf(bones[bone].Parent);
    }
}
