namespace Ardo.Builder.World;

/// <summary>A person's movement from keys; parts lag behind the hips.</summary>
public sealed class KeyframeAnimation : PersonAnimation
{
    public required Keyframes Keys { get; init; }

    /// <summary>Small movements that are added to the pose, with the pose round which they go.</summary>
    public (PersonAnimation Movement, Vector3[] Start)? Breath { get; init; }

    public override Vector3[] PoseAt(float time)
    {
        var pose = new Vector3[PoseChannel.Count];
        for (int i = 0; i < PoseChannel.Count; i++)
        {
            float t = time - PoseChannel.Delays[i];
            pose[i] = Keys.ValueAt(i, Loop ? t - MathF.Floor(t / Length) * Length : Math.Clamp(t, 0, Length));
        }
        if (Breath is var (breath, start))
        {
            var breathing = breath.PoseAt(time);
            for (int i = 0; i < PoseChannel.Count; i++)
                pose[i] += breathing[i] - start[i];
        }
        return pose;
    }
}
