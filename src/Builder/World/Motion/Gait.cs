namespace Ardo.Builder.World;

/// <summary>
/// Calculates walking and running animations. During one part of the cycle a foot is on the ground and moves back at exactly the walking speed, so that it
/// doesn't slide. In the rest of the cycle it swings forward in an arc.
/// </summary>
public sealed class Gait : PersonAnimation
{
    const float Ankle = .085f;

    public required float Speed { get; init; }

    /// <summary>Share of the cycle during which a foot is on the ground.</summary>
    public required float Carry { get; init; }

    public required float Lift { get; init; }
    public required float Heel { get; init; }
    public required float Toe { get; init; }
    public required float Lean { get; init; }
    public required float Bob { get; init; }
    public required float HipsTurn { get; init; }
    public required float Arms { get; init; }
    public required float Elbows { get; init; }
    public required float Lower { get; init; }

    /// <summary>Distance by which each foot is set further outwards than in the rest pose.</summary>
    public float Width { get; init; }

    bool Runs => Elbows > 50;

    static float Wave(float turns) => MathF.Sin(turns * MathF.Tau);

    float Late(float phase, int channel) => phase - PoseChannel.Delays[channel] / Length;

    public override Vector3[] PoseAt(float time)
    {
        float phase = time / Length;
        var pose = new Vector3[PoseChannel.Count];
        Body(pose, phase);
        ArmsAgainstLegs(pose, phase);
        (pose[PoseChannel.RightFoot], pose[PoseChannel.RightFootTurn]) = Foot(phase, Width, 6);
        (pose[PoseChannel.LeftFoot], pose[PoseChannel.LeftFootTurn]) = Foot(phase + .5f, -Width, -6);
        return pose;
    }

    /// <summary>Sets hips, spine and chest. The hips turn with the leg that is in front, and the chest turns the other way.</summary>
    void Body(Vector3[] pose, float phase)
    {
        float middle = Carry / 2;
        pose[PoseChannel.Hips] = new(
            Wave(phase - middle + .25f) * .016f * (Runs ? .5f : 1),
            -Lower + Bob * MathF.Cos((phase - middle + (Runs ? .5f : 0)) * 2 * MathF.Tau), 0);
        pose[PoseChannel.HipsTurn] = new(Lean * .45f, Wave(phase + .25f) * HipsTurn, Wave(phase - middle + .25f) * -2.6f);
        float t = Late(phase, PoseChannel.Spine);
        pose[PoseChannel.Spine] = new(Lean * .35f, -Wave(t + .25f) * HipsTurn * .7f, Wave(t - middle + .25f) * 1.6f);
        t = Late(phase, PoseChannel.Chest);
        pose[PoseChannel.Chest] = new(Lean * .30f + 2 * Wave(2 * t), -Wave(t + .25f) * HipsTurn * 1.1f, Wave(t - middle + .25f) * 1.4f);
        pose[PoseChannel.Neck] = new(-Lean * .4f, Wave(Late(phase, PoseChannel.Neck) + .25f) * HipsTurn * .3f, 0);
        t = Late(phase, PoseChannel.Head);
        pose[PoseChannel.Head] = new(-Lean * .5f - 2.2f * Wave(2 * t), Wave(t + .25f) * HipsTurn * .45f, 0);
    }

    void ArmsAgainstLegs(Vector3[] pose, float phase)
    {
        float swing = Wave(Late(phase, PoseChannel.RightUpperArm) + .25f);
        float outwards = Runs ? 15 : 9;
        float forward = Runs ? 6 : 2;
        pose[PoseChannel.RightUpperArm] = new(Arms * swing + forward, 0, outwards);
        pose[PoseChannel.LeftUpperArm] = new(-Arms * swing + forward, 0, -outwards);
        swing = Wave(Late(phase, PoseChannel.RightForearm) + .25f);
        pose[PoseChannel.RightForearm] = new(-Elbows + Arms * .42f * swing, Runs ? -14 : 0, 0);
        pose[PoseChannel.LeftForearm] = new(-Elbows - Arms * .42f * swing, Runs ? 14 : 0, 0);
        swing = Wave(Late(phase, PoseChannel.RightHand) + .25f);
        pose[PoseChannel.RightHand] = new(-8 * swing, 0, 0);
        pose[PoseChannel.LeftHand] = new(8 * swing, 0, 0);
    }

    (Vector3 Place, Vector3 Turn) Foot(float phase, float x, float outwards)
    {
        phase -= MathF.Floor(phase);
        float stride = Speed * Length * Carry;
        var (place, pitch) = phase < Carry ? Carrying(phase / Carry, stride) : Swinging((phase - Carry) / (1 - Carry), stride);
        return (place + new Vector3(x, 0, 0), new(pitch, outwards, 0));
    }

    (Vector3 Place, float Pitch) Carrying(float u, float stride)
    {
        float pitch = u < .18f ? Lerp(-Heel, 0, u / .18f) : u > .72f ? Lerp(0, Toe, MathF.Pow((u - .72f) / .28f, 1.4f)) : 0;
        float height = u > .72f ? Ankle * MathF.Sin(pitch * Degree) * 1.15f : u < .18f ? .02f * (1 - u / .18f) : 0;
        return (new(0, height, stride * (.5f - u)), pitch);
    }

    (Vector3 Place, float Pitch) Swinging(float u, float stride)
    {
        float toeUp = Ankle * MathF.Sin(Toe * Degree) * 1.15f;
        float height = Lift * MathF.Sin(MathF.PI * MathF.Pow(u, .8f)) + toeUp * (1 - u) * (1 - u);
        float pitch = u < .45f ? Lerp(Toe, Toe * .9f, u / .45f) : Lerp(Toe * .9f, -Heel, SmoothStep(.45f, 1, u));
        return (new(0, height, stride * (EaseInOut(u) - .5f)), pitch);
    }
}
