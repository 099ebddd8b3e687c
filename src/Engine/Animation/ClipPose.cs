namespace Ardo.Engine;

/// <summary>Blends the poses of several clips: each clip adds its weighted share to the nodes that it moves.</summary>
sealed class ClipPose
{
    readonly List<Joint> m_joints = [];
    readonly Dictionary<string, int> m_places = [];

    /// <summary>Returns for each track of a clip the index of its node below the root, or −1 if there is no such node.</summary>
    public int[] Bind(AnimationClip clip, Node root)
    {
        if (m_places.Count == 0)
            Learn(root);
        return [.. clip.Tracks.Select(track => m_places.GetValueOrDefault(track.Node, -1))];
    }

    /// <summary>Adds a clip's pose at a time in seconds. The weights of all clips needn't add up to 1.</summary>
    public void Add(ClipState state, float time, float weight)
    {
        var clip = state.Clip;
        var joints = state.Joints!;
        float at = clip.Length > 0 ? time / clip.Length * (clip.Samples - 1) : 0;
        int sample = Math.Clamp((int)at, 0, Math.Max(clip.Samples - 2, 0));
        float share = at - sample;
        var all = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_joints);
        for (int i = 0; i < joints.Length; i++)
        {
            if (joints[i] < 0)
                continue;
            ref var joint = ref all[joints[i]];
            var track = clip.Tracks[i];
            if (track.Turns is { } turns)
                joint.Turn = Mix(joint.Turn, At(turns, sample, share), ref joint.TurnWeight, weight);
            if (track.Places is { } places)
                joint.Place = Mix(joint.Place, At(places, sample, share), ref joint.PlaceWeight, weight);
            if (track.Scales is { } scales)
                joint.Scale = Mix(joint.Scale, At(scales, sample, share), ref joint.ScaleWeight, weight);
        }
    }

    /// <summary>Sets the nodes to the blended pose and resets the weights for the next frame.</summary>
    public void Apply()
    {
        foreach (ref var joint in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_joints))
        {
            if (joint.TurnWeight > 0)
                joint.Node.LocalRotation = joint.Turn;
            if (joint.PlaceWeight > 0)
                joint.Node.LocalPosition = joint.Place;
            if (joint.ScaleWeight > 0)
                joint.Node.LocalScale = joint.Scale;
            joint.TurnWeight = joint.PlaceWeight = joint.ScaleWeight = 0;
        }
    }

    void Learn(Node node)
    {
        if (m_places.TryAdd(node.Name, m_joints.Count))
            m_joints.Add(new Joint { Node = node });
        foreach (var child in node.Children)
            Learn(child);
    }

    static Quaternion At(Quaternion[] values, int sample, float share) =>
        values.Length == 1 ? values[0] : Quaternion.Lerp(values[sample], values[sample + 1], share);

    static Vector3 At(Vector3[] values, int sample, float share) =>
        values.Length == 1 ? values[0] : Vector3.Lerp(values[sample], values[sample + 1], share);

    static Quaternion Mix(Quaternion before, Quaternion added, ref float sum, float weight)
    {
        sum += weight;
        return sum == weight ? added : Quaternion.Lerp(before, added, weight / sum);
    }

    static Vector3 Mix(Vector3 before, Vector3 added, ref float sum, float weight)
    {
        sum += weight;
        return sum == weight ? added : Vector3.Lerp(before, added, weight / sum);
    }

    struct Joint
    {
        public Node Node;
        public Quaternion Turn;
        public Vector3 Place, Scale;
        public float TurnWeight, PlaceWeight, ScaleWeight;
    }
}
