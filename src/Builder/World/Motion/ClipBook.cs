/*
 * Turns a text of stances, carrying poses, clips and gaits into finished movements. The
 * constructor passes each line to Add, which stores stances and carries by name and appends a
 * movement for each clip or gait. A clip looks up its stance while it is read, so the stance must
 * come earlier in the text. Carries can come anywhere, because only PoseAt uses them, when it
 * overlays them on a movement's pose.
 */
namespace Ardo.Builder.World;

/// <summary>All movements of people, and how each class carries its weapon, from the text of clips.</summary>
public sealed class ClipBook
{
    readonly Dictionary<string, string> stances = [];
    readonly Dictionary<string, Dictionary<int, Vector3>> carries = [];

    public List<Movement> Movements { get; } = [];

    public ClipBook(string path)
    {
        foreach (var line in RecipeLine.Read(path))
        {
            try
            {
                Add(line);
            }
            catch (FormatException fault)
            {
                throw line.Fault(fault.Message);
            }
        }
    }

    void Add(RecipeLine line)
    {
        switch (line.Word(0))
        {
            // A repeated name replaces the earlier stance, but clips already read keep the one
            // they were built from.
            case "stance": stances[line.Word(1)] = line.Below[0].Text; break;
            case "carry": carries[line.Word(1)] = PoseText.Channels(line.Below[0].Text); break;
            case "clip": Movements.Add(Keyed(line)); break;
            case "gait": Movements.Add(Gait(line)); break;
            default: throw line.Fault($"unknown kind {line.Word(0)}");
        }
    }

    KeyedMovement Keyed(RecipeLine line)
    {
        if (!stances.TryGetValue(line.Word(3), out string? stance))
            throw line.Fault($"unknown stance {line.Word(3)}");
        return new KeyedMovement
        {
            Name = line.Word(1), Length = line.Number(2), Loop = line.Has("loop"), Fights = line.Has("fights"),
        }.Read(stance, line.Below.Select(row => row.Text));
    }

    /// <summary>
    /// The wind is the reversed speed, a tenth stronger: a speed of 2 gives a Z of -2.2.
    /// </summary>
    static Gait Gait(RecipeLine line) => new()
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

    /// <summary>The movement's pose; outside a fight the weapon arm keeps its carrying pose and a fifth of the swing.</summary>
    public Vector3[] PoseAt(Movement movement, float time, string who)
    {
        var pose = movement.PoseAt(time);
        if (movement.Fights || !carries.TryGetValue(who, out var carry))
            return pose;
        foreach (var (channel, value) in carry)
        {
            bool swings = channel is Channel.RightUpperArm or Channel.LeftUpperArm;
            // The movement's X is read before it is overwritten; its Y and Z are dropped. With a
            // carry X of 10 and a movement X of 24, an upper arm gets 10 + (24 - 4) * .2 = 14.
            pose[channel] = value + new Vector3(swings ? (pose[channel].X - 4) * .2f : 0, 0, 0);
        }
        return pose;
    }
}
