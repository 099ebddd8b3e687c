namespace Ardo.Builder.World;

/// <summary>Samples an animation of the human skeleton, including the movement of hair and cloth.</summary>
public static class ClipBaker
{
    const float SettleSeconds = 3;

    /// <param name="held">The weapons that must not sink into the ground; null for empty hands.</param>
    public static BakedClip Bake(ClipLibrary book, PersonAnimation personAnimation, string who, HeldOutline? held = null)
    {
        int steps = (int)MathF.Ceiling(personAnimation.Length * 30 - .01f);
        float step = personAnimation.Length / steps;
        var rig = new PersonRig { Wind = personAnimation.Wind, Held = personAnimation.Unarmed ? null : held };
        // Runs the springs of hair and cloth until they have settled. For this, a loop is played several times, and any other animation holds its first pose.
        int before = (int)(SettleSeconds / step) / steps * steps + steps;
        for (int i = -before; i < 0; i++)
            rig.Pose(book.PoseAt(personAnimation, personAnimation.Loop ? (i + before) * step : 0, who), step);

        int bones = Skeleton.Bones.Length;
        var places = NewTracks<Vector3>(bones, steps + 1);
        var turns = NewTracks<Quaternion>(bones, steps + 1);
        var skirts = new Vector3[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            rig.Pose(book.PoseAt(personAnimation, i * step, who), step);
            skirts[i] = rig.SkirtSize;
            for (int bone = 0; bone < bones; bone++)
                (places[bone][i], turns[bone][i]) = rig.Local(bone);
        }
        if (personAnimation.Loop)
            skirts[^1] = skirts[0];
        var tracks = new List<Track>();
        for (int bone = 0; bone < bones; bone++)
            tracks.Add(Track(bone, places[bone], Continuous(turns[bone], personAnimation.Loop), personAnimation.Loop));
        var weapons = new Vector3(personAnimation.Unarmed ? .001f : 1);
        foreach (int hand in (int[])[Skeleton.RightWeapon, Skeleton.LeftWeapon])
            tracks[hand] = new(hand) { Scales = [weapons, weapons] };
        foreach (var (bone, left) in new[]
        {
            (Skeleton.SkirtFront, personAnimation.Cloth.X), (Skeleton.SkirtBack, personAnimation.Cloth.Y), (Skeleton.Cape2, personAnimation.Cloth.Z),
        })
        {
            // While the character sits, the front of the skirt lies flat on the legs.
            var size = new Vector3(1, left, bone == Skeleton.SkirtFront && left < 1 ? .25f : 1);
            bool lies = bone != Skeleton.Cape2 && skirts.Any(skirt => skirt.X + skirt.Z < 1.9f);
            tracks[bone] = tracks[bone] with { Scales = lies ? [.. skirts.Select(skirt => skirt * size)] : [size, size] };
        }
        tracks.Add(new(Skeleton.Eyes) { Scales = Blinks(personAnimation, steps) });
        return new(personAnimation.Name, personAnimation.Length, personAnimation.Loop, steps + 1, tracks);
    }

    static T[][] NewTracks<T>(int bones, int samples) => [.. Enumerable.Range(0, bones).Select(_ => new T[samples])];

    /// <summary>Makes the track of a bone. Only the hips and the bowstring have positions, all other bones only rotate.</summary>
    static Track Track(int bone, Vector3[] places, Quaternion[] turns, bool loop)
    {
        if (loop)
            places[^1] = places[0];
        bool still = turns.All(t => MathF.Abs(Quaternion.Dot(t, turns[0])) > .999999f);
        return new(bone)
        {
            Rotations = still ? [turns[0], turns[0]] : turns,
            Positions = bone switch
            {
                Skeleton.Hips => places,
                Skeleton.Bowstring => places.All(p => Vector3.Distance(p, places[0]) < .001f) ? [places[0], places[0]] : places,
                _ => null,
            },
        };
    }

    /// <summary>
    /// Makes neighbouring quaternions have the same sign, since interpolating between q and -q would turn the bone once around. The last sample of a loop
    /// becomes equal to the first.
    /// </summary>
    static Quaternion[] Continuous(Quaternion[] turns, bool loop)
    {
        if (loop)
            turns[^1] = turns[0];
        for (int i = 1; i < turns.Length; i++)
        {
            if (Quaternion.Dot(turns[i], turns[i - 1]) < 0)
                turns[i] = -turns[i];
        }
        return turns;
    }

    /// <summary>Returns the scale of the eyes. They close for 0.13 s in each loop of at least 1.5 s, and stay closed in the clip "die".</summary>
    static Vector3[] Blinks(PersonAnimation personAnimation, int steps)
    {
        static Vector3 Open(bool open) => new(1, open ? 1 : .08f, 1);
        if (personAnimation.Name is "die")
            return [Open(false), Open(false)];
        if (!personAnimation.Loop || personAnimation.Length < 1.5f)
            return [Open(true), Open(true)];
        int close = steps * 5 / 8;
        return [.. Enumerable.Range(0, steps + 1).Select(i => Open(i < close || i >= close + 4))];
    }
}
