namespace Ardo.World;

/// <summary>How far clips carry their unit, by the sets that units name.</summary>
public sealed class RootMotionData
{
    public List<Data> m_RootMotions { get; init; } = [];

    /// <summary>The set of this name; one without name and clips when there is none.</summary>
    public Data Get(string strName) => m_RootMotions.Find(set => set.name == strName);

    /// <summary>The clips of one kind of unit, sampled so many times a second.</summary>
    public readonly record struct Data(string name, List<Clip> clips, short fps);

    /// <summary>Where the root of a model is in each frame, and how far it comes in all: x to the right, z backwards.</summary>
    public readonly record struct Clip(string name, int index, int frameCount, float[][] positions, float[] destination)
    {
        public Vector3 At(int frame) => ToVector(positions[frame]);

        public Vector3 Destination => ToVector(destination);

        static Vector3 ToVector(float[] place) => new(place[0], place[1], place[2]);
    }
}
