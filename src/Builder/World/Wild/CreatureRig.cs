namespace Ardo.Builder.World;

/// <summary>The skeleton and the clips of a creature, read from its text. Each kind of creature has a skeleton of its own.</summary>
public sealed class CreatureRig
{
    readonly ContentLine text;
    readonly string[] names;

    public IReadOnlyList<Bone> Bones { get; }

    public CreatureRig(ContentLine text)
    {
        this.text = text;
        var bones = text.Children.Where(l => l.Word(0) == "bone").ToList();
        names = [.. bones.Select(l => l.Word(1))];
        Bones = [.. bones.Select(l => new Bone(l.Word(1), Array.IndexOf(names, l.Word(2)), new(l.Number(3), l.Number(4), l.Number(5))))];
    }

    public int Bone(string name) => Array.IndexOf(names, name) is >= 0 and var bone ? bone : throw text.Error($"bone {name} is missing");

    public IEnumerable<BakedClip> Clips() => text.Children.Where(l => l.Word(0) == "clip").Select(Bake);

    /// <summary>
    /// Samples a clip. Its rows are keyframes as for humans, with the bones as channels: "neck" rotates, "neck+" moves, and "neck*" changes the size (-1
    /// hides the bone). Rows like "~ channel x y z cycles phase" add a sine wave throughout the clip; with "^" instead of "~" only its positive half.
    /// "! time text" is an event, which the game passes to OnAnimationEvent.
    /// </summary>
    BakedClip Bake(ContentLine clip)
    {
        float length = clip.Number(2);
        bool loop = clip.Has("loop");
        string[] channels = [.. names, .. names.Select(n => n + "+"), .. names.Select(n => n + "*")];
        bool IsWave(ContentLine row) => row.Word(0) is "~" or "^";
        bool IsEvent(ContentLine row) => row.Word(0) == "!";
        Dictionary<int, Vector3> Stance(string name) => name == "rest" ? [] : PoseParser.Channels(StanceText(name), channels);
        var keys = new Keyframes(channels, length, loop);
        keys.Read(Stance(clip.Setting("from", "rest")), clip.Children.Where(r => !IsWave(r) && !IsEvent(r)), Stance);
        var waves = clip.Children.Where(IsWave).Select(row => Wave(row, channels)).ToList();

        int steps = (int)MathF.Ceiling(length * 30 - .01f);
        var tracks = new List<Track>();
        for (int bone = 0; bone < names.Length; bone++)
        {
            Vector3 At(int channel, int step)
            {
                float t = length * step / steps;
                var value = keys.ValueAt(channel, loop && step == steps ? 0 : t);
                foreach (var wave in waves)
                {
                    if (wave.Channel == channel)
                        value += wave.At(t / length);
                }
                return value;
            }
            var rest = Bones[bone].Position - (Bones[bone].Parent < 0 ? Vector3.Zero : Bones[Bones[bone].Parent].Position);
            tracks.Add(new(bone)
            {
                Rotations = [.. Enumerable.Range(0, steps + 1).Select(i => Turned(At(bone, i)))],
                Positions = [.. Enumerable.Range(0, steps + 1).Select(i => rest + At(bone + names.Length, i))],
                Scales = Grows(names[bone]) ? [.. Enumerable.Range(0, steps + 1).Select(i => Size(At(bone + 2 * names.Length, i)))] : null,
            });
        }
        return new(clip.Word(1), length, loop, steps + 1, tracks) { Events = [.. clip.Children.Where(IsEvent).Select(row => (row.Number(1), row.Word(2)))] };
    }

    ContentLine StanceText(string name) =>
        text.Children.FirstOrDefault(l => l.Words is ["stance", var own] && own == name)?.Inner
            ?? throw text.Error($"unknown stance {name}");

    /// <summary>
    /// Whether any clip changes the size of a bone. Then every clip needs a track for the size, or the bone would keep that of the previous clip.
    /// </summary>
    bool Grows(string bone) => text.Children.Any(clip => clip.Children.Any(row => row.Words.Contains(bone + "*")));

    /// <summary>Returns the scale of a bone. X changes its size evenly, Y stretches it upwards or squashes it.</summary>
    static Vector3 Size(Vector3 growth) => new Vector3(1 - growth.Y / 2, 1 + growth.Y, 1 - growth.Y / 2) * MathF.Max(.001f, 1 + growth.X);

    static (int Channel, Func<float, Vector3> At) Wave(ContentLine row, string[] channels)
    {
        int channel = Array.IndexOf(channels, row.Word(1));
        if (channel < 0)
            throw row.Error($"unknown channel {row.Word(1)}");
        var size = new Vector3(row.Number(2), row.Number(3), row.Number(4));
        var (cycles, phase, half) = (row.Number(5), row.Words.Length > 6 ? row.Number(6) : 0, row.Word(0) == "^");
        return (channel, share =>
        {
            float wave = MathF.Sin((share * cycles + phase) * MathF.Tau);
            return size * (half ? MathF.Max(0, wave) : wave);
        });
    }
}
