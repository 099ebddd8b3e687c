namespace Ardo.World;

/// <summary>How the clips of one unit carry it over the ground; up and down they never do.</summary>
public sealed class UnitRootMotion(RootMotionData.Data record)
{
    readonly Dictionary<string, RootMotionData.Clip> m_dicClip = record.clips.ToDictionary(clip => clip.name);

    public bool IsExistRootMotion(string strAniName) => m_dicClip.ContainsKey(strAniName);

    /// <summary>The way of the whole clip.</summary>
    public Vector3 GetRootMotionDest(string strAniName) => m_dicClip[strAniName].Destination;

    /// <summary>The way between two frames; none for a clip that stays in place.</summary>
    public Vector3 GetAniDistance(string strAniName, float prevFrame, float curFrame) =>
        m_dicClip.TryGetValue(strAniName, out RootMotionData.Clip clip) ? (GetInterpolationValue(clip, curFrame) - GetInterpolationValue(clip, prevFrame)) with { Y = 0 } : Vector3.Zero;

    static Vector3 GetInterpolationValue(RootMotionData.Clip clip, float frame)
    {
        if (frame >= clip.frameCount) return Vector3.Zero;
        int before = (int)frame;
        return Vector3.Lerp(clip.At(before), clip.At(before + 1), frame - before);
    }
}
