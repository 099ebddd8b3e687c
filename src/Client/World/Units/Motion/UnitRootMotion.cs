namespace Ardo.World;

/// <summary>How the clips of a unit move it over the ground.</summary>
public sealed class UnitRootMotion
{
    /// <summary>The last position in a clip that can be queried is this many frames before its end.</summary>
    public const float BEFORE_END = 0.0001f;

    readonly List<string> m_listRootBone = ["root_motion"];
    readonly Dictionary<string, RootMotionData.Clip> m_dicClip = [];

    eIGNORE_ANI_DISTANCE_AXIS m_eIgnoreAxis;

    /// <summary>The axes whose movement is used. The name says the opposite.</summary>
    [Flags]
    public enum eIGNORE_ANI_DISTANCE_AXIS
    {
        none = 0,
        x = 1,
        y = 2,
        z = 4,
        all = x | y | z,
    }

    public eIGNORE_ANI_DISTANCE_AXIS IgnoreAxis => m_eIgnoreAxis;

    public IReadOnlyList<string> RootBones => m_listRootBone;

    public void Initialize(RootMotionData.Data record)
    {
        m_eIgnoreAxis = eIGNORE_ANI_DISTANCE_AXIS.x | eIGNORE_ANI_DISTANCE_AXIS.z;
        foreach (RootMotionData.Clip clip in record.clips ?? []) m_dicClip[clip.name] = clip;
    }

    public void Release() => m_dicClip.Clear();

    public bool IsExistRootMotion(string strAniName) => m_dicClip.ContainsKey(strAniName);

    /// <summary>Returns the movement of the whole clip.</summary>
    public Vector3 GetRootMotionDest(string strAniName) => m_dicClip[strAniName].destination;

    /// <summary>Returns the movement between two frames. After the last frame of the data the movement is zero.</summary>
    public Vector3 GetAniDistance(string strAniName, float prevFrame, float curFrame)
    {
        if (!m_dicClip.TryGetValue(strAniName, out RootMotionData.Clip clip)) return Vector3.Zero;
        float last = clip.frameCount - BEFORE_END;
        Vector3 way =
            GetInterpolationValue(strAniName, Math.Min(curFrame, last)) - GetInterpolationValue(strAniName, Math.Min(prevFrame, last));
        return way * new Vector3(
            Counts(eIGNORE_ANI_DISTANCE_AXIS.x), Counts(eIGNORE_ANI_DISTANCE_AXIS.y), Counts(eIGNORE_ANI_DISTANCE_AXIS.z));
    }

    /// <summary>Returns the position of the root in a frame; zero if there are no data for the frame.</summary>
    public Vector3 GetInterpolationValue(string aniName, float frame)
    {
        RootMotionData.Clip clip = m_dicClip.GetValueOrDefault(aniName);
        if (frame < 0 || frame >= clip.frameCount || clip.positions is not { Count: > 0 } places) return Vector3.Zero;
        int before = (int)frame, last = places.Count - 1;
        return Vector3.Lerp(places[Math.Min(before, last)], places[Math.Min(before + 1, last)], frame - before);
    }

    int Counts(eIGNORE_ANI_DISTANCE_AXIS axis) => (IgnoreAxis & axis) != 0 ? 1 : 0;
}
