namespace Ardo.Builder.World;

/// <summary>A bone of hair or cloth that is fixed at its upper end and swings like a spring.</summary>
public sealed class SpringBone(int bone, Vector3 restTip, float pull, float nearestBehind)
{
    Vector3 tip;
    Vector3 lastTip;
    bool started;

    public int Bone => bone;

    public static SpringBone[] OfPeople()
    {
        static Vector3 Between(int a, int b) => Skeleton.Rest(b) - Skeleton.Rest(a);
        return
        [
            new(Skeleton.Hair1, Between(Skeleton.Hair1, Skeleton.Hair2), .16f, -.155f),
            new(Skeleton.Hair2, new(0, -.25f, -.02f), .16f, -.155f),
            new(Skeleton.Cape1, Between(Skeleton.Cape1, Skeleton.Cape2), .10f, -.150f),
            new(Skeleton.Cape2, Between(Skeleton.Cape2, Skeleton.Cape3), .10f, -.150f),
            new(Skeleton.Cape3, new(0, -.28f, -.02f), .10f, -.150f),
        ];
    }

    /// <summary>
    /// Advances the spring and returns the bone's rotation. The tip keeps 86 % of its speed and is pulled towards its rest position. It is kept outside the
    /// back and the skirt.
    /// </summary>
    public Quaternion Swing(
        Vector3 place, Quaternion parentTurn, (Vector3 Place, Quaternion Turn) chest, (Vector3 Place, Quaternion Turn) skirt, Vector3 wind, float seconds)
    {
        float length = restTip.Length();
        var rest = place + Vector3.Transform(restTip, parentTurn);
        if (!started)
            tip = lastTip = rest;
        started = true;
        var speed = (tip - lastTip) * .86f;
        lastTip = tip;
        var moved = tip + speed + (rest - tip) * pull + (new Vector3(0, -2.2f, 0) + wind) * seconds * seconds * 3;
        moved = place + Unit(moved - place) * length;
        moved = Behind(moved, chest, nearestBehind);
        var below = Skeleton.Rest(bone) + restTip - Skeleton.Rest(Skeleton.SkirtBack);
        if (below.Y < 0)
            moved = Behind(moved, skirt, below.Z);
        tip = moved;
        return PersonRig.Frame(Unit(tip - place), Vector3.Transform(Vector3.UnitZ, parentTurn))
            * Quaternion.Inverse(PersonRig.Frame(Unit(restTip), Vector3.UnitZ));

        Vector3 Behind(Vector3 moved, (Vector3 Place, Quaternion Turn) body, float nearest)
        {
            var behind = Vector3.Transform(moved - body.Place, Quaternion.Inverse(body.Turn));
            if (behind.Z <= nearest)
                return moved;
            behind.Z = nearest;
            return place + Unit(body.Place + Vector3.Transform(behind, body.Turn) - place) * length;
        }
    }
}
