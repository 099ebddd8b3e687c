/*
 * Builds the animations of one class or NPC type from text that all of them share. The constructor
 * parses stances and carrying poses at once but only collects the lines of clips and gaits, so
 * their order in the text doesn't matter. AnimationsOf then picks the lines that apply to the
 * given name and builds them anew on each call, with stances resolved for that name. PoseAt needs
 * the same name again to overlay the carrying pose.
 */
namespace Ardo.Builder.World;

/// <summary>Reads the animations of humans, and the poses in which each class carries its weapon.</summary>
public sealed class ClipLibrary
{
    const string Quiet = "standing_idle01";

    readonly Dictionary<string, Dictionary<int, Vector3>> stances = [];
    readonly Dictionary<string, Dictionary<int, Vector3>> carries = [];
    /// <summary>
    /// Kept as lines, because the same clip can start from a different stance for each class.
    /// </summary>
    readonly List<ContentLine> clips = [];

    public ClipLibrary(params string[] paths)
    {
        foreach (var line in paths.SelectMany(ContentLine.Read))
        {
            switch (line.Word(0))
            {
                // The name may have several words: "stance hero NAME" is stored as "hero NAME",
                // the key by which Stance finds a class's own version.
                case "stance": stances[string.Join(' ', line.Words[1..])] = PoseParser.Channels(line.Inner, PoseChannel.Names); break;
                case "carry": carries[line.Word(1)] = PoseParser.Channels(line.Inner, PoseChannel.Names); break;
                case "clip" or "gait": clips.Add(line); break;
                default: throw line.Error($"unknown kind {line.Word(0)}");
            }
        }
    }

    /// <summary>Returns all animations of a class, or of an NPC type such as "townsman", which has no weapon and no carrying pose.</summary>
    public IReadOnlyList<PersonAnimation> AnimationsOf(string who)
    {
        // Built first and without breath, since it is itself the breath of the others. Single
        // throws unless exactly one line without "for" has this name.
        var quiet = Keyed(clips.Single(l => l.Word(1) == Quiet && !l.Has("for")), who, null);
        // Lines whose comma-separated "for" list names this class. Two of them with the same clip
        // name make ToDictionary throw.
        var own = clips.Where(l => l.Setting("for", "").Split(',').Contains(who)).ToDictionary(l => l.Word(1));
        // The general lines decide which animations exist and in which order; a class's own line
        // only takes the place of the general one with the same name.
        return [.. clips.Where(l => l.Setting("for", "").Length == 0).Select(l => Movement(own.GetValueOrDefault(l.Word(1), l), who, quiet))];
    }

    PersonAnimation Movement(ContentLine line, string who, KeyframeAnimation quiet)
    {
        try
        {
            return line.Word(0) == "gait" ? Gait(line) : Keyed(line, who, quiet);
        }
        catch (FormatException fault)
        {
            throw line.Error(fault.Message);
        }
    }

    KeyframeAnimation Keyed(ContentLine line, string who, KeyframeAnimation? quiet)
    {
        var keys = new Keyframes(PoseChannel.Names, line.Number(2), line.Has("loop"));
        // The stance lookup is passed on so that rows with "to NAME" also find the class's own
        // stances.
        keys.Read(Stance(line.Word(3), who), line.Children, name => Stance(name, who));
        return new()
        {
            Name = line.Word(1),
            Length = line.Number(2),
            Loop = line.Has("loop"),
            Fights = line.Has("fights"),
            Unarmed = line.Has("unarmed"),
            Cloth = line.Vector("gathers", Vector3.One),
            Keys = keys,
            Breath = line.Has("breathes") && quiet != null ? (quiet, quiet.PoseAt(0)) : null,
        };
    }

    /// <summary>
    /// Returns a new dictionary each time, because Keyframes fills missing channels of a "to"
    /// stance with zeros, which would otherwise end up in the shared stances.
    /// </summary>
    Dictionary<int, Vector3> Stance(string name, string who)
    {
        // "carried" is always put together from "stand" and the carrying pose; "hero" only if the
        // class has no hero stance of its own. Without a carrying pose, plain "stand" remains.
        if (name == "carried" || name == "hero" && !stances.ContainsKey($"hero {who}"))
        {
            var stand = new Dictionary<int, Vector3>(stances["stand"]);
            foreach (var (channel, value) in carries.GetValueOrDefault(who, []))
                stand[channel] = value;
            return stand;
        }
        return new(stances.GetValueOrDefault($"{name} {who}") ?? stances.GetValueOrDefault(name)
            ?? throw new FormatException($"unknown stance {name}; there are {string.Join(", ", stances.Keys)}"));
    }

    static Gait Gait(ContentLine line) => new()
    {
        Name = line.Word(1),
        Length = line.Number("period"),
        Loop = true,
        Speed = line.Number("speed"),
        Wind = new(0, 0, -line.Number("speed") * 1.1f),
        Carry = line.Number("carry"),
        Lift = line.Number("lift"),
        Heel = line.Number("heel"),
        Toe = line.Number("toe"),
        Lean = line.Number("lean"),
        Bob = line.Number("bob"),
        HipsTurn = line.Number("turn"),
        Arms = line.Number("arms"),
        Elbows = line.Number("elbows"),
        Lower = line.Number("lower"),
        Width = line.Number("width", 0),
    };

    /// <summary>
    /// Returns the pose at a time. Outside of combat animations, arms that carry a weapon stay near the carrying pose: they follow only a fifth of the
    /// movement.
    /// </summary>
    public Vector3[] PoseAt(PersonAnimation personAnimation, float time, string who)
    {
        var pose = personAnimation.PoseAt(time);
        if (personAnimation.Fights || !carries.TryGetValue(who, out var carry))
            return pose;
        foreach (var (channel, value) in carry)
        {
            bool swings = channel is PoseChannel.RightUpperArm or PoseChannel.LeftUpperArm;
            // Forearms, hands and other carried channels are fixed at the carry's value; only the
            // upper arms keep some swing. A movement X of -16 adds (-16 - 4) * .2 = -4 degrees to
            // the carry's X.
            pose[channel] = value + new Vector3(swings ? (pose[channel].X - 4) * .2f : 0, 0, 0);
        }
        return pose;
    }
}
