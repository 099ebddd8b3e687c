namespace Ardo.Builder.World;

/// <summary>Applies a pose to the human skeleton. Legs follow the positions of the feet, skirts follow the legs, and hair and capes swing on springs.</summary>
public sealed class PersonRig
{
    readonly Quaternion[] turns = new Quaternion[Skeleton.Bones.Length];
    readonly Vector3[] places = new Vector3[Skeleton.Bones.Length];
    readonly SpringBone[] springBones = SpringBone.OfPeople();

    /// <summary>For each hand the rotation that keeps its weapon above the ground.</summary>
    readonly Dictionary<int, Quaternion> bends = [];

    public Vector3 Wind { get; set; }

    /// <summary>The weapons to keep above the ground; null if the hands are empty.</summary>
    public HeldOutline? Held { get; init; }

    /// <summary>Scale of both skirt bones. While the character lies on the ground, it is below 1 in the direction in which the cloth sinks.</summary>
    public Vector3 SkirtSize { get; private set; }

    /// <summary>Returns a bone's position and rotation relative to its parent.</summary>
    public (Vector3 Place, Quaternion Turn) Local(int bone)
    {
        int parent = Skeleton.Bones[bone].Parent;
        if (parent < 0)
            return (places[bone], turns[bone]);
        var back = Quaternion.Inverse(turns[parent]);
        return (Vector3.Transform(places[bone] - places[parent], back), Quaternion.Normalize(back * turns[bone]));
    }

    /// <summary>Applies a pose and advances the springs by the given time.</summary>
    public void Pose(Vector3[] pose, float seconds = 1 / 30f)
    {
        turns[Skeleton.Hips] = Turned(pose[PoseChannel.HipsTurn]);
        places[Skeleton.Hips] = Skeleton.Rest(Skeleton.Hips) + pose[PoseChannel.Hips];
        Turn(Skeleton.Spine, pose[PoseChannel.Spine]);
        Turn(Skeleton.Chest, pose[PoseChannel.Chest]);
        Turn(Skeleton.Neck, pose[PoseChannel.Neck]);
        Turn(Skeleton.Head, pose[PoseChannel.Head]);
        Turn(Skeleton.Eyes, default);
        Turn(Skeleton.RightUpperArm, pose[PoseChannel.RightUpperArm]);
        Turn(Skeleton.RightForearm, pose[PoseChannel.RightForearm]);
        Turn(Skeleton.RightHand, pose[PoseChannel.RightHand]);
        Turn(Skeleton.LeftUpperArm, pose[PoseChannel.LeftUpperArm]);
        Turn(Skeleton.LeftForearm, pose[PoseChannel.LeftForearm]);
        Turn(Skeleton.LeftHand, pose[PoseChannel.LeftHand]);
        Weapon(Skeleton.RightHand, Skeleton.RightWeapon);
        Weapon(Skeleton.LeftHand, Skeleton.LeftWeapon);
        Turn(Skeleton.BackWeapon, default);
        Turn(Skeleton.Bowstring, default);
        places[Skeleton.Bowstring] = Vector3.Lerp(places[Skeleton.Bowstring], places[Skeleton.RightWeapon], pose[PoseChannel.Bowstring].X);
        Leg(Skeleton.RightThigh, pose[PoseChannel.RightFoot], pose[PoseChannel.RightFootTurn]);
        Leg(Skeleton.LeftThigh, pose[PoseChannel.LeftFoot], pose[PoseChannel.LeftFootTurn]);
        Skirt();
        foreach (var spring in springBones)
        {
            int parent = Skeleton.Bones[spring.Bone].Parent;
            places[spring.Bone] = PlaceOf(spring.Bone);
            turns[spring.Bone] = spring.Swing(
                places[spring.Bone], turns[parent], (places[Skeleton.Chest], turns[Skeleton.Chest]),
                (places[Skeleton.SkirtBack], turns[Skeleton.SkirtBack]), Wind, seconds);
        }
    }

