namespace Ardo.World;

/// <summary>How the clips of one unit carry it over the ground; up and down they never do.</summary>
public sealed class UnitRootMotion
{
    /// <summary>Frames by which the last place that can be asked for lies before a clip's end.</summary>
    public const float BEFORE_END = 0.0001f;

    readonly List<string> m_listRootBone = ["root_motion"];
    readonly Dictionary<string, RootMotionData.Clip> m_dicClip = [];

    eIGNORE_ANI_DISTANCE_AXIS m_eIgnoreAxis;

    /// <summary>The axes that are set are those that count.</summary>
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

    /// <summary>The way of the whole clip.</summary>
    public Vector3 GetRootMotionDest(string strAniName) => m_dicClip[strAniName].destination;

    /// <summary>The way between two frames; a clip that plays on after its last step stays where it has come to.</summary>
    public Vector3 GetAniDistance(string strAniName, float prevFrame, float curFrame)
    {
        if (!m_dicClip.TryGetValue(strAniName, out RootMotionData.Clip clip)) return Vector3.Zero;
        float last = clip.frameCount - BEFORE_END;
        Vector3 way =
            GetInterpolationValue(strAniName, Math.Min(curFrame, last)) - GetInterpolationValue(strAniName, Math.Min(prevFrame, last));
        return way * new Vector3(
            Counts(eIGNORE_ANI_DISTANCE_AXIS.x), Counts(eIGNORE_ANI_DISTANCE_AXIS.y), Counts(eIGNORE_ANI_DISTANCE_AXIS.z));
    }

    /// <summary>Where the root is in a frame; nowhere outside of those that move.</summary>
    public Vector3 GetInterpolationValue(string aniName, float frame)
    {
        RootMotionData.Clip clip = m_dicClip.GetValueOrDefault(aniName);
        if (frame < 0 || frame >= clip.frameCount || clip.positions is not { Count: > 0 } places) return Vector3.Zero;
        int before = (int)frame, last = places.Count - 1;
        return Vector3.Lerp(places[Math.Min(before, last)], places[Math.Min(before + 1, last)], frame - before);
    }

    int Counts(eIGNORE_ANI_DISTANCE_AXIS axis) => (IgnoreAxis & axis) != 0 ? 1 : 0;
}
