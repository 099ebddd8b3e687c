namespace Ardo.Builder.World;

/// <summary>An animation of a human that is defined by keyframes. The other body parts follow the hips with a short delay.</summary>
public sealed class KeyframeAnimation : PersonAnimation
{
    public required Keyframes Keys { get; init; }

    /// <summary>A small idle movement, and its first pose. The difference between the two is added to the animation's pose.</summary>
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
