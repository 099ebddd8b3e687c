using rootmotion_meta;

namespace Ardo.World;

/// <summary>How far animation clips move their unit (root motion). The clips are grouped in sets; a unit's table row names its set.</summary>
public sealed class RootMotionData
{
    public List<Data> m_RootMotions { get; init; } = [];

    /// <summary>Returns the set with this name. If there is none, returns an empty set without a name.</summary>
    public Data Get(string strName) => m_RootMotions.Find(set => set.name == strName);

    /// <summary>Adds a set from its table row.</summary>
    public void Insert(RootMotions item) => m_RootMotions.Add(new(item.Name, [.. item.MapMotions?.Values.Select(ClipOf) ?? []], item.Fps));

    public void Clear() => m_RootMotions.Clear();

    static Clip ClipOf(MotionClips row) => new(
        row.Name, row.AnimIndex, row.FrameCount, [.. row.ListPosition?.Select(LogicFunc.MF3toVec3) ?? []],
        LogicFunc.MF3toVec3(row.Destination ?? new()));

    /// <summary>The clips of one kind of model, with the number of frames per second.</summary>
    public readonly record struct Data(string name, List<Clip> clips, short fps);

    /// <summary>The position of a model's root in each frame, and how far it moves in total, with x to the right and z backwards.</summary>
    public readonly record struct Clip(string name, int index, int frameCount, List<Vector3> positions, Vector3 destination);
}