    /// <summary>Returns the rotation that points a bone along "down", with its front towards "forward".</summary>
    public static Quaternion Frame(Vector3 down, Vector3 forward)
    {
        var y = -down;
        var z = Unit(forward - y * Vector3.Dot(forward, y));
        var x = Vector3.Cross(y, z);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    void Turn(int bone, Vector3 degrees)
    {
        turns[bone] = Quaternion.Normalize(turns[Skeleton.Bones[bone].Parent] * Turned(degrees));
        places[bone] = PlaceOf(bone);
    }

    Vector3 PlaceOf(int bone)
    {
        int parent = Skeleton.Bones[bone].Parent;
        return places[parent] + Vector3.Transform(Skeleton.Rest(bone) - Skeleton.Rest(parent), turns[parent]);
    }

    /// <summary>
    /// Places a weapon. If it would sink into the ground, the hand turns until the weapon lies on the ground. This rotation is smoothed over a few frames, so
    /// that the weapon doesn't jump.
    /// </summary>
    void Weapon(int hand, int weapon)
    {
        const int Tries = 8; // after each correction another point may be the lowest
        const float Share = .75f; // share of the new rotation that is applied in each frame
        Turn(weapon, default);
        var (free, bend) = (turns[hand], Quaternion.Identity);
        for (int i = 0; i < Tries && Held?.Lowest(weapon, places[weapon], turns[weapon]) is { Y: < 0 } lowest; i++)
        {
            bend = Quaternion.Normalize(Raise(lowest - places[hand], places[hand], -lowest.Y) * bend);
            turns[hand] = bend * free;
            Turn(weapon, default);
        }
        bends[hand] = Quaternion.Slerp(bends.GetValueOrDefault(hand, bend), bend, Share);
        turns[hand] = Quaternion.Normalize(bends[hand] * free);
        Turn(weapon, default);
    }

    /// <summary>Returns the rotation that raises a point of a weapon to ground level. A weapon that points straight down turns away from the body.</summary>
    Quaternion Raise(Vector3 reach, Vector3 hand, float depth)
    {
        float length = reach.Length();
        float height = Math.Clamp(-hand.Y / length, -1, 1);
        var level = Unit((reach + (hand - places[Skeleton.Hips]) * Clamp01(depth * 2)) with { Y = 0 });
        return Between(reach / length, level * MathF.Sqrt(1 - height * height) + Vector3.UnitY * height);
    }

    /// <summary>Returns the shortest rotation from one direction to another.</summary>
    static Quaternion Between(Vector3 from, Vector3 to) =>
        Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to) + 1e-6f));

    /// <summary>Bends a leg so that its foot reaches the given position, with the knee forward.</summary>
    void Leg(int thigh, Vector3 footPlace, Vector3 footTurn)
    {
        int calf = thigh + 1;
        int foot = thigh + 2;
        Turn(thigh, default);
        var hip = places[thigh];
        var upper = Skeleton.Rest(calf) - Skeleton.Rest(thigh);
        var lower = Skeleton.Rest(foot) - Skeleton.Rest(calf);
        var (a, b) = (upper.Length(), lower.Length());
        var reach = Skeleton.Rest(foot) + footPlace - hip;
        float length = MathF.Min(reach.Length(), (a + b) * .9995f);
        reach = Unit(reach);
        float cos = (a * a + length * length - b * b) / (2 * a * length);
        float sin = MathF.Sqrt(MathF.Max(0, 1 - cos * cos));
        var forward = KneeDirection(footTurn.Y, thigh == Skeleton.RightThigh ? .12f : -.12f, reach);
        var knee = hip + (reach * cos + forward * sin) * a;
        var end = hip + reach * length;
        turns[thigh] = Frame(Unit(knee - hip), forward) * Quaternion.Inverse(Frame(Unit(upper), Vector3.UnitZ));
        turns[calf] = Frame(Unit(end - knee), forward) * Quaternion.Inverse(Frame(Unit(lower), Vector3.UnitZ));
        turns[foot] = Turned(footTurn);
        places[calf] = knee;
        places[foot] = end;
    }

    /// <summary>Returns the direction of the knee: between those of the foot and the hips, and slightly outwards.</summary>
    Vector3 KneeDirection(float footYaw, float outwards, Vector3 reach)
    {
        var forward = Unit(
            Direction(footYaw, 0) * .7f + Vector3.Transform(Vector3.UnitZ, turns[Skeleton.Hips]) * .6f + new Vector3(outwards, 0, 0));
        forward = Unit(forward - reach * Vector3.Dot(forward, reach));
        return forward == Vector3.Zero ? Vector3.UnitY : forward;
    }

    /// <summary>
    /// Rotates the skirt. Its front follows the thigh that is further forward, its back the other one. The lower part of a long skirt hangs from the knee,
    /// leaves room for the calves, and lies on the ground when the character sits there. When the character lies, the skirt sinks onto the legs.
    /// </summary>
    void Skirt()
    {
        const float Upper = .36f;
        const float Lower = .39f;
        const float Sunk = 7; // degrees by which the cloth sinks onto the legs of a character who lies flat
        var up = Vector3.Transform(Vector3.UnitY, Quaternion.Inverse(turns[Skeleton.Hips]));
        float upright = SmoothStep(.6f, .9f, up.Y);
        float flat = SmoothStep(.8f, 1, MathF.Abs(up.Z)); // 1 if the character lies on the back or on the face
        SkirtSize = Vector3.One - new Vector3(.55f * up.X * up.X, 0, .8f * flat);
        float Lying(int bone, float length) => upright * MathF.Acos(Clamp01(PlaceOf(bone).Y / length)) / Degree;
        var (right, left) = (Pitch(Skeleton.RightThigh), Pitch(Skeleton.LeftThigh));
        var (rightCalf, leftCalf) = (Pitch(Skeleton.RightCalf), Pitch(Skeleton.LeftCalf));

        float front = MathF.Max(-68, MathF.Min(0, MathF.Min(right, left)) * .92f - 2) + Sunk * flat;
        Turn(Skeleton.SkirtFront, new(front, 0, 0));
        float frontLow = MathF.Min(MathF.Max(front, -22), MathF.Min(rightCalf, leftCalf) * .9f);
        Turn(Skeleton.SkirtFrontLow, new(MathF.Min(frontLow, -Lying(Skeleton.SkirtFrontLow, Lower)) - front, 0, 0));

        float back = MathF.Max(MathF.Max(0, MathF.Max(right, left)) * .85f + 2, Lying(Skeleton.SkirtBack, Upper)) - Sunk * flat;
        Turn(Skeleton.SkirtBack, new(back, 0, 0));
        float backLow = MathF.Max(back, MathF.Min(70, MathF.Max(rightCalf, leftCalf) * .8f));
        Turn(Skeleton.SkirtBackLow, new(MathF.Max(backLow, Lying(Skeleton.SkirtBackLow, Lower)) - back, 0, 0));
    }

    /// <summary>Returns the angle of a thigh or calf in degrees; forward is negative.</summary>
    float Pitch(int bone)
    {
        var d = Vector3.Transform(-Vector3.UnitY, Quaternion.Inverse(turns[Skeleton.Hips]) * turns[bone]);
        return MathF.Atan2(-d.Z, -d.Y) / Degree;
    }
}
